using Engine;

namespace Game;

/// <summary>Settings of the races that the server can change. Some are lists of numbers, such as "50~30~20".</summary>
internal sealed class RaceSettings
{
    private const string DefaultRaceKindChances = "17~22~8~7~5~7~21~13";

    private string entryFees = "100~250~300~300~400~400~500~500~500", roomSizeChances = "50~30~20";
    private string raceKindChances = DefaultRaceKindChances;
    private string raceDurationChances = "35~50~15", raceDurations = "90~120~180", coinRaceDurations = "60~90~120";
    private string roomWaitingSeconds = "25~20", roomHeartbeatSeconds = "1~2", lobbySideButtonChances = "20~30~50";
    private string latestGameVersion = GameVersion.InstalledText, installedGameVersion = GameVersion.InstalledText;

    // The last valid percentages. They stay in use if the server sends invalid percentages. All are 0 before the first use.
    private int[] validRaceKindChances = new int[10];

    /// <summary>Whether the player can open the races. The server closes them during maintenance.</summary>
    public bool AreRacesAvailable { get; private set; } = true;

    /// <summary>Whether the player only meets players whose game has the same version of the races.</summary>
    public bool MustMatchVersion { get; private set; } = true;

    /// <summary>How many races a new player can join without an entry fee.</summary>
    public int InitialFreeRaceCount { get; private set; } = 3;

    /// <summary>Whether the server recommends a newer version of the game.</summary>
    public bool HasNewerVersion => GameVersion.IsNewer(latestGameVersion, installedGameVersion);

    /// <summary>Returns the probability of each kind of race, in percent.</summary>
    public int[] GetRaceKindChances()
    {
        if (TryParseNumbers(raceKindChances, validRaceKindChances, out int[] percentages)) validRaceKindChances = percentages;
        else if (Array.TrueForAll(validRaceKindChances, static percentage => percentage == 0))
            validRaceKindChances = ParseNumbers(DefaultRaceKindChances, validRaceKindChances);
        return validRaceKindChances;
    }

    /// <summary>The probabilities of a short, a normal and a long race, in percent.</summary>
    public int[] RaceDurationChances => ParseNumbers(raceDurationChances, [35, 50, 15]);

    public RoomTimeSettings RoomTimeSettings
    {
        get
        {
            int[] heartbeats = ParseNumbers(roomHeartbeatSeconds, [1, 2]), waits = ParseNumbers(roomWaitingSeconds, [25, 20]);
            return new(heartbeats[0], heartbeats[1], waits[0], waits[1]);
        }
    }

    /// <summary>The probabilities of the buttons beside the Play button in the lobby, in percent.</summary>
    public int[] LobbySideButtonChances => ParseNumbers(lobbySideButtonChances, [20, 30, 50]);

    /// <summary>Returns the duration in seconds of a short, a normal and a long race. Coin races are shorter.</summary>
    public int[] GetRaceDurations(bool isCoinRace) => isCoinRace
        ? ParseNumbers(coinRaceDurations, [60, 90, 120], 1, RoomPropertyReader.MaxRaceDurationSeconds)
        : ParseNumbers(raceDurations, [90, 120, 180], 1, RoomPropertyReader.MaxRaceDurationSeconds);

    public int[] GetEntryFees(int[] defaultFees) => ParseNumbers(entryFees, defaultFees);

    public int[] GetRoomSizeChances(int[] defaultChances) => ParseNumbers(roomSizeChances, defaultChances);

    /// <summary>Applies the values that the server has sent.</summary>
    public void ApplyRemoteValues(RemoteSettings settings)
    {
        AreRacesAvailable = settings.GetInt("mp_button") == 1;
        roomSizeChances = settings.GetText("mp_room_prob");
        raceDurationChances = settings.GetText("mp_game_time_prob");
        raceDurations = settings.GetText("mp_game_time");
        entryFees = settings.GetText("mp_leag_coin");
        roomWaitingSeconds = settings.GetText("mp_room_wait");
        raceKindChances = settings.GetText("mp_mode_prob");
        roomHeartbeatSeconds = settings.GetText("mp_master_check");
        latestGameVersion = settings.GetText("mp_version");
        lobbySideButtonChances = settings.GetText("mp_scrbtn_prob");
        InitialFreeRaceCount = settings.GetInt("mp_freetrial");
        MustMatchVersion = settings.GetInt("mp_v4_matching") != 0;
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
