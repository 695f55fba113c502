#!/usr/bin/env python3
"""Writes lib/text/Bidi/UnicodeData.txt, the character properties for text layout, from Python's Unicode tables."""
import pathlib
import unicodedata as ucd

MINOR = {c: "R" for c in range(0x590, 0x600)} | {c: "AL" for c in range(0x600, 0x900)}
MINOR |= {c: "R" for c in range(0x7C0, 0x860)} | {c: "R" for c in range(0xFB1D, 0xFB50)}
MINOR |= {c: "AL" for c in range(0xFB50, 0xFE00)} | {c: "AL" for c in range(0xFE70, 0xFF00)}


def classes():
    """Ranges of characters with the same bidirectional class; L is left out. Unassigned characters have the class reserved for them."""
    start, last = 0, "L"
    for code in range(0x10001):
        kind = "L" if code == 0x10000 else ucd.bidirectional(chr(code)) or MINOR.get(code, "L")
        if kind == last:
            continue
        if last != "L":
            yield f"{start:04X}-{code - 1:04X} {last}"
        start, last = code, kind


def brackets():
    for code in range(0x10000):
        letter = chr(code)
        if ucd.category(letter) != "Ps" or not ucd.mirrored(letter):
            continue
        name = ucd.name(letter)
        try:
            yield f"{code:04X} {ord(ucd.lookup(name.replace('LEFT', 'RIGHT'))):04X}" if "LEFT" in name else ""
        except KeyError:
            pass


def joined():
    """The isolated, initial, medial and final form of each Arabic letter."""
    forms = {0xFEFB: {"isolated": 0xFEFB, "final": 0xFEFC}}
    for code in [*range(0xFE80, 0xFEF5), *range(0xFB50, 0xFC00)]:
        parts = ucd.decomposition(chr(code)).split()
        if len(parts) == 2:
            forms.setdefault(int(parts[1], 16), {}).setdefault(parts[0][1:-1], code)
    for letter, form in sorted(forms.items()):
        isolated = form.get("isolated", letter)
        final = form.get("final", isolated)
        yield f"{letter:04X} {isolated:04X} {form.get('initial', isolated):04X} {form.get('medial', final):04X} {final:04X}"


sections = {"classes": classes(), "brackets": filter(None, brackets()), "joined": joined()}
text = "".join(f"# {name}\n" + "\n".join(lines) + "\n" for name, lines in sections.items())
(pathlib.Path(__file__).parent.parent / "lib/text/Bidi/UnicodeData.txt").write_text(text)
