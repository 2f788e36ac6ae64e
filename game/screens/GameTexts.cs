/*
 * Loads the texts of the selected language and hands them to the rest of the game. Load chooses
 * the language, creates a translator and copies its texts by reflection to the static fields of
 * Constants, from which the league names are then filled. Panels get the translator's lookup
 * directly. StoreLanguage only saves a choice, so Load must run afterwards before new texts
 * appear.
 */
using System.Globalization;
using System.Reflection;
using Engine;

namespace Game;

/// <summary>The texts of the game in the selected language. Most of them are copied to the fields of <see cref="Constants"/>.</summary>
internal sealed class GameTexts(Hero hero)
{
    /// <summary>
    /// Maps text keys to fields of <see cref="Constants"/>: "A" to field A, "A>B" to field B. "^" changes the text to capitals.
    /// </summary>
    private const string TextKeyMappings = """
        LuckyWheel BoostLableName>Boost ^FreeLableName>Free Complete5Levels ^Settings AllShare>InviteFriends
        EditNickName>EditName ^Leaderboard ^Caught Retry Attempt Attempts Processing CoinAdded>CoinsAdded NoInternet
        CheckConnection ^Later Loading ^ConnectionFailed ^RemainingLives ^NoMoreLives ^Ready SuperAgile MoreStamina Champion SpecialOne Mercurial
        Gifted ThiefBuster Classic Athletic RoboChaser ^Achievement>Achievements ^NotEnoughKeys ^Time ^Distance
        ^Score MissionFailed ^OK Tap>TapToContinue Click>EnterName ^GrabOffer GetMore LearnChase ThrowBottle>ThrowBottles
        KickBall>KickBalls CatchRobber CollectBelowObjects>CollectTheseObjects FindWord CollectObjects GoForIt MapToItem>FollowMapToItem
        MapToCompanion>FollowMapToCompanion ComeBack JumpHurdles SlideObstacles ^SaveMe ^WatchVideo Send Feedback Like
        ThanksForPlaying MomentToRateUs AppreciateYourReviews ImprovingThisGame ^SpinsAvailable Coins ^Key ^Keys ^Lives
        Complete10Mission>Complete10Missions Day DailyChallenges Claim Me WhatsAppNotInstall>WhatsAppNotInstalled Languages ^Life WrongDirection
        Slow>SpinFaster NoVideoAvailable SwipeUp SwipeDown SwipeRight SwipeLeft DemoTap>TapToHitRobber OutOfEnergy TimeUp DistanceExceed>RobberEscaped
        AwesomeGameLetsPlay>InvitationMessage PlayerNotSignedIn Rookie RunnerTrainee ProRunner AgileSprinter VeteranCatcher
        ThiefBuster_MP>ThiefBusterLeague MasterChaser ChaseLegend WorldChampion Playing GameEndsIn>RaceEndsIn GameFinished>RaceFinished Points
        ^Complete ^LevelsFor>LevelsToMoveUp ^Avatars>Characters Level HundredToPlay>EntryFee MP_Left>LeftRace
        MP_DisconnectedPleaseCheck>Disconnected Complete99MissionToPlayMP>Complete99MissionsToRace ^OnTrial>Qualifying AllRoomsFilled Winner RunnerUp
        NoPlayerFound sMatchDraw>MatchDraw str_YouName>You MP_FetchingResults>FetchingResults
        MP_Joined>JoinedRace MP_Name>RacerName MP_Points>RacerPoints MP_ServiceUnderMaintenance>RacesUnderMaintenance Need
        Rank CollectAvatars>CollectCharacters OnlineLeague SwiftSuzy bigBob>BigBob OfferEndsIn Off99Days>Days
        Freetrial>FreeRaces ExcitingMission mission99Awaits>MissionAwaits mission99AwaitsCompleteIt>MissionAwaitsCompleteIt PlayChase99>NextRobber
        PlayChase99XXXX>RobberGettingAway PlayOnlineMission>PlayOnlineRace PlayOnlineMissionGet9999Points>WinRacePoints
        LuckyWheelSpins LuckyWheelFreeSpinAdd>LuckyWheelFreeSpinAdded LuckyWheelFreeSpinAddSpinNow>LuckyWheelFreeSpinAddedSpinNow
        ^LuckyWheelSpinAvailable LuckyWheelSpinAvailableSpinNow DailyChallengeUnlocked DailyChallengeUnlockedCompleteThem OnlineMissions>OnlineRaces
        ChaseNextRobber Rewarded>CoinsWon Days99Left>DaysLeft ThrowPlungers ThrowPins ThrowHammers ThrowFlowerPots ^GiveNickName
        ^PlayerNameTxt>PlayerNameLabel AddMoreFriendsTxt>AddMoreFriends AskTxt>AskForCoins RemoveTxt>RemoveFriend
        unfollowTxt>Remove
        LuckywheelDesc>LuckyWheelDescription MultiplayerDesc>RaceDescription DailychallengeDesc>DailyChallengeDescription
        HasJoinedYou>NowYourFriend SentSuccesfully>Sent AskedYou>AsksYouForCoins SentYou>SentYouCoins AskToast>CoinsRequested
        RecToastSingle>CoinsReceivedFromFriend RecToastMany>CoinsReceivedFromFriends JoinToastSingle>FriendJoined JoinToastMany>FriendsJoined
        RemoveSuccess>FriendRemoved PleasechackCode>PleaseCheckCode AlreadyAdd>FriendAlreadyAdded LinkCopy>LinkCopied OldFriendJoin>OldFriendJoined
        ReqSent>CoinsForEachFriend ^SuperValueOffers
        """;

