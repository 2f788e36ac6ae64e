/*
 * Reaches the magnet and shield inside PowerUps and the private state of each TimedPowerUp. A
 * caller typically takes a power-up from the first class and changes its state through the second.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenPowerUps
{
    extension(PowerUps ups)
    {
        // Returned by value, unlike the accessor's ref: callers can change the power-up's state
        // but not swap the object.
        internal TimedPowerUp Magnet => Private.magnet(ups);
        internal TimedPowerUp Shield => Private.shield(ups);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref TimedPowerUp magnet(PowerUps owner);
        [UnsafeAccessor(Field)] public static extern ref TimedPowerUp shield(PowerUps owner);
    }
}

internal static class GivenTimedPower
{
    extension(TimedPowerUp power)
    {
        // Independent of StartTimeState; setting one does not update the other.
        internal ref bool IsActiveState => ref Private.IsActive(power);
        internal ref float StartTimeState => ref Private.StartTime(power);
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<IsActive>k__BackingField")] public static extern ref bool IsActive(TimedPowerUp owner);
        [UnsafeAccessor(Field, Name = "<StartTime>k__BackingField")] public static extern ref float StartTime(TimedPowerUp owner);
    }
}
