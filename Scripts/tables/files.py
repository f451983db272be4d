"""Reads and writes the files below Content/Settings, in the manner of those written by hand."""

import json
import math
import pathlib
import re
import traceback

SETTINGS = pathlib.Path(__file__).resolve().parents[2] / "Content" / "Settings"
WIDTH = 150

_written = {}
_missing = set()


class Rows(list):
    """A list with a line for each entry."""


class Block(dict):
    """A record whose fields fill as many lines as they need."""


def whole(number):
    """Halves go up."""
    return math.floor(number + 0.5 + 1e-9)


def tidy(number):
    number = round(number, 2)
    return int(number) if number == int(number) else number


def asset_name(name):
    """The file of "Night's Luck" is NightsLuck."""
    return "".join(word[0].upper() + word[1:] for word in re.split(r"[ -]", name.replace("'", "")))


def link(path):
    return f"Settings/{path}"


def read_all(folder):
    """The files of a folder, by their names."""
    return {file.stem: read(f"{folder}/{file.stem}") for file in sorted((SETTINGS / folder).glob("*.json"))}


def read(path):
    text = (SETTINGS / f"{path}.json").read_text()
    return json.loads(re.sub(r"(^|\s)//.*", "", text))


def exists(path):
    """What does not is reported at the end."""
    if not (SETTINGS / f"{path}.json").exists():
        _missing.add(path)
    return path not in _missing


def _fill(parts, indent):
    lines = []
    for part in parts:
        if lines and "\n" not in lines[-1] + part and len(indent + lines[-1] + part) + 2 < WIDTH:
            lines[-1] += ", " + part
        else:
            lines.append(part)
    return f",\n{indent}".join(lines)


def _text(value, indent):
    inner = indent + "    "
    if isinstance(value, Block):
        fields = [f'"{key}": {_text(field, inner)}' for key, field in value.items()]
        return f"{{\n{inner}{_fill(fields, inner)}\n{indent}}}"
    if isinstance(value, Rows) and value:
        rows = [_text(row, inner) if isinstance(row, Block) else json.dumps(row) for row in value]
        return f"[\n{inner}" + f",\n{inner}".join(rows) + f"\n{indent}]"
    line = json.dumps(value, ensure_ascii=False)
    if isinstance(value, list) and len(indent + line) > WIDTH:
        return f"[\n{inner}{_fill([json.dumps(entry) for entry in value], inner)}\n{indent}]"
    return line


def _running_tables():
    """One may have another write for it: then both hold the numbers."""
    callers = [pathlib.Path(frame.filename) for frame in traceback.extract_stack()]
    return dict.fromkeys(file.stem for file in callers if file.parent.name == "tables" and file.stem != "files")


def write(path, tables=None, **fields):
    """The first line names the tables that hold the numbers: those that are running, if none are given."""
    names = ", ".join(f"Scripts/tables/{table}.py" for table in tables or _running_tables())
    header = f"// Made from {names}: change it there, and run Scripts/make-tables.py.\n"
    _written[path] = header + _text(Block(fields), "") + "\n"


def finish(check_only):
    """Puts what has changed on the disk, or only names it. Gives the script's exit code."""
    if _missing:
        print("Left out, since they do not exist:", ", ".join(sorted(_missing)))
    stale = 0
    for path, text in _written.items():
        file = SETTINGS / f"{path}.json"
        if file.exists() and file.read_text() == text:
            continue
        stale += 1
        if check_only:
            print(f"{link(path)} is not what Scripts/make-tables.py makes")
        else:
            file.parent.mkdir(parents=True, exist_ok=True)
            file.write_text(text)
    return 1 if check_only and (stale or _missing) else 0
