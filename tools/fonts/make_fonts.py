#!/usr/bin/python3
"""Copies the game's fonts to content/Fonts, each with its licence.

Of the western fonts, only Nunito is changed. The two Japanese ones have thousands of characters. They also draw the letters that the western fonts lack. So
they are reduced to all characters that the game's texts use, and those that players need for their names: the kana, the kanji of everyday life and of names,
the letters of all European languages and of Hebrew and Vietnamese, and symbols such as hearts.

Needs npm (for downloading the font packages) and fonttools. Has to be run again whenever the Japanese texts change.
"""
import pathlib
import re
import shutil
import subprocess
import sys
import tempfile

from fontTools import subset
from fontTools.ttLib import TTFont
from fontTools.ttLib.tables._g_l_y_f import OVERLAP_COMPOUND, flagOverlapSimple

ROOT = pathlib.Path(__file__).resolve().parents[2]
FONTS = ROOT / "content/Fonts"
TEXTS = ROOT / "content/Info/TranslationDATAS.xml"

# file in content/Fonts, package, file in the package
WESTERN = [
    ("TitanOne-Regular", "@expo-google-fonts/titan-one@0.4.1", "400Regular/TitanOne_400Regular.ttf"),
    ("Nunito-Regular", "@expo-google-fonts/nunito@0.4.2", "400Regular/Nunito_400Regular.ttf"),
    ("Nunito-Bold", "@expo-google-fonts/nunito@0.4.2", "700Bold/Nunito_700Bold.ttf"),
    ("Jellee-Roman", "@expo-google-fonts/fredoka@0.4.1", "600SemiBold/Fredoka_600SemiBold.ttf"),
    ("TakeYourClothesOffWhenYouDance", "@expo-google-fonts/bubblegum-sans@0.4.1", "400Regular/BubblegumSans_400Regular.ttf"),
    ("alpha_echo", "@expo-google-fonts/audiowide@0.4.1", "400Regular/Audiowide_400Regular.ttf"),
    ("alpha_echo_1", "@expo-google-fonts/russo-one@0.4.1", "400Regular/RussoOne_400Regular.ttf"),
    ("CarterOne-Regular", "@expo-google-fonts/carter-one@0.4.1", "400Regular/CarterOne_400Regular.ttf"),
    ("ChelaOne-Regular", "@expo-google-fonts/lilita-one@0.4.1", "400Regular/LilitaOne_400Regular.ttf"),
    ("Lemon-Regular", "@expo-google-fonts/chewy@0.4.0", "400Regular/Chewy_400Regular.ttf"),
    ("E1234", "dseg@0.46.0", "fonts/DSEG7-Classic/DSEG7Classic-Bold.ttf"),
]
JAPANESE = [
    ("DelaGothicOne-Regular", "@expo-google-fonts/dela-gothic-one@0.4.1", "400Regular/DelaGothicOne_400Regular.ttf"),
    ("MPLUSRounded1c-Bold", "@expo-google-fonts/m-plus-rounded-1c@0.4.4", "700Bold/MPLUSRounded1c_700Bold.ttf"),
]
# The kanji of everyday life and of names that the first level of the Japanese standard set lacks: the rest of the two official lists, and variants that are
# common in surnames.
NAME_KANJI = (
    "丼傲刹哺喩嗅嘲彙恣惧慄憬拉摯曖楷毀璧瘍箋籠緻羞訃諧貪踪辣錮鬱乘亞佛來侑俐傳僞價儉兒凉凛凜凰剩劍勁勳卷單嚴圈國圓團堯壘壞壯壽奎奧奬孃寢實將專峽"
    "崚巖巫已帶廣廳彈彌彗從徠恆惠惡惺愼應懷戰戲拂拔拜搖搜攝收敍昊昴晄晏晝晟晨暉曉栞梛條椰榮槇樂樣橙檜檢櫂櫻毬氣洵洸淨渾滉滯漱澁澪濕煌熙燎燒燿爭爲"
    "狹獸珀珈琥瑶疊皓盜盡眞眸碎祕祿禪禮稟稻穗穰穹笙粹絆綸綺縣縱纖羚翔聽脩臟與苺茉莉莊菫萠萬蕾藏藝藥衞裝覽詢諄謠讓賣赳轉迪逞遙醉釀釉鎭鑄陷險雜靜頌"
    "顯颯飜騷驍驗髮鷄麒黎默齊邊邉髙﨑濵濱澤嶌淺德栁𠮷"
)
WESTERN_LETTERS = "ÁÉÍÓÚÜÑáéíóúüñ¿¡ÃÕÂÊÔÀÇãõâêôàçÈËÎÏÙÛŒèëîïùûœÄÖßäö«»„“”‘’…–×%"


