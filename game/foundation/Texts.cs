using Engine;

namespace Game;

/// <summary>
/// The translated texts that the rules use. `ScreenTexts` contains those that only the screens show. Each property reads the text with the given key
/// from `content/Info/TranslationDATAS.xml`, in the language of the game. Until <see cref="Load"/> is called, all texts are empty.
/// </summary>
public static class Texts
{
    private static Translator? translator;

    // The texts in capital letters. Each is created only once, because some are read in every frame.
    private static Dictionary<string, string> upperCaseTextsByKey = [];

    internal static bool AreLoaded => translator is not null;

    /// <summary>Loads the texts of a language, for example "German". The panels show them from the next frame on.</summary>
    internal static void Load(string language)
    {
        translator = new(Content.LoadText("Info/TranslationDATAS") ?? "", language);
        upperCaseTextsByKey = [];
        LeagueNames =
        [
            RookieLeague, RunnerTraineeLeague, ProRunnerLeague, AgileSprinterLeague, VeteranCatcherLeague,
            ThiefBusterLeague, MasterChaserLeague, ChaseLegendLeague, WorldChampionLeague,
        ];
        Panel.Translator = Get;
    }

    /// <summary>Returns the text with the given key. If the key doesn't exist, logs an error and returns an empty text.</summary>
    internal static string Get(string key) => translator?.GetText(key) ?? "";

    /// <summary>Returns the text with the given key in capital letters.</summary>
    internal static string GetUpperCase(string key)
    {
        if (translator is null) return "";
        if (!upperCaseTextsByKey.TryGetValue(key, out string? text)) upperCaseTextsByKey[key] = text = Get(key).ToUpperInvariant();
        return text;
    }

    // ---- Currencies and players

    public static string Coins => Get("Coins");
    public static string Key => GetUpperCase("Key");
    public static string Keys => GetUpperCase("Keys");
    public static string Life => GetUpperCase("Life");
    public static string Lives => GetUpperCase("Lives");

    /// <summary>The word "You" between asterisks. It replaces the player's name in the leaderboard for races.</summary>
    public static string YouInAsterisks => Get("str_YouName");

    /// <summary>The word "You" without asterisks. It is cached, because it is shown in every frame of a run.</summary>
    public static string You
    {
        get
        {
            if (cachedYou.InAsterisks != YouInAsterisks) cachedYou = (YouInAsterisks, YouInAsterisks.Trim('*'));
            return cachedYou.WithoutAsterisks;
        }
    }

    private static (string InAsterisks, string WithoutAsterisks) cachedYou = ("", "");

    // ---- Mission goals

    public static string LearnChase => Get("LearnChase");
    public static string CatchRobber => Get("CatchRobber");
    public static string HitRobberWithBottles => Get("ThrowBottle");
    public static string HitRobberWithBowlingPins => Get("ThrowPins");
    public static string HitRobberWithFlowerPots => Get("ThrowFlowerPots");
    public static string HitRobberWithPlungers => Get("ThrowPlungers");
    public static string HitRobberWithHammers => Get("ThrowHammers");
    public static string HitRobberWithBalls => Get("KickBall");
    public static string JumpOverObstaclesTemplate => Get("JumpHurdles");
    public static string SlideUnderObstaclesTemplate => Get("SlideObstacles");
    public static string CollectObjects => Get("CollectObjects");
    public static string CollectTheseObjects => Get("CollectBelowObjects");
    public static string FindWord => Get("FindWord");
    public static string CatchRobberInSecondsTemplate => Get("CatchRobInSec");
    public static string CatchRobberInMetersTemplate => Get("CatchRobInMts");

    // ---- Why a run is lost

    public static string OutOfEnergy => Get("OutOfEnergy");
    public static string TimeUp => Get("TimeUp");
    public static string RobberEscaped => Get("DistanceExceed");

    // ---- Races

    public static string EntryFeeTemplate => Get("HundredToPlay");
    public static string QualifyingPlayerTitle => GetUpperCase("OnTrial");

    // ---- The names of the leagues

    public static string RookieLeague => Get("Rookie");
    public static string RunnerTraineeLeague => Get("RunnerTrainee");
    public static string ProRunnerLeague => Get("ProRunner");
    public static string AgileSprinterLeague => Get("AgileSprinter");
    public static string VeteranCatcherLeague => Get("VeteranCatcher");
    public static string ThiefBusterLeague => Get("ThiefBuster_MP");
    public static string MasterChaserLeague => Get("MasterChaser");
    public static string ChaseLegendLeague => Get("ChaseLegend");
    public static string WorldChampionLeague => Get("WorldChampion");

    /// <summary>The names of the leagues in races, from the lowest to the highest.</summary>
    public static string[] LeagueNames { get; private set; } = [];
}
