namespace Game;

/// <summary>The power-ups, with their numbers in the object table.</summary>
public enum PowerUpKind
{
    Magnet = 900, SmallHealth, HealthKit, DoubleCoins, TripleCoins, Bomb, Trap, Shield, SpeedUp, SlowDown,
}
