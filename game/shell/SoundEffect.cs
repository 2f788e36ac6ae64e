namespace Game;

/// <summary>The sound effects. The values are indices of <see cref="Hero.EffectClips"/>.</summary>
public enum SoundEffect
{
    None, Bomb, Coin, LevelUp, GlassShout, Slap, ButtonClick, PowerUp,
    Slide, Jump, GlassFall, Kick, Throw, Water, Forest, Wind, ScoreUp,
    CarEngine, Market, IceCreamTruck, PoliceCar, BarrelHit, AttackerHit, WoodHit1,
    WoodHit3, Swipe, Tumble, Footstep, PitFall, AttackerShout, Countdown,
    BallBounce, Construction, BallMiss, GateClose, Invulnerable, CarHit, Heartbeat,
    WheelTick, RankUp, RankDown, CratePush, BarrelPush, BambooFall, WoodFall,
    ShortScream, HammerShout, BowlingPinShout, PlungerShout, VaseShout, HammerMiss,
    BowlingPinMiss, PlasticBallShout, BallShout, LadderFall, TyreHit, DividerHit, BottleHit,
    HammerHit, BowlingPinHit, PlungerHit, VaseHit, BallHit, PlasticBallHit,
}

public enum MusicTrack { Matrix, ChaseAction, HybridTension, Chase, Menu }
