using static Game.SoundOrigin;

namespace Game;

/// <summary>
/// Who makes a sound. This decides its pitch, because women have higher voices. A shout can come from the hero or from the robber.
/// </summary>
internal enum SoundOrigin { Other, Shout, HeroOnly }

/// <summary>A sound effect. Its clip is in `content/Audio/`.</summary>
public sealed class SoundEffect
{
    private static readonly List<SoundEffect> all = []; // must be created before the effects, which add themselves

    // New effects have to be added at the end, because programs that use the old names (given/) know their indices.
    public static readonly SoundEffect
        None = new(""),
        Bomb = new("shortscream_and_smokebomb", HeroOnly),
        Coin = new("coin"),
        LevelUp = new("levelup"),
        GlassShout = new("glassbreaking", Shout),
        Slap = new("slap"),
        ButtonClick = new("buttonclick"),
        PowerUp = new("powerpick"),
        Slide = new("slide", HeroOnly),
        Jump = new("jump", HeroOnly),
        GlassFall = new("glassfalling"),
        Kick = new("kick"),
        Throw = new("throwing", HeroOnly),
        Water = new("water"),
        Forest = new("forest"),
        Wind = new("wind"),
        ScoreUp = new("scoreup"),
        CarEngine = new("car"),
        Market = new("market"),
        IceCreamTruck = new("icecreamtruck"),
        PoliceCar = new("policevehicle"),
        BarrelHit = new("shortscream_and_barrelhit", HeroOnly),
        AttackerHit = new("aihit", HeroOnly),
        WoodHit1 = new("shortscream_and_woodhit1", HeroOnly),
        WoodHit3 = new("shortscream_and_woodhit3", HeroOnly),
        Swipe = new("swipe"),
        Tumble = new("humanroll", HeroOnly),
        Footstep = new("footstep", HeroOnly),
        PitFall = new("pitfalling", HeroOnly),
        AttackerShout = new("manscreaming"),
        Countdown = new("countdown"),
        BallBounce = new("ballbounce"),
        Construction = new("construction"),
        BallMiss = new("ballmiss"),
        GateClose = new("gateclose"),
        Invulnerable = new("invinsiblestate"),
        CarHit = new("shortscream_and_carhit", HeroOnly),
        Heartbeat = new("lowenergy"),
        WheelTick = new("spin_single"),
        RankUp = new("MP_Sound_UP"),
        RankDown = new("MP_Sound_DOWN"),
        CratePush = new("cratepush"),
        BarrelPush = new("barrelpush"),
        BambooFall = new("bamboofallingslow"),
        WoodFall = new("woodfalling"),
        ShortScream = new("shortscream", HeroOnly),
        HammerShout = new("hammerhuman_sud", Shout),
        BowlingPinShout = new("bowlinghuman-sud", Shout),
        PlungerShout = new("bowlinghuman-sud", Shout),
        VaseShout = new("flowerpot_sud", Shout),
        HammerMiss = new("missedhammer_sud"),
        BowlingPinMiss = new("missedbowling_sud"),
        PlasticBallShout = new("plasticballhit_Sud", Shout),
        BallShout = new("ballhit_sud", Shout),
        LadderFall = new("metalladder_sud"),
        TyreHit = new("tyre_sud", HeroOnly),
        DividerHit = new("divider_sud", HeroOnly),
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
