namespace Game;

/// <summary>The sound effects. The values are indices of the list of clips in <see cref="Sounds"/>.</summary>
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

/// <summary>The background music. The values are indices of the list of tracks in <see cref="MusicPlayer"/>.</summary>
public enum MusicTrack { Matrix, ChaseAction, HybridTension, Chase, Menu }
