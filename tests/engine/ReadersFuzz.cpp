// The engine's own readers of outside bytes.
#include "Fuzz.h"
#include "engine/Files.h"
#include "engine/Format.h"
#include "engine/Json.h"
#include "engine/Paths.h"
#include "engine/Picture.h"
#include "engine/Text.h"
#include "engine/Unpack.h"
#include "engine/Zip.h"

using namespace engine;

// The length goes along with the pointer, so zero bytes inside the input don't end the view early.
// Nothing is copied.
static std::string_view Text(std::span<const std::uint8_t> bytes) { return {reinterpret_cast<const char*>(bytes.data()), bytes.size()}; }

static const test::FuzzTarget json{"json", [](std::span<const std::uint8_t> bytes) {
                                       std::optional<Json> value = Json::Parse(Text(bytes));
                                       // Input may be refused, but what was accepted must survive
                                       // Write and a second Parse unchanged. A refusal the second
                                       // time also counts as unequal.
                                       if (value && Json::Parse(value->Write()) != value) std::abort();
                                   }};

static const test::FuzzTarget pictures{"pictures", [](std::span<const std::uint8_t> bytes) { DecodePicture(Text(bytes)); }};

static const test::FuzzTarget archives{"archives", [](std::span<const std::uint8_t> bytes) {
                                           std::string folder = Paths::Cache() + "/fuzz", file = folder + "/archive";
                                           WriteFile(file, Text(bytes));
                                           if (auto zip = ZipReader::Open(file))
                                               for (int i = 0; i < zip->Count(); ++i) zip->Read(zip->Find(zip->Name(i)), 1 << 20);
                                           // The target lies two levels down, so an entry called
                                           // "../x" would land in target and "../../x" beside the
                                           // archive, where the next check looks.
                                           Unpack(file, folder + "/target/inner");
                                           // The one file expected is the archive itself. A target
                                           // folder that was not created counts as empty.
                                           if (ListFiles(folder)->size() != 1 || !ListFiles(folder + "/target").value_or(std::vector<std::string>{}).empty())
                                               std::abort();
                                           // Files left here would be counted against the next
                                           // input.
                                           DeleteFolder(folder);
                                       }};

static const test::FuzzTarget texts{"texts", [](std::span<const std::uint8_t> bytes) {
                                        const std::string arguments[] = {"one", "two"};
                                        TryFormat(Text(bytes), arguments);
                                        // Compared as UTF-16 after a first conversion, so
                                        // malformed bytes need not come back as they were; only a
                                        // second round must change nothing.
                                        if (Utf16(Utf8(Utf16(Text(bytes)))) != Utf16(Text(bytes))) std::abort();
                                        Lines(Text(bytes));
                                    }};
