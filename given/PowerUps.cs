using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenPowerUps
{
    extension(PowerUps ups)
    {
        internal TimedPower Magnet => Private.magnet(ups);
        internal TimedPower Shield => Private.shield(ups);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref TimedPower magnet(PowerUps owner);
        [UnsafeAccessor(Field)] public static extern ref TimedPower shield(PowerUps owner);
    }
}

internal static class GivenTimedPower
{
    extension(TimedPower power)
    {
        internal ref bool IsActiveState => ref Private.IsActive(power);
        internal ref float StartTimeState => ref Private.StartTime(power);
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<IsActive>k__BackingField")] public static extern ref bool IsActive(TimedPower owner);
        [UnsafeAccessor(Field, Name = "<StartTime>k__BackingField")] public static extern ref float StartTime(TimedPower owner);
    }
}
