using System.Globalization;
using System.Reflection;
using Engine;

namespace Game;

// Texts: loads those of the selected language, and copies most of them to the fields of QEL_Constants.
public sealed partial class QEL_Hero
{
    /// <summary>
    /// Maps text keys to fields of <see cref="QEL_Constants"/>: "A" to field A, "A>B" to field B, and "A>" to no field. "^" changes the text to
    /// capitals, also where a panel shows it.
    /// </summary>
    private const string TextKeyMappings = """
        LuckyWheel BoostLableName ^FreeLableName Complete5Levels ^Settings AllShare ^HS_Shop_Name> ^HS_Menu_Name>
        EditNickName>EditName ^Leaderboard ^World> ^Topchase> ^Caught Retry Attempt Attempts Processing CoinAdded NoInternet
        CheckConnection ^Later Loading ^ConnectionFailed ^RemainingLives ^NoMoreLives ^Ready SuperAgile MoreStamina Champion
        SpecialOne Mercurial Gifted ThiefBuster Classic Athletic RoboChaser ^Achievement ^Share> ^MoreGames> ^About> ^Yes> ^No>
        ^NotEnoughKeys ^Time ^Distance ^Score MissionFailed ^OK ^Cancel> Tap Click ^ChaseUnlock> ^GrabOffer GetMore LearnChase
        ThrowBottle KickBall CatchRobber CollectBelowObjects FindWord CollectObjects GoForIt MapToItem MapToCompanion ComeBack
        JumpHurdles SlideObstacles ^SaveMe ^Paused> ^WatchVideo Send Feedback ^Message> Like ThanksForPlaying MomentToRateUs
        AppreciateYourReviews ImprovingThisGame ^NewVersion> ^Update> ^SpinsAvailable Coins ^Key ^Keys ^Lives Complete10Mission
        Day DailyChallenges Claim Me WhatsAppNotInstall Languages ^Life WrongDirection Slow NoVideoAvailable SwipeUp SwipeDown
        SwipeRight SwipeLeft DemoTap OutOfEnergy TimeUp DistanceExceed AwesomeGameLetsPlay PlayerNotSignedIn Rookie
        RunnerTrainee ProRunner AgileSprinter VeteranCatcher ThiefBuster_MP MasterChaser ChaseLegend WorldChampion Playing
        GameEndsIn GameFinished Points ^Complete ^LevelsFor ^Avatars Level HundredToPlay ^ConnectionLost> MP_Left
        MP_DisconnectedPleaseCheck Complete99MissionToPlayMP ^OnTrial AllRoomsFilled Winner RunnerUp NoPlayerFound sMatchDraw
        str_YouName ^MultiPlayerGameUnlocked> ^DailyChallengesUnlocked> MP_FetchingResults MP_Joined MP_Name MP_Points
        MP_ServiceUnderMaintenance Need ^StageUp> ^ChallengesHomeScreenLableAlone> Rank CollectAvatars OnlineLeague SwiftSuzy
        bigBob OfferEndsIn Off99Days Freetrial ExcitingMission mission99Awaits mission99AwaitsCompleteIt PlayChase99
        PlayChase99XXXX ^Notify_MultiplayerLeague> PlayOnlineMission PlayOnlineMissionGet9999Points LuckyWheelSpins
        LuckyWheelFreeSpinAdd LuckyWheelFreeSpinAddSpinNow ^LuckyWheelSpinAvailable LuckyWheelSpinAvailableSpinNow
        DailyChallengeUnlocked DailyChallengeUnlockedCompleteThem OnlineMissions ChaseNextRobber Rewarded Days99Left
        ^OffersHead> ^Visit> ThrowPlungers ThrowPins ThrowHammers ThrowFlowerPots ^GiveNickName ^PlayerNameTxt>PlayerNameNick
        ^GOT_RecommendedForYou> AddMoreFriendsTxt AskTxt RemoveTxt ^FindFriendsTxt> ^YourShareCodeTxt> ^AddFriendUseCodeTxt>
        ^CopyTxt> ^ShareCodeTxt> ^InvitebyShareTxt> unfollowTxt ^AskbtTxt> ^RemovebtTxt> LuckywheelDesc>LuckyWheelDesc
        MultiplayerDesc DailychallengeDesc>DailyChallengeDesc HasJoinedYou>joinedYou SentSuccesfully>SentSuccessToast AskedYou
        SentYou AskToast RecToastSingle>ReceivedToastSingle RecToastMany>ReceivedToastMany JoinToastSingle JoinToastMany
        RemoveSuccess>RemoveSucess PleasechackCode>PleaseCheckCode AlreadyAdd LinkCopy>Copy_Link OldFriendJoin>OldFriendJoined
        ReqSent ^StoreLableName> ^SuperValueOffers
        """;

