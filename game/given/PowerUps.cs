namespace Game;

// Gives the given members of other classes, the tests and the tools access to the state of the power-ups.
internal sealed partial class PowerUps
{
    internal TimedPower Magnet => magnet;
    internal TimedPower DoubleCoins => doubleCoins;
    internal TimedPower TripleCoins => tripleCoins;
    internal TimedPower Shield => shield;
    internal SpeedPower SpeedUp => speedUp;
    internal SpeedPower SlowDown => slowDown;

    internal ref bool bSplPowersActivated => ref isAnyActive;
    internal ref float fSpd_BeforeAll => ref speedBeforePowerUps;
    internal ref List<ActivePowerUp> pQelDispProp => ref icons;
    internal void remove_SplPowerDisplayPos(int id) => RemoveIcon((PowerUpKind)id);
}
