using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The robber's animation after a hit: on his head, on his back, on his seat, or by a light object.</summary>
internal enum RobberHitAnimation { Light, Head, Back, Seat }

/// <summary>The colour of the number that shows how much energy a hit has cost the robber.</summary>
internal enum EnergyLossColor { Red, Cyan, Green }

/// <summary>
/// A kind of object that the hero can kick or throw at the robber: the balls, and the "bottles", which also include hammers and other objects to
/// throw. The tables in this file contain everything that distinguishes the kinds, except their size and spawn weight, which are in the object table.
/// </summary>
/// <param name="Id">The ID in the object table. The scene objects of this kind have it as their name.</param>
internal sealed record ThrowableKind(int Id)
{
    public const int BasketballId = 500, FootballId = 501, RugbyBallId = 502, PlasticBallId = 503;
    public const int BottleId = 700, YellowBottleId = 701, VioletBottleId = 702, BowlingPinId = 703, VaseId = 704, PlungerId = 705, HammerId = 706;

    /// <summary>The bottle that a passer-by throws at the hero. It isn't in the object table, because the hero can't throw it.</summary>
    public const int AttackerBottleId = 799;

    /// <summary>The balls, in the order of their IDs.</summary>
    public static readonly ThrowableKind[] Balls =
    [
        new(BasketballId)
        {
            PrefabPath = "Objects/Kick_BasketBall", Damage = 41.5f, HitAnimation = RobberHitAnimation.Head,
        },
        new(FootballId)
        {
            PrefabPath = "Objects/Kick_FootBall", Damage = 29.05f, HitAnimation = RobberHitAnimation.Back, EnergyLossColor = EnergyLossColor.Cyan,
        },
        new(RugbyBallId)
        {
            PrefabPath = "Objects/Kick_RugbyBall", Damage = 16.6f, HitAnimation = RobberHitAnimation.Seat, EnergyLossColor = EnergyLossColor.Cyan,
        },
        new(PlasticBallId)
        {
            PrefabPath = "Objects/Kick_PlasticBall", Damage = 12.45f, EnergyLossColor = EnergyLossColor.Red,
            HitSound = SoundEffect.PlasticBallHit, RobberShout = SoundEffect.PlasticBallShout,
        },
    ];

    /// <summary>The bottles and other objects to throw, in the order of their IDs.</summary>
    public static readonly ThrowableKind[] Bottles =
    [
        new(BottleId)
        {
            PrefabPath = "Objects/Throw_Bottle", BrokenPrefabPath = "Objects/Throw_BottleCrackAnim", ExtraBottlePercent = 30,
            GetGoalText = static () => Texts.HitRobberWithBottles,
            HeightOnStreet = 0.06f, TiltDegreesOnStreet = (-50, 30),
            HitAnimation = RobberHitAnimation.Head, EnergyLossColor = EnergyLossColor.Red,
            HitSound = SoundEffect.BottleHit, RobberShout = SoundEffect.GlassShout, KnockedAsideSound = SoundEffect.GlassFall,
        },
        new(YellowBottleId)
        {
            PrefabPath = "Objects/Sec_Throw_Bottle", BrokenPrefabPath = "Objects/YellowBottleCrackAnim", ExtraBottlePercent = 5,
            GetGoalText = static () => Texts.HitRobberWithBottles,
            HeightOnStreet = 0.07f, TiltDegreesOnStreet = (-50, 30),
            Damage = 30.71f, HitAnimation = RobberHitAnimation.Head, EnergyLossColor = EnergyLossColor.Cyan,
            HitSound = SoundEffect.BottleHit, RobberShout = SoundEffect.GlassShout, KnockedAsideSound = SoundEffect.GlassFall,
        },
        new(VioletBottleId)
        {
            PrefabPath = "Objects/thirdBot", BrokenPrefabPath = "Objects/VioletBottleCrackAnim", ExtraBottlePercent = 7,
            GetGoalText = static () => Texts.HitRobberWithBottles,
            HeightOnStreet = 0.07f, TiltDegreesOnStreet = (-50, 30),
            Damage = 18.26f, HitAnimation = RobberHitAnimation.Head, EnergyLossColor = EnergyLossColor.Red,
            HitSound = SoundEffect.BottleHit, RobberShout = SoundEffect.GlassShout, KnockedAsideSound = SoundEffect.GlassFall,
        },
        new(BowlingPinId)
        {
            PrefabPath = "Objects/fourthBot", BrokenPrefabPath = "Objects/BowlingPinCrackAnim", ExtraBottlePercent = 20,
            GetGoalText = static () => Texts.HitRobberWithBowlingPins,
            HeightOnStreet = 0.07f, TiltDegreesOnStreet = (-50, 30),
            Damage = 12.45f, HitAnimation = RobberHitAnimation.Back, EnergyLossColor = EnergyLossColor.Cyan,
            HitSound = SoundEffect.BowlingPinHit, HitSoundVolume = 0.9f, RobberShout = SoundEffect.BowlingPinShout,
            KnockedAsideSound = SoundEffect.BowlingPinMiss,
        },
        new(VaseId)
        {
            PrefabPath = "Objects/fifthBot", BrokenPrefabPath = "Objects/flowervaseCrackAnim", ExtraBottlePercent = 10,
            GetGoalText = static () => Texts.HitRobberWithFlowerPots,
            HeightOnStreet = 0.08f, TiltDegreesOnStreet = (-50, 30), HeadingDegreesOnStreet = 90,
            Damage = 8.3f, HitAnimation = RobberHitAnimation.Back, EnergyLossColor = EnergyLossColor.Red,
            HitSound = SoundEffect.VaseHit, RobberShout = SoundEffect.VaseShout, KnockedAsideSound = SoundEffect.GlassFall,
        },
        new(PlungerId)
        {
            PrefabPath = "Objects/sixthBot", BrokenPrefabPath = "Objects/PlungerCrackAnim", ExtraBottlePercent = 20,
            GetGoalText = static () => Texts.HitRobberWithPlungers,
            HeightOnStreet = 0.25f, TiltDegreesOnStreet = (130, 30),
            Damage = 39.84f, HitAnimation = RobberHitAnimation.Seat,
            HitSound = SoundEffect.PlungerHit, HitSoundVolume = 0.9f, RobberShout = SoundEffect.PlungerShout,
        },
        new(HammerId)
        {
            PrefabPath = "Objects/seventhBot", BrokenPrefabPath = "Objects/MalletCrackAnim", ExtraBottlePercent = 8,
            GetGoalText = static () => Texts.HitRobberWithHammers,
            HeightOnStreet = 0.25f, TiltDegreesOnStreet = (130, 30),
            Damage = 49.8f, HitAnimation = RobberHitAnimation.Seat,
            HitSound = SoundEffect.HammerHit, RobberShout = SoundEffect.HammerShout,
        },
    ];

