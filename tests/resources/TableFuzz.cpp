/*
 * Feeds arbitrary bytes to the reader of binary tables: the first byte picks a table, the rest is
 * parsed as its head, and rows are read only if the head is accepted.
 */
#include "Fuzz.h"
#include "resources/All.h"
#include "resources/TableFile.h"

// The first byte chooses the table.
static const test::FuzzTarget registered{"tables", [](std::span<const std::uint8_t> bytes) {
                                             // Without this, subspan(1) and bytes[0] would reach
                                             // beyond an empty input.
                                             if (bytes.empty()) return;
                                             ProtoBase::PbReadBuf reader(bytes.subspan(1));
                                             if (auto head = ParseTableHead(reader))
                                                 ReadTableRows(*ResDef::AllRecords()[bytes[0] % ResDef::AllRecords().size()], head->resnum, reader);
                                         }};
