#!/usr/bin/env python3
"""Turns the schema of records into C++: records.py SCHEMA-FOLDER NAMESPACE OUTPUT-FOLDER

Each schema file becomes a header with plain structs and a source file with their field tables. All.h lists them.
"""
import sys
from pathlib import Path

from notation import NUMBERS, Field, Record, SchemaError, in_order, read_family
from output import write_folder

CPP = {"u8": "std::uint8_t", "u16": "std::uint16_t", "i16": "std::int16_t", "u32": "std::uint32_t",
       "i32": "std::int32_t", "u64": "std::uint64_t", "i64": "std::int64_t", "f32": "float", "str": "std::string"}


class Schema:
    def __init__(self, folder: Path):
        self.folder = folder
        self.families = [read_family(path) for path in sorted(folder.glob("*.txt"))]
        self.records: dict[str, Record] = {}
        commands: dict[str, Record] = {}
        for family in self.families:
            for record in family.records:
                if record.kind == "message" and (other := commands.setdefault(record.head.split()[0], record)) is not record:
                    raise SchemaError(f"{record.name} in {family.name} has the number of {other.name} in {other.family}")
                if record.name in self.records:
                    raise SchemaError(f"{record.name} stands twice, in {family.name} and {self.records[record.name].family}")
                self.records[record.name] = record
        for record in self.records.values():
            self.check(record)

    def check(self, record: Record) -> None:
        earlier = set()
        for field in record.fields:
            if field.type not in CPP and field.type not in self.records:
                raise SchemaError(f"{record.name}.{field.name}: nobody defines {field.type}")
            for other in (field.count, field.flag, field.selector):
                if other and other not in earlier:
                    raise SchemaError(f"{record.name}.{field.name}: {other} does not stand before it")
            if field.name in earlier:
                raise SchemaError(f"{record.name}.{field.name} stands twice")
            earlier.add(field.name)
        if record.kind == "table" and record.head and not set(record.head.split("+")) <= earlier:
            raise SchemaError(f"{record.name} has no field {record.head}")

    def nested(self, record: Record) -> list[str]:
        return [field.type for field in record.fields if field.type in self.records]

    def uniform(self, field: Field) -> tuple[int, int] | None:
        """The width and number of the numbers in one element, when it holds nothing else and they are of one width."""
        if field.type in NUMBERS:
            return NUMBERS[field.type], 1
        if field.type == "str":
            return None
        inner = self.records[field.type]
        parts = [self.uniform(part) for part in inner.fields]
        if inner.kind == "union" or None in parts or len({width for width, _ in parts}) != 1:
            return None
        if any(part.count or part.flag for part in inner.fields):
            return None
        return parts[0][0], sum(numbers * (part.array or 1) for part, (_, numbers) in zip(inner.fields, parts))

    def runs(self, record: Record) -> dict[int, tuple[int, int, int]]:
        """By the first field of each run of numbers: their width, how many there are, and the fields merged into it."""
        runs, start = {}, None
        for index, field in enumerate(record.fields):
            uniform = self.uniform(field)
            if not uniform:
                start = None
                continue
            width, numbers = uniform
            alone = field.count or field.flag or record.kind == "union"
            if not field.count:
                numbers *= field.array or 1
            if not alone and start is not None and runs[start][0] == width:
                runs[start] = width, runs[start][1] + numbers, runs[start][2] + 1
            else:
                runs[index] = width, numbers, 0
                start = None if alone else index
        return runs


def declaration(field: Field, namespace: str) -> str:
    # A field that is named like its type hides it.
    type_ = CPP.get(field.type) or (f"{namespace}::{field.type}" if field.type == field.name else field.type)
    if field.array:
        type_ = f"std::array<{type_}, {field.array}>"
    return f"    {type_} {field.name}{{{field.initial}}};\n"


def header(schema: Schema, family, namespace: str) -> str:
    records = [schema.records[name] for name in in_order([record.name for record in family.records],
               lambda name: [inner for inner in schema.nested(schema.records[name])
                             if schema.records[inner].family == family.name])]
    others = sorted({schema.records[name].family for record in records for name in schema.nested(record)} - {family.name})
    text = f"// {family.title}\n// Generated from {schema.folder.name}/{family.name}.txt.\n#pragma once\n"
    text += "#include <array>\n#include <cstdint>\n#include <string>\n#include <string_view>\n\n"
    text += "".join(f'#include "{other}.h"\n' for other in ["protocol/Used", *(f"{schema.folder.name}/{other}" for other in others)])
    text += "\nnamespace ProtoBase { struct Record; }\n\n" + f"namespace {namespace} {{\n"
    for enum in family.enums:
        text += f"\nenum {enum.name} : std::int32_t {{\n" + "".join(f"    {name} = {value},\n" for name, value in enum.values) + "};\n"
        if [int(value) for _, value in enum.values] == list(range(len(enum.values))):
            names = ", ".join(f'"{name}"' for name, _ in enum.values)
            text += f"constexpr std::array<std::string_view, {len(enum.values)}> EnumNames({enum.name}) {{ return {{{names}}}; }}\n"
    for record in records:
        text += f"\nstruct {record.name} {{\n    static const ProtoBase::Record kRecord;\n"
        if record.kind == "message":
            text += f"    static constexpr std::uint16_t kCmd = {record.head.split()[0]};\n"
        text += "".join(declaration(field, namespace) for field in record.fields)
        for field in record.fields:
            if field.array and field.count:  # what a list holds, without its unused end
                text += f"    auto Used{field.name}() const {{ return ProtoBase::Used({field.name}, {field.count}); }}\n"
                text += f"    auto Used{field.name}() {{ return ProtoBase::Used({field.name}, {field.count}); }}\n"
        text += "};\n"
    return text + f"\n}}  // namespace {namespace}\n"


