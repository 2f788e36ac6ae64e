#!/usr/bin/python3
"""Holds the six languages of content/Info/TranslationDATAS.xml against each other and against the fonts.

Faults end the script with 1: missing keys, lost placeholders, signs that code needs for itself, letters no font has.
Texts longer than their place are listed only; the panels shrink those.
"""
import pathlib
import re
import sys
import xml.etree.ElementTree as xml

from fontTools.ttLib import TTFont

CONTENT = pathlib.Path(__file__).resolve().parents[2] / "content"
PLACEHOLDERS = ["XXXX", "9999", "999", "99", "2"]       # the longer ones first: 99 stands in 999 too
WITH_TWO = {"ThrowBottle", "ThrowPins", "ThrowFlowerPots", "ThrowPlungers", "ThrowHammers", "KickBall"}

BUTTONS = set("""HomeScreen_MissionLableName HomeScreen_ChaseLableName MultiPlayer ChallengesHomeScreenLableAlone HS_Shop_Name HS_Menu_Name HS_Fconnect_Name
    StoreLableName New Update Yes No OK Cancel Later Play Retry Skip Send Claim Accept Ask Visit Wait Exit Quit Resume AllShare Invite GetFree AskFriends
    BoostLableName FreeLableName Spin Ready Avatars SignIn RateIt Addtxt CopyTxt AskbtTxt RemovebtTxt Like AddFriendsTxt""".split())
HEADINGS = set("""ChaseUnlock MultiPlayerGameUnlocked DailyChallengesUnlocked Achievement Leaderboard MoreGames NewVersion AreYouSure NotEnoughCoins NotEnoughKeys
    Settings Languages GiveNickName Paused SaveMe WatchVideo GOT_RecommendedForYou MissionFailed NoMoreLives RemainingLives LuckyWheel SpinsAvailable GetLuckyWheelSpins
    GrabOffer SuperValueOffers OffersHead DailyChallenges GameFinished MP_FetchingResults StageUp OnlineLeague ConnectionLost MailBox Message FindFriendsTxt
    YourShareCodeTxt InvitebyShareTxt LuckyWheelSpinAvailable Notify_MultiplayerLeague""".split())
CARDS = set("""GOT_UpgradeStamina GOT_UseKeyChase GOT_UseKeyMission MultiPlayerSignIntoCompete AwesomeGameLetsPlay MP_ServiceUnderMaintenance
    PlayOnlineMissionGet9999Points ReqSent""".split())


def placeholders(key, text):
    found = {}
    for mark in PLACEHOLDERS:
        if mark != "2" or key in WITH_TWO:
            found[mark] = text.count(mark)
            text = text.replace(mark, "")
    return found


def letters(*fonts):
    return set.intersection(*(set(TTFont(CONTENT / f"Fonts/{font}.ttf").getBestCmap()) for font in fonts))


def main():
    faults, long = [], []
    languages = {language.tag: language for language in xml.parse(CONTENT / "Info/TranslationDATAS.xml").getroot()}
    western = letters("TitanOne-Regular", "Nunito-Regular", "Nunito-Bold", "Jellee-Roman", "TakeYourClothesOffWhenYouDance", "alpha_echo", "alpha_echo_1",
                      "CarterOne-Regular", "ChelaOne-Regular", "Lemon-Regular")
    japanese = letters("DelaGothicOne-Regular", "MPLUSRounded1c-Bold")
    english = {entry.get("name"): entry.text or "" for entry in languages["English"]}

    for name, language in languages.items():
        keys = [entry.get("name") for entry in language]
        faults += [f"{name}: {key} stands twice" for key in set(keys) if keys.count(key) > 1]
        faults += [f"{name}: {key} is missing or not known" for key in set(keys) ^ set(english)]
        texts = {entry.get("name"): entry.text or "" for entry in language}
        for key, text in texts.items():
            if not text.strip():
                faults.append(f"{name}: {key} is empty")
            if placeholders(key, text) != placeholders(key, english.get(key, "")):
                faults.append(f"{name}: {key} has other placeholders: {text}")
            if re.search(r"~|&&|[<>\n]", text):
                faults.append(f"{name}: {key} has a sign that code uses: {text}")
            missing = {sign for sign in text + text.upper() if not sign.isspace() and ord(sign) not in (japanese if name == "Japanese" else western)}
            if missing:
                faults.append(f"{name}: {key} has letters without a font: {' '.join(missing)}")
            limit = 12 if key in BUTTONS else 24 if key in HEADINGS else 90 if key in CARDS else 60
            # A Japanese sign is as wide as two letters.
            width = sum(2 if ord(sign) > 0x2E80 else 1 for sign in text)
            if width > limit:
                long.append(f"{name}: {key} is {width} wide of {limit}: {text}")
        if len({texts[key] for key in ("OutOfEnergy", "TimeUp", "DistanceExceed")}) < 3:
            faults.append(f"{name}: OutOfEnergy, TimeUp and DistanceExceed must differ")

    print("\n".join(long + faults))
    print(f"{len(languages)} languages, {len(english)} texts, {len(long)} long, {len(faults)} faults")
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
