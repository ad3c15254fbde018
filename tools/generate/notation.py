"""Reads the schema of records: one line each, fields separated by " · ".

    enum SEX_TYPE: SEX_TYPE_NONE 0 · SEX_TYPE_MAN 1
    record UinInfo: Uin u32
    union CSMapMoveDetail: 0 MoveNone CSMapMoveNone · 1-9 MoveDir CSMapMoveDir
    message CSGMReq 2012 up: input str≤256 · GmUin u32
    table HeadConfig HeadID+Sex: HeadID i32 · Name str≤64

A field is a name and a type: u8 to u64, i16 to i64, f32, str≤N (N counts the final zero byte) or a record. After it:
    [5]         always five of them         [≤8 Cnt]    as many as the earlier field Cnt says
    if Flag     only when Flag is 1         by Kind     a union whose member Kind chooses
    = 12867     what a new record holds
A table names the one or two fields that tell its rows apart; none when rows may repeat.
"""
import re
from dataclasses import dataclass, field
from pathlib import Path

LINE = re.compile(r"(enum|record|union|message|table) (\w+)(?: ([^:]*))?: (.+)")
FIELD = re.compile(r"(?:(\d+)(?:-(\d+))? )?(\w+) (?:str≤(\d+)|(\w+))(?:\[(?:(\d+)|≤(\d+) (\w+))\])?"
                   r"(?: = (\d+)| if (\w+)| by (\w+))?")
NUMBERS = {"u8": 1, "u16": 2, "i16": 2, "u32": 4, "i32": 4, "f32": 4, "u64": 8, "i64": 8}


class SchemaError(Exception):
    pass


@dataclass
class Field:
    name: str
    type: str           # a number, "str" or a record's name
    text: int = 0       # most bytes of a text
    array: int = 0      # elements; 0 for a single value
    count: str = ""     # the field that counts the array
    initial: str = ""
    flag: str = ""      # the field that must be 1
    selector: str = ""  # the field that chooses a union's member
    chosen: tuple[int, int] | None = None  # the values that choose this member of a union


@dataclass
class Record:
    kind: str
    name: str
    head: str           # command and direction, or key
    family: str         # the schema file without its ending
    fields: list[Field] = field(default_factory=list)


@dataclass
class Enum:
    name: str
    values: list[list[str]]


@dataclass
class Family:
    name: str
    title: str
    enums: list[Enum] = field(default_factory=list)
    records: list[Record] = field(default_factory=list)


def read_field(text: str) -> Field:
    match = FIELD.fullmatch(text)
    if not match:
        raise SchemaError(f"not a field: {text}")
    first, last, name, size, type_, fixed, most, count, initial, flag, selector = match.groups()
    if type_ == "str":
        raise SchemaError(f"a text needs its length, as in str≤64: {text}")
    chosen = (int(first), int(last or first)) if first else None
    return Field(name, "str" if size else type_, int(size or 0), int(fixed or most or 0), count or "", initial or "",
                 flag or "", selector or "", chosen)


def read_family(path: Path) -> Family:
    family = Family(path.stem, "")
    for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
        if line.startswith("#"):
            family.title = family.title or line[1:].strip()
        elif line:
            match = LINE.fullmatch(line)
            try:
                if not match:
                    raise SchemaError("not a line of the schema")
                kind, name, head, rest = match.groups()
                if kind == "message" and not re.fullmatch(r"\d+ (up|down)", head or ""):
                    raise SchemaError(f"a message needs its number and a direction, as in {name} 13007 up")
                if kind == "enum":
                    family.enums.append(Enum(name, [value.split() for value in rest.split(" · ")]))
                else:
                    fields = [read_field(part) for part in rest.split(" · ")]
                    family.records.append(Record(kind, name, head or "", path.stem, fields))
            except SchemaError as error:
                raise SchemaError(f"{path}:{number}: {error}") from None
    return family


def in_order(items, needs):
    """Each item behind those it needs."""
    done = {}

    def add(item, above):
        if item in above:
            raise SchemaError(f"{item} contains itself")
        if item not in done:
            for needed in needs(item):
                add(needed, above + [item])
            done[item] = True

    for item in items:
        add(item, [])
    return list(done)
