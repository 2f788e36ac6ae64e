using System.Numerics;

namespace Game;

/// <summary>
/// Calculates how much time has passed since a stored time. If the player has set back the clock of the computer, a stored time can lie in
/// the future. It is then replaced by the current time. Otherwise the player might have to wait for years, for example for a new life.
/// </summary>
internal static class StoredTime
{
    /// <summary>Returns the time that has passed since the stored time, in the unit of the stored time. It is never negative.</summary>
    /// <param name="moment">The field that contains the stored time. It is corrected if it lies in the future.</param>
    /// <param name="now">The current time, in the same unit and counted from the same moment.</param>
    /// <param name="key">The preference that is corrected together with the field, or null.</param>
    public static T GetElapsed<T>(ref T moment, double now, string? key = null) where T : struct, INumber<T> => GetElapsed<T, T>(ref moment, now, key);

    /// <summary>The same for a preference whose type differs from that of the field.</summary>
    public static T GetElapsed<T, TStored>(ref T moment, double now, string? key) where T : struct, INumber<T> where TStored : struct, INumber<TStored>
    {
        // Both times must have the same type, because a float is rounded. Otherwise a time that was stored just now could seem to lie in the future.
        T present = T.CreateTruncating(now);
        if (moment > present) Set<T, TStored>(ref moment, now, key);
        return present - moment;
    }

    /// <summary>Sets the field to the current time, and also the preference, if a key is given.</summary>
    public static void Set<T>(ref T moment, double now, string? key = null) where T : struct, INumber<T> => Set<T, T>(ref moment, now, key);

    public static void Set<T, TStored>(ref T moment, double now, string? key) where T : struct, INumber<T> where TStored : struct, INumber<TStored>
    {
        moment = T.CreateTruncating(now);
        if (key is not null) QEL_Preference.getInstance()._Set(key, TStored.CreateTruncating(moment));
    }
}
