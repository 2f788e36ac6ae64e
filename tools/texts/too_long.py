#!/usr/bin/python3
"""Lists the texts of content/Info/TranslationDATAS.xml that are too long for their widget. Panels display them in a smaller font.

The tests of the game check that all languages have the same texts and that the fonts contain all letters.
"""
import pathlib
import xml.etree.ElementTree as xml

TEXTS = pathlib.Path(__file__).resolve().parents[2] / "content/Info/TranslationDATAS.xml"
BUTTONS = set("""HomeScreen_MissionLableName HomeScreen_ChaseLableName MultiPlayer ChallengesHomeScreenLableAlone HS_Shop_Name HS_Menu_Name HS_Fconnect_Name
    StoreLableName New Update Yes No OK Cancel Later Play Retry Skip Send Claim Accept Ask Visit Wait Exit Quit Resume AllShare Invite GetFree AskFriends
    BoostLableName FreeLableName Spin Ready Avatars SignIn RateIt Addtxt CopyTxt AskbtTxt RemovebtTxt AddFriendsTxt""".split())
HEADINGS = set("""ChaseUnlock MultiPlayerGameUnlocked DailyChallengesUnlocked Achievement Leaderboard MoreGames NewVersion AreYouSure NotEnoughCoins NotEnoughKeys
    Settings Languages GiveNickName Paused SaveMe WatchVideo GOT_RecommendedForYou MissionFailed NoMoreLives RemainingLives LuckyWheel SpinsAvailable GetLuckyWheelSpins
    GrabOffer SuperValueOffers OffersHead DailyChallenges GameFinished MP_FetchingResults StageUp OnlineLeague ConnectionLost MailBox Message FindFriendsTxt
    YourShareCodeTxt InvitebyShareTxt LuckyWheelSpinAvailable Notify_MultiplayerLeague Like""".split())
CARDS = set("""GOT_UpgradeStamina GOT_UseKeyChase GOT_UseKeyMission MultiPlayerSignIntoCompete AwesomeGameLetsPlay MP_ServiceUnderMaintenance
    PlayOnlineMissionGet9999Points ReqSent""".split())

for language in xml.parse(TEXTS).getroot():
    for entry in language:
        key, text = entry.get("name"), entry.text or ""
        limit = 12 if key in BUTTONS else 24 if key in HEADINGS else 90 if key in CARDS else 60
        width = sum(2 if ord(sign) > 0x2E80 else 1 for sign in text)     # a Japanese character is as wide as two letters
        if width > limit:
            print(f"{language.tag}: {key} has a width of {width}, but only {limit} fit: {text}")