    public static QEL_Translator? pQelTranslator;

    public void MultiLanguageDataSel()
    {
        int languageIndex = GetPreferredLanguageIndex();
        QEL_GameView.selectedLanguage = languageIndex;
        pQelTranslator = new(Content.LoadText("Info/TranslationDATAS") ?? "", QEL_GameView.sLanguages[languageIndex], false);
        QEL_GameView.bIsEnglishLanguage = languageIndex == 0;
        Dictionary<string, string> textsByKey = CopyTextsToConstants(pQelTranslator);
        Panel.Translator = key => textsByKey.TryGetValue(key, out string? text) ? text : pQelTranslator.getString(key);

        QEL_GameView.shareMsg = QEL_Constants.AwesomeGameLetsPlay;
        QEL_GameView.shareTitle = QEL_GameView.bIsEnglishLanguage ? "Pelloran - Addictive Chasing Game" : "Pelloran";
        string[] leagues =
        [
            QEL_Constants.Rookie, QEL_Constants.RunnerTrainee, QEL_Constants.ProRunner, QEL_Constants.AgileSprinter,
            QEL_Constants.VeteranCatcher, QEL_Constants.ThiefBuster_MP, QEL_Constants.MasterChaser, QEL_Constants.ChaseLegend,
            QEL_Constants.WorldChampion,
        ];
        leagues.CopyTo(QEL_Constants.sLeagueName, 0);
    }

    // Returns the index of the language that the player has chosen, otherwise of the system's language, or of English if that isn't available.
    private static int GetPreferredLanguageIndex()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        int languageIndex = Array.IndexOf(QEL_GameView.sLanguages, Device.Language);
        if (store._isKey_AlreadyPresent(QEL_Constants.playerPref_Language_Idx)
            && int.TryParse(store._Get(QEL_Constants.playerPref_Language_Idx, "0"), CultureInfo.InvariantCulture, out int storedIndex))
            languageIndex = storedIndex;
        bool isKnownLanguage = languageIndex >= 0 && languageIndex < QEL_GameView.sLanguages.Length;
        return isKnownLanguage ? languageIndex : 0;
    }

    // Copies the texts to the fields of QEL_Constants, and returns them by their keys for the panels.
    private static Dictionary<string, string> CopyTextsToConstants(QEL_Translator translator)
    {
        Dictionary<string, string> textsByKey = [];
        foreach (string mapping in TextKeyMappings.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            string[] names = mapping.TrimStart('^').Split('>');
            string key = names[0], fieldName = names[^1];
            string text = translator.getString(key);
            if (mapping[0] == '^') text = text.ToUpperInvariant();
            textsByKey[key] = text;
            if (fieldName.Length == 0) continue;
            FieldInfo field = typeof(QEL_Constants).GetField(fieldName) ?? throw new MissingFieldException(nameof(QEL_Constants), fieldName);
            field.SetValue(null, text);
        }
        QEL_Constants.DownSwipe = QEL_Constants.SwipeDown;
        return textsByKey;
    }
}
