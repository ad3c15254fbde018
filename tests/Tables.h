// Tables and texts that a test writes itself, in place of the package's:
//
//     test::ServeTable("FuncParamConfig", {"FuncID", "FuncVal"}, {{"605", "5"}, {"606", "2"}});
#pragma once
#include <string>
#include <vector>

namespace test {

using Cells = std::vector<std::string>;

// From now on the table is read from these rows. `folder` is "ResBin" with "_" and the language's sign name behind it
// for a translated copy.
void ServeTable(const std::string& name, const Cells& columns, const std::vector<Cells>& rows, const std::string& folder = "ResBin");
// The same with bytes that no compiler would write.
void ServeTableFile(const std::string& name, std::string bytes, const std::string& folder = "ResBin");

std::string TableFile(const std::string& name, const Cells& columns, const std::vector<Cells>& rows);

}  // namespace test
