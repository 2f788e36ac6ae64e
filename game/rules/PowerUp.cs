using static Game.MissionType;

namespace Game;

/// <summary>
/// The power-ups, with their numbers in the object table. New ones have to be added at the end, because the object table has the same order.
/// </summary>
public enum PowerUpKind
{
    Magnet = 900, SmallHealth, HealthKit, DoubleCoins, TripleCoins, Bomb, Trap, Shield, SpeedUp, SlowDown,
}

/// <summary>How a power-up moves while it is on the street.</summary>
internal enum PowerUpMotion { Bouncing, Rotating, None }

/// <summary>
/// A power-up: its model and icon, the runs in which it appears, and how long it works. Its size and spawn weight are in the object table, and its
/// effect is in <see cref="PowerUpEffects"/>.
/// </summary>
internal sealed record PowerUp(PowerUpKind Kind, string PrefabPath)
{
    public const float SpeedChangeSeconds = 10;

    /// <summary>All power-ups, in the order of <see cref="PowerUpKind"/>.</summary>
    public static readonly PowerUp[] All =
    [
        new(PowerUpKind.Magnet, "Objects/spl_MagnetYellow")
        {
            IconName = "magnet", Motion = PowerUpMotion.Rotating, GetDurationSeconds = static upgrades => upgrades.MagnetSeconds,
        },
        new(PowerUpKind.SmallHealth, "Objects/spl_MedPlus")
        {
            IconName = "MedPlus", Motion = PowerUpMotion.Rotating, IsRandomInChases = true, MissionTypes = [Word, BringBack],
        },
        new(PowerUpKind.HealthKit, "Objects/spl_MedKit") { IconName = "MedKit", IsRandomInChases = true },
        new(PowerUpKind.DoubleCoins, "Objects/coin")
        {
            IconName = "coin_2x_Store", BigCoinPictureName = "Coin2X_Multiplier", GetDurationSeconds = static upgrades => upgrades.DoubleCoinsSeconds,
        },
        new(PowerUpKind.TripleCoins, "Objects/coin")
        {
            IconName = "coin_3x_Store", BigCoinPictureName = "Coin3X_Multiplier", GetDurationSeconds = static upgrades => upgrades.TripleCoinsSeconds,
        },
        new(PowerUpKind.Bomb, "Objects/spl_Bomb")
        {
            IsHarmful = true, MakesHeroFall = true, IsRandomInChases = true, MissionTypes = [Collection, MultipleCollection, Word, BringBack],
        },
        new(PowerUpKind.Trap, "Objects/spl_Trap")
        {
            Motion = PowerUpMotion.None, IsHarmful = true, MakesHeroFall = true, IsRandomInChases = true, MissionTypes = [Collection, MultipleCollection],
        },
        new(PowerUpKind.Shield, "Objects/spl_Auto")
        {
            IconName = "invisible", MissionTypes = [Collection, MultipleCollection], GetDurationSeconds = static upgrades => upgrades.ShieldSeconds,
        },
        new(PowerUpKind.SpeedUp, "Objects/spl_SpdInc")
        {
            IconName = "SpeedInc", IsHarmful = true, MissionTypes = [Collection, MultipleCollection, Word, BringBack],
            GetDurationSeconds = static _ => SpeedChangeSeconds, AddsUpTime = true,
        },
        new(PowerUpKind.SlowDown, "Objects/spl_SpdDec")
        {
            IconName = "SpeedDec", IsHarmful = true, IsRandomInChases = true, MissionTypes = [Word, BringBack],
            GetDurationSeconds = static _ => SpeedChangeSeconds, AddsUpTime = true,
        },
    ];

    public static PowerUp Get(PowerUpKind kind) => All[kind - PowerUpKind.Magnet];

    /// <summary>Returns the power-up with this ID in the object table, or null for other objects.</summary>
    public static PowerUp? FindById(int objectId) => Array.Find(All, powerUp => (int)powerUp.Kind == objectId);

    // ---- Its look

    /// <summary>The picture for the display. Power-ups that make the hero fall have none.</summary>
    public string? IconName { get; private init; }

    /// <summary>The picture on the power-up, if it is a big coin.</summary>
    public string? BigCoinPictureName { get; private init; }

    public PowerUpMotion Motion { get; private init; } = PowerUpMotion.Bouncing;

    // ---- Where it appears. The game places no power-ups in races.

    /// <summary>
    /// Whether the power-up makes the run harder. Each robber and each mission has one factor for the weights of these power-ups, and one for the
    /// weights of all others.
    /// </summary>
    public bool IsHarmful { get; private init; }

    /// <summary>
    /// Whether the power-up appears at random in chases. The magnet, the shield and more valuable coins appear there at intervals instead
    /// (<see cref="PowerUpPlacer"/>).
    /// </summary>
    public bool IsRandomInChases { get; private init; }

    /// <summary>The missions in which the power-up appears, apart from catching missions and challenges, which only have bombs and health items.</summary>
    public MissionType[] MissionTypes { get; private init; } = [];

    /// <summary>Whether the power-up may be chosen at random in a run. Lessons without a mission type allow all power-ups.</summary>
    public bool IsAllowedIn(in RunKind runKind) =>
        runKind.IsChase ? IsRandomInChases : runKind.MissionType == None || MissionTypes.Contains(runKind.MissionType);

    // ---- Its effect

    /// <summary>Whether the hero falls and loses the run when he touches the power-up.</summary>
    public bool MakesHeroFall { get; private init; }

    /// <summary>Returns how long the power-up works outside of races. It is 0 if it works at once.</summary>
    public Func<OwnedUpgrades, float> GetDurationSeconds { get; private init; } = static _ => 0;

    /// <summary>Whether another power-up of this kind prolongs the effect. Otherwise the time begins again.</summary>
    public bool AddsUpTime { get; private init; }
}