    /// <summary>
    /// The order matters: the index of a language is what is saved, and index 0 is treated as
    /// English.
    /// </summary>
    internal static readonly string[] Languages = [.. Device.Languages];

    /// <summary>
    /// Null until the first Load. Each further Load replaces it.
    /// </summary>
    private Translator? translator;

    /// <summary>
    /// StoreLanguage changes this at once, so until the next Load it can differ from the language
    /// of the loaded texts. IsEnglish changes only in Load.
    /// </summary>
    public int LanguageIndex { get; private set; }
    public string Language => Languages[LanguageIndex];

    /// <summary>Whether the loaded texts are English.</summary>
    public bool IsEnglish { get; private set; }

    public bool AreLoaded => translator is not null;

    /// <summary>
    /// Returns an empty text before the first Load instead of failing.
    /// </summary>
    public string GetText(string key) => translator?.GetText(key) ?? "";

    /// <summary>
    /// Keeps the source text beside the result, so that a change of language can be noticed.
    /// </summary>
    private (string Translated, string WithoutAsterisks) you = ("", "");

    /// <summary>The word "You" without the asterisks that mark the player's row in races. It is cached, because it is shown in every frame of a run.</summary>
    public string You
    {
        get
        {
            // Trims again only if Load has put another text into the constant. "*You*" becomes
            // "You"; asterisks inside the text would stay.
            if (you.Translated != Constants.You) you = (Constants.You, Constants.You.Trim('*'));
            return you.WithoutAsterisks;
        }
    }

    /// <summary>Stores the language that the player has selected. Its texts aren't loaded yet.</summary>
    public void StoreLanguage(int index)
    {
        // The index isn't checked here. It must be a valid index of Languages, or the Language
        // property throws until Load has replaced it.
        LanguageIndex = index;
        // Written in the invariant culture because GetPreferredLanguageIndex parses it that way.
        SaveData.GetInstance().Set(Constants.LanguageIndexKey, index.ToString(CultureInfo.InvariantCulture));
        SaveData.GetInstance().Save();
    }

    public void Load()
    {
        // Reads the saved choice again instead of relying on the property, so Load also works at
        // the start of the game.
        LanguageIndex = GetPreferredLanguageIndex();
        IsEnglish = LanguageIndex == 0;
        translator = new(Content.LoadText("Info/TranslationDATAS") ?? "", Language);
        // Must come before the league names are collected below, otherwise they would be those of
        // the previous language.
        CopyTextsToConstants(translator);
        // The delegate is bound to this translator. If it weren't set again on each Load, panels
        // would go on using the old language.
        Panel.Translator = translator.GetText;

        hero.Invitations.OnLanguageChanged();
        // The position in this list is the league's index in LeagueNames, so the order must be
        // kept.
        string[] leagues =
        [
            Constants.Rookie, Constants.RunnerTrainee, Constants.ProRunner, Constants.AgileSprinter,
            Constants.VeteranCatcher, Constants.ThiefBusterLeague, Constants.MasterChaser, Constants.ChaseLegend,
            Constants.WorldChampion,
        ];
        // Overwrites the existing array, which needs room for all nine names, otherwise CopyTo
        // throws.
        leagues.CopyTo(Constants.LeagueNames, 0);
    }

    // Returns the index of the language that the player has chosen, otherwise of the system's language, or of English if that isn't available.
    private static int GetPreferredLanguageIndex()
    {
        SaveData store = SaveData.GetInstance();
        // Gives -1 if the system's language isn't among the game's languages. The range check
        // below turns that into 0.
        int languageIndex = Array.IndexOf(Languages, Device.LanguageName);
        // A saved value that isn't a number is ignored, and the system's language remains. A
        // number out of range does replace it: a saved 99 leads to English, not to the system's
        // language.
        if (store.HasValue(Constants.LanguageIndexKey)
            && int.TryParse(store.Get(Constants.LanguageIndexKey, "0"), CultureInfo.InvariantCulture, out int storedIndex))
            languageIndex = storedIndex;
        bool isKnownLanguage = languageIndex >= 0 && languageIndex < Languages.Length;
        return isKnownLanguage ? languageIndex : 0;
    }

    private static void CopyTextsToConstants(Translator translator)
    {
        // A null separator splits at white space, including line breaks, so the mappings can be
        // wrapped freely. The cast selects the overload for characters.
        foreach (string mapping in TextKeyMappings.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            // "^LevelsFor>LevelsToMoveUp" gives the key LevelsFor and the field LevelsToMoveUp.
            // Without ">", there is one name, which is both first and last.
            string[] names = mapping.TrimStart('^').Split('>');
            string key = names[0], fieldName = names[^1];
            string text = translator.GetText(key);
            // Invariant capitals don't depend on the device's culture. Under Turkish rules, for
            // example, "i" would become a dotted capital.
            if (mapping[0] == '^') text = text.ToUpperInvariant();
            // Finds public fields only. The compiler doesn't check these names, so whoever renames
            // a field of Constants must change the mapping too, or Load throws here.
            FieldInfo field = typeof(Constants).GetField(fieldName) ?? throw new MissingFieldException(nameof(Constants), fieldName);
            // The target is null because the fields are static. They must also be writable, so
            // they can't be declared const.
            field.SetValue(null, text);
        }
    }
}
