/*
 * Gives access to the private device id of PlayerIdentity by reference.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenPlayerIdentity
{
    extension(PlayerIdentity identity)
    {
        internal ref string? strDeviceID
        {
            get
            {
                // Calculates a missing id only once the game is loaded; before that, the result
                // can be null. The null argument just selects the type whose static method is
                // called.
                if (PelloranGame.IsLoaded) Private.deviceId(identity) ??= Private.CalculateDeviceId(null);
                return ref Private.deviceId(identity);
            }
        }
    }

    private static class Private
    {
        [UnsafeAccessor(StaticMethod)] public static extern string CalculateDeviceId(PlayerIdentity? type);
        [UnsafeAccessor(Field)] public static extern ref string? deviceId(PlayerIdentity owner);
    }
}
