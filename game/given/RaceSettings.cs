/*
 * Offers the settings of races under further names, some of them in other types: two flags appear
 * as integers, the rest as references to the fields themselves. Static callers start at Current,
 * which returns one shared unset object while GameView.Instance is null and the settings of
 * GameView.Multiplayer afterwards. What is written before the game starts therefore goes to the
 * unset object.
 */
namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class RaceSettings
{
    // The settings of the game, or an object without values before the game has started.
    internal static RaceSettings Current => GameView.Instance is null ? unsetSettings ??= CreateUnset() : GameView.Multiplayer.Settings;
    /// <summary>
    /// Stays null until Current is first read without a game, and is then reused, so early writes
    /// can be read back.
    /// </summary>
    private static RaceSettings? unsetSettings;

    private static RaceSettings CreateUnset()
    {
        // The texts for chances, durations and times stay null here, so early readers must expect
        // null from them.
        RaceSettings unset = new();
        (unset.AreRacesAvailable, unset.MustMatchVersion, unset.initialFreeTrialCount, unset.installedGameVersion) = (false, false, 0, "");
        unset.entryFees = unset.roomSizeChances = unset.raceKindChances = unset.raceDurationChances = unset.durations = null!;
        unset.coinRaceDurations = unset.roomWaitingSeconds = unset.heartbeatSeconds = unset.sideButtonChances = unset.latestGameVersion = null!;
        return unset;
    }

    /// <summary>
    /// Here 1 alone means on: writing 2 switches races off and reads back as 0.
    /// </summary>
    internal int ButtonState { get => AreRacesAvailable ? 1 : 0; set => AreRacesAvailable = value == 1; }
    /// <summary>
    /// Here any value but 0 means on: writing 2 reads back as 1.
    /// </summary>
    internal int VersionControl { get => MustMatchVersion ? 1 : 0; set => MustMatchVersion = value != 0; }
    internal ref int FreeTrialCount => ref initialFreeTrialCount;
    internal ref int[] ValidRaceKindChances => ref validRaceKindChances;
    internal ref string RoomSizes => ref roomSizeChances;
    internal ref string RaceKinds => ref raceKindChances;
    internal ref string DurationChances => ref raceDurationChances;
    internal ref string Durations => ref durations;
    internal ref string CoinRaceDurations => ref coinRaceDurations;
    internal ref string EntryFees => ref entryFees;
    internal ref string WaitingTimes => ref roomWaitingSeconds;
    internal ref string HeartbeatTimes => ref heartbeatSeconds;
    internal ref string SideButtons => ref sideButtonChances;
    internal ref string LatestVersion => ref latestGameVersion;
    internal ref string InstalledVersion => ref installedGameVersion;
}
