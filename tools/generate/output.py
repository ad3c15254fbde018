"""Writes generated files, leaving unchanged ones alone so that nothing is compiled again for them."""
from pathlib import Path


def write(path: Path, text: str) -> None:
    if not path.exists() or path.read_text(encoding="utf-8") != text:
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_text(text, encoding="utf-8")
