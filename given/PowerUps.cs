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
        internal ref bool IsActiveState => ref Private.isActive(power);
        internal ref float StartTimeState => ref Private.startTime(power);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool isActive(TimedPower owner);
        [UnsafeAccessor(Field)] public static extern ref float startTime(TimedPower owner);
    }
}
