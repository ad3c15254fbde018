"""Writes generated files, leaving unchanged ones alone so that nothing is compiled again for them."""
from pathlib import Path


def write_folder(folder: Path, files: dict[str, str]) -> None:
    """Afterwards the folder holds these files, by name, and no others."""
    folder.mkdir(parents=True, exist_ok=True)
    for name, text in files.items():
        path = folder / name
        if not path.exists() or path.read_text(encoding="utf-8") != text:
            path.write_text(text, encoding="utf-8")
    for path in folder.iterdir():
        if path.name not in files:
            path.unlink()