def table(schema: Schema, record: Record) -> str:
    index = {field.name: number for number, field in enumerate(record.fields)}
    runs = schema.runs(record)
    text = f"\nstatic constexpr Field k{record.name}[] = {{\n"
    for number, field in enumerate(record.fields):
        size = CPP.get(field.type, field.type)
        kind = "Text" if field.type == "str" else field.type.upper() if field.type in NUMBERS else "Record"
        parts = [f'.name = "{field.name}", .kind = Kind::{kind}, .offset = offsetof({record.name}, {field.name})',
                 f".size = sizeof({size})"]
        if field.array:
            parts.append(f".capacity = {field.array}")
        if field.text:
            parts.append(f".maxText = {field.text}")
        if field.count:
            parts.append(f".count = {index[field.count]}")
        if field.flag or field.selector:
            parts.append(f".selector = {index[field.flag or field.selector]}")
        if field.flag:
            parts.append(".isOptional = true")
        if field.chosen:
            parts.append(f".from = {field.chosen[0]}, .to = {field.chosen[1]}")
        if number in runs:
            width, numbers, merged = runs[number]
            parts.append(f".width = {width}, .numbers = {numbers}" + (f", .merged = {merged}" if merged else ""))
        if kind == "Record":
            parts.append(f".record = &{field.type}::kRecord")
        text += "    {" + ", ".join(parts) + "},\n"
    head = f'.name = "{record.name}", .fields = k{record.name}, .make = &ProtoBase::Make<{record.name}>'
    if record.kind == "message":
        command, direction = record.head.split()
        head += f", .command = {command}, .isRequest = {str(direction == 'up').lower()}"
    if record.kind == "table":
        head += ", .isTable = true"
    if record.kind == "table" and record.head:
        head += ", .key = {" + ", ".join(str(index[key]) for key in record.head.split("+")) + "}"
    return text + f"}};\nconstinit const ProtoBase::Record {record.name}::kRecord{{{head}}};\n"


def source(schema: Schema, family, namespace: str) -> str:
    text = f'#include "{schema.folder.name}/{family.name}.h"\n\n#include <cstddef>\n\n#include "protocol/Record.h"\n\n'
    text += f"using ProtoBase::Field, ProtoBase::Kind;\n\nnamespace {namespace} {{\n"
    return text + "".join(table(schema, record) for record in family.records) + f"\n}}  // namespace {namespace}\n"


def catalogue(schema: Schema, namespace: str) -> tuple[str, str]:
    """Header and source of All: the records, and the named numbers."""
    folder = schema.folder.name
    records, constant = "std::span<const ProtoBase::Record* const> AllRecords()", "std::optional<std::int32_t> FindConstant(std::string_view name)"
    head = (f"// Every record of {folder}/, in the order of the schema.\n#pragma once\n#include <cstdint>\n#include <optional>\n"
            f"#include <span>\n#include <string_view>\n\nnamespace ProtoBase {{ struct Record; }}\n\nnamespace {namespace} {{\n\n"
            f"{records};\n// What a name of the schema's enumerations stands for.\n{constant};\n\n}}  // namespace {namespace}\n")
    names = "".join(f"        &{record.name}::kRecord,\n" for family in schema.families for record in family.records)
    constants = "".join(f'        {{"{name}", {value}}},\n' for family in schema.families for enum in family.enums for name, value in enum.values)
    body = "".join(f'#include "{folder}/{family.name}.h"\n' for family in schema.families)
    body = (f'#include "{folder}/All.h"\n\n#include <unordered_map>\n\n{body}\nnamespace {namespace} {{\n\n{records} {{\n'
            f"    static constexpr const ProtoBase::Record* all[] = {{\n{names}    }};\n    return all;\n}}\n\n{constant} {{\n"
            f"    static const std::unordered_map<std::string_view, std::int32_t> all{{\n{constants}    }};\n"
            f"    auto found = all.find(name);\n    return found == all.end() ? std::nullopt : std::optional(found->second);\n}}\n\n"
            f"}}  // namespace {namespace}\n")
    return head, body


def main() -> None:
    folder, namespace, output = Path(sys.argv[1]), sys.argv[2], Path(sys.argv[3])
    schema = Schema(folder)
    in_order([family.name for family in schema.families], lambda name: sorted(
        {schema.records[inner].family for family in schema.families if family.name == name
         for record in family.records for inner in schema.nested(record)} - {name}))  # headers in a circle
    files = {f"All{ending}": text for ending, text in zip((".h", ".cpp"), catalogue(schema, namespace))}
    for family in schema.families:
        files[f"{family.name}.h"] = header(schema, family, namespace)
        files[f"{family.name}.cpp"] = source(schema, family, namespace)
    write_folder(output / folder.name, files)


if __name__ == "__main__":
    try:
        main()
    except SchemaError as error:
        sys.exit(f"error: {error}")
