namespace Game;

/// <summary>The special powers (power-ups), by the numbers that they have in the table of objects.</summary>
public enum SplPowerId
{
    Magnet = 900, SmallHealth, HealthKit, DoubleCoins, TripleCoins, Bomb, Trap, Shield, SpeedUp, SpeedDown,
}