def fetch(package, into):
    """Downloads and unpacks an npm package, and returns its folder."""
    folder = into / re.sub(r"\W+", "_", package)
    if not folder.exists():
        archive = subprocess.run(["npm", "pack", "--silent", package], cwd=into, check=True,
                                 capture_output=True, text=True).stdout.split()[-1]
        folder.mkdir()
        subprocess.run(["tar", "xzf", into / archive, "-C", folder, "--strip-components=1"], check=True)
    return folder


def japanese_signs():
    """Returns the code points that the Japanese fonts keep."""
    kept = set(range(0x20, 0x7F)) | set(range(0xA0, 0x250)) | set(range(0x300, 0x530)) | set(range(0x5D0, 0x5EB)) | set(range(0x1E00, 0x1F00))
    kept |= set(range(0x2010, 0x2027)) | {0x203B, 0x20AC} | set(range(0x2190, 0x2194)) | set(range(0x25A0, 0x2800))
    kept |= set(range(0x3000, 0x3020)) | set(range(0x3040, 0x3100)) | set(range(0xFF01, 0xFFA0))
    # The first level of the Japanese standard set, rows 16 to 47: the kanji of everyday life.
    for row in range(16, 48):
        for cell in range(1, 95):
            try:
                kept.add(ord(bytes([0xA0 + row, 0xA0 + cell]).decode("euc_jp")))
            except UnicodeDecodeError:
                pass
    kept |= set(map(ord, NAME_KANJI))
    if TEXTS.exists():
        kept |= {ord(sign) for sign in TEXTS.read_text("utf-8") if sign > " "}
    return kept


def cut(source, target, signs):
    options = subset.Options(layout_features=["kern", "palt", "vert"], hinting=False, notdef_outline=True)
    font = subset.load_font(source, options)
    cutter = subset.Subsetter(options)
    cutter.populate(unicodes=signs)
    cutter.subset(font)
    subset.save_font(font, target, options)


def clear_overlap_flags(source, target):
    """Removes the flags for overlapping outlines. Because of them, Skia fills the holes of Q and æ, so that they are blots."""
    font = TTFont(source, recalcTimestamp=False)
    for glyph in map(font["glyf"].__getitem__, font.getGlyphOrder()):
        if glyph.isComposite():
            for component in glyph.components:
                component.flags &= ~OVERLAP_COMPOUND
        elif glyph.numberOfContours > 0:
            glyph.flags[0] &= ~flagOverlapSimple
    font.save(target)


def main():
    FONTS.mkdir(parents=True, exist_ok=True)
    signs = japanese_signs()
    with tempfile.TemporaryDirectory() as temporary:
        for name, package, file in WESTERN + JAPANESE:
            folder = fetch(package, pathlib.Path(temporary))
            target = FONTS / f"{name}.ttf"
            if (name, package, file) in JAPANESE:
                cut(folder / file, target, signs)
            elif name.startswith("Nunito"):
                clear_overlap_flags(folder / file, target)
            else:
                shutil.copyfile(folder / file, target)
            licence = next(path for path in (folder / "LICENSE_FONT", folder / "DSEG-LICENSE.txt") if path.exists())
            shutil.copyfile(licence, FONTS / f"{name}.LICENSE.txt")

            letters = TTFont(target).getBestCmap()
            missing = "" if name == "E1234" else "".join(c for c in WESTERN_LETTERS if ord(c) not in letters)
            print(f"{name:32} {target.stat().st_size // 1024:5} KB {len(letters):5} signs  missing: {missing or '-'}")
    total = sum(path.stat().st_size for path in FONTS.iterdir())
    print(f"{total / 1e6:.2f} MB in all")
    return total > 4e6


if __name__ == "__main__":
    sys.exit(main())