    public static readonly ThrowableKind[] All = [.. Balls, .. Bottles];

    /// <summary>A kind with the default properties, for balls and bottles of programs that use the old names (given/).</summary>
    public static readonly ThrowableKind Unknown = new(0);

    /// <summary>Returns the kind with this ID in the object table, or null for other objects.</summary>
    public static ThrowableKind? FindById(int objectId) => Array.Find(All, kind => kind.Id == objectId);

    /// <summary>Returns the kind of a ball or bottle.</summary>
    public static ThrowableKind Of(SceneObject throwable) => FindById(ShownStreetObject.GetRecord(throwable).Id) ?? Unknown;

    public static bool IsBall(int objectId) => Array.Exists(Balls, ball => ball.Id == objectId);
    public static bool IsBottle(int objectId) => Array.Exists(Bottles, bottle => bottle.Id == objectId);

    /// <summary>The name of the scene objects of this kind.</summary>
    public string ObjectName { get; } = Id.ToString(CultureInfo.InvariantCulture);

    // ---- On the street

    public string PrefabPath { get; private init; } = "";

    /// <summary>The pieces that fall down after the object has hit the robber. Balls have none.</summary>
    public string? BrokenPrefabPath { get; private init; }

    /// <summary>How often this kind is chosen as the additional bottle of a pattern. The sum of all kinds is 100.</summary>
    public int ExtraBottlePercent { get; private init; }

    /// <summary>
    /// Returns the goal of a mission in which the hero throws objects of this kind. It is empty for balls, because they can't be thrown.
    /// </summary>
    public Func<string> GetGoalText { get; private init; } = static () => "";

    public float HeightOnStreet { get; private init; }

    /// <summary>The tilt of the object on the street: its angles about the x and z axes.</summary>
    private (float X, float Z) TiltDegreesOnStreet { get; init; }

    /// <summary>The direction of the object on the street, or null if the street determines it.</summary>
    private float? HeadingDegreesOnStreet { get; init; }

    /// <summary>Returns the angles of the object on a street.</summary>
    /// <param name="streetHeadingDegrees">The direction of the street.</param>
    public Vector3 GetAnglesOnStreet(float streetHeadingDegrees) =>
        new(TiltDegreesOnStreet.X, HeadingDegreesOnStreet ?? streetHeadingDegrees, TiltDegreesOnStreet.Z);

    /// <summary>The sound when the hero runs into the object and knocks it aside.</summary>
    public SoundEffect KnockedAsideSound { get; private init; } = SoundEffect.HammerMiss;

    // ---- When it hits the robber

    /// <summary>The energy that a hit costs the robber, compared with the 30 of an ordinary bottle.</summary>
    public float Damage { get; private init; } = 30;

    public RobberHitAnimation HitAnimation { get; private init; }
    public EnergyLossColor EnergyLossColor { get; private init; } = EnergyLossColor.Green;
    public SoundEffect HitSound { get; private init; } = SoundEffect.BallHit;
    public float HitSoundVolume { get; private init; } = 1;

    /// <summary>The robber's shout after the hit.</summary>
    public SoundEffect RobberShout { get; private init; } = SoundEffect.BallShout;
}
