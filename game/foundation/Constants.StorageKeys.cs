namespace Game;

/// <summary>
/// The keys of the stored progress and settings. Most of them are random letters, but they must never change, otherwise players would lose their
/// progress. A value is an int, unless the comment behind its key names another type. `ScreenConstants` contains the keys that only the screens use.
/// </summary>
public static partial class Constants
{
    // ---- Player and settings

    internal const string DefaultPlayerNameKey = "dsmnhfiujrgecjfghcbu"; // string
    internal const string HasAskedForNickNameKey = "fgshgayugedagagfdgas";
    public const string LanguageIndexKey = "jutinglos345deqr"; // string
    internal const string MusicDisabledKey = "irtgn26aw78ie";
    internal const string SoundDisabledKey = "nvlfu0j27hd";
    internal const string RemindersDisabledKey = "w7dsvrid1fg65re";
    internal const string SlowMachineReportedKey = "sdkncwef8743dert4cmbzfsdkf";
    internal const string CloudDataLoadedKey = "CloudDataFirsttimeloadingaftInstall";

    // ---- Coins, keys and lives

    internal const string CoinBalanceKey = "p0hudhh0ntv0gp";
    internal const string KeyBalanceKey = "lgg7getymcm5hqm9";
    internal const string LifeCountKey = "aw0eiufcv32bn6";
    internal const string LastLifeAddedTimeKey = "kl1nvia9erh4fh"; // float

    // ---- Characters

    internal const string OwnedCharactersKey = "nchf3outvea7wfu"; // string
    internal const string SelectedCharacterKey = "khk35vuwegfnk43";

    // ---- Missions

    internal const string LevelGeneratorStateKey = "oke2naser5yvn"; // string
    internal const string LessonsCompletedKey = "gavh4ieghnvfcs5e";
    internal const string MissionHighScoreKey = "ud1cxsdgvew55tghe0";
    internal const string TotalMissionScoreKey = "serf3wevtghegaser";
    internal const string ThreeStarLevelCountKey = "jbcnzflj74374r23jhvsd7dsg";
    internal const string HasPlayedMissionsKey = "kjfuegfi73454hvfyaesftgu4e";

    // ---- Chase

    internal const string ChaseHighScoreKey = "ud1cxense4he0";
    internal const string TotalChaseScoreKey = "dgvednvnekf7448lhe0";
    internal const string CatchStatisticsKey = "ajhfuhaeifj47tybfnajsg"; // string
    internal const string ChaseCountKey = "snfuhawsnf347534wjbvkhfbd";
    internal const string BottleHitCountKey = "fmlkefn7328r74w5r";
    internal const string BallHitCountKey = "knhc382rnclhjvefc";
    internal const string ChaseAnnouncedKey = "ruihgdgwe4lkkfesdf323rsdg";
    internal const string HasPlayedChaseKey = "djbfywer8q4tfmt45";

    // ---- Daily challenges

    internal const string OldVersionDailyChallengesKey = "iureygbvjkrhguyryfga74ert34tbl"; // string
    internal const string DailyChallengesKey = "jfhyw345gfas4h5jhjbdf"; // string, stored without encoding
    internal const string OldVersionDailyChallengesCopiedKey = "hl;gaih34u5t93427asbfdasfg";
    internal const string LastDailyChallengeAddedTimeKey = "dhfugtub4t3ubhdfbywe"; // double
    internal const string DailyChallengeGeneratorStateKey = "idnfewbi4r5345qajbsdf"; // string
    internal const string UsesPredefinedDailyChallengesKey = "wetfbcwekhrkj5b4jwb5rkjbfwyer";
    internal const string DailyChallengeAnnouncementPendingKey = "dfjkohgko4hr5985j278jutg";
    internal const string DailyChallengesUsedKey = "kjosdbfwehfrih8er993iopik";

    // ---- Lucky wheel

    internal const string WheelSpinCountKey = "ndkjfhvauerf634r5uebhvf";
    internal const string LastWheelSpinTimeKey = "kdflnshf35834qbkjsdhfysf"; // double
    internal const string HasSpunLuckyWheelKey = "sdfuweyfrg23ewsvdhfc";
    internal const string UnpaidWheelPrizeKey = "wheelprizeonitsway"; // the field on which the spinning wheel will stop, counted from 1; otherwise 0

    // ---- Races

    internal const string PointsTowardsNextLeagueLevelKey = "playerprefmppointsnumdetails";
    internal const string CurrentLeagueLevelKey = "playerprefmplevelnumdetails";
    internal const string CurrentLeagueKey = "playerprefmpleaguenumdetails";
    internal const string PreviousLeagueKey = "playerprefmpprevleaguenumdetails";
    internal const string AllLeaguesWonKey = "getworldchamppoint";
    internal const string FinishedRaceCountKey = "playerprefmplevelattempts";
    internal const string RemainingFreeRaceCountKey = "plomkjbjihgihoijujg6";
    internal const string LastRaceLobbyUpdateNoticeTimeKey = "cdvdjvndsjovsscsndoascnsav"; // float
    internal const string LastSignInRequestTimeKey = "prefforshowgooglesigninalerts"; // float
    internal const string RaceAnnouncementPendingKey = "gtrhiofhskngoptjdf657aljfro";
    internal const string HasOpenedRacesKey = "sadkjlghkjdertghsi8uth6ksrg";
    internal const string RacePlayButtonHintNeededKey = "foihgo8rt785oi495rjur90te8";
    internal const string TotalRacePointsKey = "mptotalpointsdata";
    internal const string GlobalRaceRankKey = "mprankdata";
}
