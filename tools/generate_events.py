#!/usr/bin/env python3
"""Makes a header of every event interface in schema/events: generate_events.py SCHEMA_FOLDER OUTPUT_FOLDER

A schema file holds, one a line, the types that its arguments name ("struct net::CSMailData", "enum class MiniMapType")
and the events ("IFriendUI SelectSendGiftID: std::uint32_t giftId"). An interface without events stands alone.
"""
import re
import sys
from pathlib import Path

schema, output = map(Path, sys.argv[1:])
events, types = {}, {}  # interface -> [(event, arguments)], [(keyword, namespace, name)]


def arguments(text):
    """("std::uint32_t", "giftId") for each; commas inside <> belong to the type."""
    parts = re.findall(r"(?:<[^<>]*(?:<[^<>]*>[^<>]*)*>|[^,<>])+", text)
    return [tuple(part.strip().rsplit(" ", 1)) for part in parts]


for file in sorted(schema.iterdir()):
    declared, here = [], set()
    for number, line in enumerate(file.read_text().splitlines(), 1):
        if not line:
            continue
        if match := re.fullmatch(r"(struct|class|enum class) (?:(\w+)::)?(\w+)", line):
            declared.append(match.groups())
        elif match := re.fullmatch(r"(I[A-Z]\w+)(?: (\w+)(?:: (.+))?)?", line):
            interface, event, text = match.groups()
            here.add(interface)
            if text and any(len(argument) < 2 for argument in arguments(text)):
                sys.exit(f"{file}:{number}: an argument needs a type and a name: {text}")
            if event in [known for known, _ in events.setdefault(interface, [])]:
                sys.exit(f"{file}:{number}: {interface} has {event} already")
            if event:
                events[interface].append((event, arguments(text) if text else []))
        else:
            sys.exit(f"{file}:{number}: not understood: {line}")
    for interface in here:
        types.setdefault(interface, []).extend(declared)


def header(interface):
    lines = ["// Made from schema/events.", "#pragma once", '#include "core/GameEvent.h"', ""]
    used = " ".join(kind for _, args in events[interface] for kind, _ in args)
    for keyword, namespace, name in types[interface]:
        if re.search(rf"\b{name}\b", used):
            declaration = f"{keyword} {name};"
            lines.append(f"namespace {namespace} {{ {declaration} }}" if namespace else declaration)
    ids, calls = [], []
    for event, args in events[interface]:
        documented = ", ".join(f"{kind} /*{name}*/" for kind, name in args)
        plain = ", ".join(kind for kind, _ in args)
        ids.append(f'    static constinit inline const EventId<{documented}> {event}{{"{interface}.{event}"}};')
        calls.append(f"    EventCall<{plain}> {event}{{{interface}_Event::{event}}};")
    lines += ["", f"struct {interface}_Event {{", *ids, "};", "", f"struct {interface} {{", *calls, "};"]
    return "\n".join(lines) + "\n"


def write(name, text):
    file = output / name
    if not file.exists() or file.read_text() != text:
        file.write_text(text)


output.mkdir(parents=True, exist_ok=True)
for interface in events:
    write(interface + ".h", header(interface))
names = sorted(events)
write("All.h", "\n".join([
    "// Made from schema/events.", "#pragma once", *(f'#include "events/{name}.h"' for name in names), "",
    "// Calls `visit` with each interface as its template argument.", "void ForEachEventInterface(auto visit) {",
    *(f"    visit.template operator()<{name}>();" for name in names), "}", ""]))
