/*
 * Hands out the timed and speed power objects themselves, and references to the flags, times and
 * icon list around them. A change made through these members therefore takes effect in the running
 * power-up at once. Setting a flag such as IsActiveState changes that variable alone; the start
 * time and duration keep their values.
 */
using Engine;

namespace Game;

// The state and the methods to which given members of other classes forward. Tests and tools use some of them too.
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
    /// <summary>
    /// The cast doesn't check that the number belongs to a defined PowerUpKind.
    /// </summary>
    internal void remove_SplPowerDisplayPos(int id) => RemoveIcon((PowerUpKind)id);
}

internal partial class TimedPower
{
    internal ref bool IsActiveState => ref isActive;
    internal ref float StartTimeState => ref startTime;
    internal ref float DurationSecondsState => ref durationSeconds;
}

internal partial class SpeedPower
{
    internal ref int CountState => ref count;
    internal ref float SpeedBeforeState => ref speedBefore;
}

internal sealed partial class PowerUpEffects
{
    internal ref SceneObject? _Go_Smoke => ref bombSmoke;
}
