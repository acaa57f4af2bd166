#!/usr/bin/env python3
"""Makes the three faces of the application: Latin, Devanagari and Gujarati in one file for each weight.

A phone picks a face by its name, and for letters that the face lacks it takes the system's own in one
thin weight: headings and buttons would be half bold, half light.

    apt-get install python3-fonttools && /usr/bin/python3 scripts/fonts/merge.py
"""

import subprocess
import sys
import tempfile
from pathlib import Path

from fontTools.merge import Merger
from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTFont
from fontTools.ttLib.scaleUpem import scale_upem

WEIGHTS = ["400Regular", "500Medium", "600SemiBold"]
OUT = Path(__file__).resolve().parents[2] / "src/platform/faces"

JOINERS = [0x200C, 0x200D]
LATIN = [
    *range(0x20, 0x180),  # with the accents of western and central Europe
    *range(0x2010, 0x2040),
    *range(0x2190, 0x2194),
    0x2022, 0x2026, 0x20B9, 0x20AC, 0x2122, 0x2212, 0x00D7, 0x2248, 0x2260, 0x2264, 0x2265,
]
# The first file that has a letter gives it, so no letter stands in two lists.
SOURCES = [
    ("plus-jakarta-sans@0.4.2", "PlusJakartaSans", [c for c in LATIN if c not in JOINERS]),
    ("noto-sans-devanagari@0.4.1", "NotoSansDevanagari", [*range(0x900, 0x980), *JOINERS, 0x25CC]),
    ("noto-sans-gujarati@0.4.2", "NotoSansGujarati", [*range(0xA80, 0xB00)]),
]
# Indian letters have more in them than Latin ones, and at one size they read as smaller.
INDIAN_SCALE = 1.1
ON_CURVE = 1
UNUSED_FEATURES = {"aalt", "ss01", "ss02", "ss03", "dnom", "numr", "frac", "sinf", "subs", "sups", "ordn"}


def unpacked(package: str, folder: Path) -> Path:
    """The package as the registry has it."""
    name = package.split("@")[0]
    target = folder / name
    target.mkdir()
    subprocess.run(["npm", "pack", "--silent", f"@expo-google-fonts/{package}"], cwd=target, check=True)
    (archive,) = target.glob("*.tgz")
    subprocess.run(["tar", "xzf", archive.name], cwd=target, check=True)
    return target / "package"


def enlarge(font: TTFont) -> None:
    """Draws all letters larger on the same square."""
    square = font["head"].unitsPerEm
    scale_upem(font, round(square * INDIAN_SCALE))
    font["head"].unitsPerEm = square
    # Browsers refuse a face whose scaled outlines keep the other flags.
    glyphs = font["glyf"]
    for name in glyphs.keys():
        glyph = glyphs[name]
        if glyph.numberOfContours > 0:
            glyph.flags = bytearray(flag & ON_CURVE for flag in glyph.flags)


def subset(source: Path, letters: list[int], target: Path) -> None:
    font = TTFont(source)
    options = Options()
    options.layout_features = ["*"]
    options.hinting = False
    options.glyph_names = False
    options.notdef_outline = True
    options.drop_tables += ["STAT", "prep", "gasp", "GlyphOrder"]
    layout = font["GSUB"].table.FeatureList.FeatureRecord
    options.layout_features = sorted({record.FeatureTag for record in layout} - UNUSED_FEATURES) + [
        record.FeatureTag for record in font["GPOS"].table.FeatureList.FeatureRecord
    ]
    subsetter = Subsetter(options)
    subsetter.populate(unicodes=letters)
    subsetter.subset(font)
    if not source.name.startswith("PlusJakartaSans"):
        enlarge(font)
    font.save(target)


def main() -> None:
    OUT.mkdir(exist_ok=True)
    with tempfile.TemporaryDirectory() as temporary:
        folder = Path(temporary)
        packages = [(unpacked(package, folder), face, letters) for package, face, letters in SOURCES]
        for weight in WEIGHTS:
            parts = []
            for package, face, letters in packages:
                part = folder / f"{face}-{weight}.ttf"
                subset(package / weight / f"{face}_{weight}.ttf", letters, part)
                parts.append(str(part))
            merged = Merger().merge(parts)
            latin = TTFont(parts[0])
            bounds = merged["head"].yMin, merged["head"].yMax
            # As high as the Latin face, so that no layout moves, with the baseline where the signs
            # under an Indian letter still fit the line: a line that is cut off would lose them.
            height = latin["hhea"].ascent - latin["hhea"].descent
            merged["hhea"].descent = merged["OS/2"].sTypoDescender = -290
            merged["hhea"].ascent = merged["OS/2"].sTypoAscender = height - 290
            merged["hhea"].lineGap = merged["OS/2"].sTypoLineGap = 0
            target = OUT / f"PlusJakartaSans_{weight}.ttf"
            merged.save(target)
            print(target.name, target.stat().st_size, "bounds", bounds, file=sys.stderr)


if __name__ == "__main__":
    main()
