using static Game.SoundOrigin;

namespace Game;

/// <summary>Whose sound an effect is: a shout of the hero or the robber, a movement or scream of the hero, or something else.</summary>
internal enum SoundOrigin { Other, Shout, HeroMovement }

/// <summary>A sound effect. Its clip is in `content/Audio/`.</summary>
public sealed class SoundEffect
{
    private static readonly List<SoundEffect> all = []; // must be created before the effects, which add themselves

    // New effects have to be added at the end, because other programs use their indices.
    public static readonly SoundEffect
        None = new(""),
        Bomb = new("shortscream_and_smokebomb", HeroMovement),
        Coin = new("coin"),
        LevelUp = new("levelup"),
        GlassShout = new("glassbreaking", Shout),
        Slap = new("slap"),
        ButtonClick = new("buttonclick"),
        PowerUp = new("powerpick"),
        Slide = new("slide", HeroMovement),
        Jump = new("jump", HeroMovement),
        GlassFall = new("glassfalling"),
        Kick = new("kick"),
        Throw = new("throwing", HeroMovement),
        Water = new("water"),
        Forest = new("forest"),
        Wind = new("wind"),
        ScoreUp = new("scoreup"),
        CarEngine = new("car"),
        Market = new("market"),
        IceCreamTruck = new("icecreamtruck"),
        PoliceCar = new("policevehicle"),
        BarrelHit = new("shortscream_and_barrelhit", HeroMovement),
        AttackerHit = new("aihit", HeroMovement),
        WoodHit1 = new("shortscream_and_woodhit1", HeroMovement),
        WoodHit3 = new("shortscream_and_woodhit3", HeroMovement),
        Swipe = new("swipe"),
        Tumble = new("humanroll", HeroMovement),
        Footstep = new("footstep", HeroMovement),
        PitFall = new("pitfalling", HeroMovement),
        AttackerShout = new("manscreaming"),
        Countdown = new("countdown"),
        BallBounce = new("ballbounce"),
        Construction = new("construction"),
        BallMiss = new("ballmiss"),
        GateClose = new("gateclose"),
        Invulnerable = new("invinsiblestate"),
        CarHit = new("shortscream_and_carhit", HeroMovement),
        Heartbeat = new("lowenergy"),
        WheelTick = new("spin_single"),
        RankUp = new("MP_Sound_UP"),
        RankDown = new("MP_Sound_DOWN"),
        CratePush = new("cratepush"),
        BarrelPush = new("barrelpush"),
        BambooFall = new("bamboofallingslow"),
        WoodFall = new("woodfalling"),
        ShortScream = new("shortscream", HeroMovement),
        HammerShout = new("hammerhuman_sud", Shout),
        BowlingPinShout = new("bowlinghuman-sud", Shout),
        PlungerShout = new("bowlinghuman-sud", Shout),
        VaseShout = new("flowerpot_sud", Shout),
        HammerMiss = new("missedhammer_sud"),
        BowlingPinMiss = new("missedbowling_sud"),
        PlasticBallShout = new("plasticballhit_Sud", Shout),
        BallShout = new("ballhit_sud", Shout),
        LadderFall = new("metalladder_sud"),
        TyreHit = new("tyre_sud", HeroMovement),
        DividerHit = new("divider_sud", HeroMovement),
        BottleHit = new("obj_glassbreaking_sud"),
        HammerHit = new("obj_hammerhuman_sud"),
        BowlingPinHit = new("obj_bowlinghuman-sud"),
        PlungerHit = new("obj_rubberstick_sud"),
        VaseHit = new("obj_flowerpot_sud"),
        BallHit = new("obj_ballhit_sud"),
        PlasticBallHit = new("obj_plasticballhit_Sud");

    private SoundEffect(string clipName, SoundOrigin origin = Other)
    {
        (ClipName, Origin, Index) = (clipName, origin, all.Count);
        all.Add(this);
    }

    public static IReadOnlyList<SoundEffect> All => all;

    internal string ClipName { get; }
    internal SoundOrigin Origin { get; }
    internal int Index { get; }
}
