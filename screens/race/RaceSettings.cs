using Engine;

namespace Game;

/// <summary>Settings of the races that the server can change. Some are lists of numbers, such as "50~30~20".</summary>
internal sealed class RaceSettings
{
    private const string DefaultRaceKindChancesSetting = "17~22~8~7~5~7~21~13";

    private string entryFeesSetting = "100~250~300~300~400~400~500~500~500", roomSizeChancesSetting = "50~30~20";
    private string raceKindChancesSetting = DefaultRaceKindChancesSetting;
    private string raceDurationChancesSetting = "35~50~15", raceDurationsSetting = "90~120~180";
    private readonly string coinRaceDurationsSetting = "60~90~120";
    private string roomWaitingSecondsSetting = "25~20", roomHeartbeatSecondsSetting = "1~2", lobbySideButtonChancesSetting = "20~30~50";
    private string latestGameVersion = GameVersion.InstalledVersionText;
    private readonly string installedGameVersion = GameVersion.InstalledVersionText;

    // The last valid percentages. They stay in use if the server sends invalid percentages. All are 0 before the first use.
    private int[] lastValidRaceKindChances = new int[10];

    /// <summary>Whether the player can open the races. The server closes them during maintenance.</summary>
    public bool AreRacesAvailable { get; private set; } = true;

    /// <summary>Whether the player only meets players whose game has the same version of the races.</summary>
    public bool MustMatchRaceVersion { get; private set; } = true;

    /// <summary>How many races a new player can join without an entry fee.</summary>
    public int InitialFreeRaceCount { get; private set; } = 3;

    /// <summary>Whether the server recommends a newer version of the game.</summary>
    public bool HasNewerGameVersion => GameVersion.IsNewer(latestGameVersion, installedGameVersion);

    /// <summary>Returns the probability of each kind of race, in percent.</summary>
    public int[] GetRaceKindChances()
    {
        if (TryParseNumbers(raceKindChancesSetting, lastValidRaceKindChances, out int[] percentages)) lastValidRaceKindChances = percentages;
        else if (Array.TrueForAll(lastValidRaceKindChances, static percentage => percentage == 0))
            lastValidRaceKindChances = ParseNumbers(DefaultRaceKindChancesSetting, lastValidRaceKindChances);
        return lastValidRaceKindChances;
    }

    /// <summary>The probabilities of a short, a normal and a long race, in percent.</summary>
    public int[] RaceDurationChances => ParseNumbers(raceDurationChancesSetting, [35, 50, 15]);

    public RoomTimeSettings RoomTimeSettings
    {
        get
        {
            int[] heartbeats = ParseNumbers(roomHeartbeatSecondsSetting, [1, 2]), waits = ParseNumbers(roomWaitingSecondsSetting, [25, 20]);
            return new(heartbeats[0], heartbeats[1], waits[0], waits[1]);
        }
    }

    /// <summary>The probabilities of the buttons beside the Play button in the lobby, in percent.</summary>
    public int[] LobbySideButtonChances => ParseNumbers(lobbySideButtonChancesSetting, [20, 30, 50]);

    /// <summary>Returns the duration in seconds of a short, a normal and a long race. Coin races are shorter.</summary>
    public int[] GetRaceDurationsInSeconds(bool isCoinRace) => isCoinRace
        ? ParseNumbers(coinRaceDurationsSetting, [60, 90, 120], 1, RoomPropertyReader.MaxRaceDurationSeconds)
        : ParseNumbers(raceDurationsSetting, [90, 120, 180], 1, RoomPropertyReader.MaxRaceDurationSeconds);

    public int[] GetEntryFeesByLeague(int[] defaultFees) => ParseNumbers(entryFeesSetting, defaultFees, max: Wallet.MaxAmount);

    public int[] GetRoomSizeChances(int[] defaultChances) => ParseNumbers(roomSizeChancesSetting, defaultChances);

    /// <summary>Applies the values that the server has sent.</summary>
    public void ApplyRemoteValues(RemoteSettings settings)
    {
        AreRacesAvailable = settings.GetInt("mp_button") == 1;
        roomSizeChancesSetting = settings.GetText("mp_room_prob");
        raceDurationChancesSetting = settings.GetText("mp_game_time_prob");
        raceDurationsSetting = settings.GetText("mp_game_time");
        entryFeesSetting = settings.GetText("mp_leag_coin");
        roomWaitingSecondsSetting = settings.GetText("mp_room_wait");
        raceKindChancesSetting = settings.GetText("mp_mode_prob");
        roomHeartbeatSecondsSetting = settings.GetText("mp_master_check");
        latestGameVersion = settings.GetText("mp_version");
        lobbySideButtonChancesSetting = settings.GetText("mp_scrbtn_prob");
        InitialFreeRaceCount = settings.GetInt("mp_freetrial");
        MustMatchRaceVersion = settings.GetInt("mp_v4_matching") != 0;
    }

    /// <summary>
    /// Parses a setting such as "100~250~300". Missing numbers are replaced by their defaults. If any number is invalid, all defaults are used.
    /// </summary>
    internal static int[] ParseNumbers(string text, int[] defaults, int min = 0, int max = int.MaxValue) =>
        TryParseNumbers(text, defaults, out int[] numbers, min, max) ? numbers : defaults;

    /// <summary>Does the same as <see cref="ParseNumbers"/>, but returns false if any number is invalid.</summary>
    private static bool TryParseNumbers(string text, int[] defaults, out int[] numbers, int min = 0, int max = int.MaxValue)
    {
        numbers = [.. defaults];
        string[] parts = text.Split('~');
        for (int i = 0; i < Math.Min(parts.Length, numbers.Length); i++)
            if (!int.TryParse(parts[i], out numbers[i]) || numbers[i] < min || numbers[i] > max)
            {
                Log.Warning($"The remote setting '{text}' is ignored, because '{parts[i]}' isn't a valid number here.");
                return false;
            }
        return true;
    }
}
