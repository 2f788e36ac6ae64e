using System.Numerics;

namespace Game;

/// <summary>
/// Calculates how long ago a stored time is. If the clock of the system was set back, a stored time can lie in the future.
/// It is then replaced by the present time, so that a waiting time starts again and doesn't last for years.
/// </summary>
internal static class StoredTime
{
    /// <summary>Returns the time from <paramref name="moment"/> to <paramref name="now"/>, in the unit of the field. It is never negative.</summary>
    /// <param name="moment">The field that holds the stored time.</param>
    /// <param name="now">The present time, counted from the same moment as the field.</param>
    /// <param name="key">The preference in which the time is stored, if it has one of its own.</param>
    public static T GetElapsed<T>(ref T moment, double now, string? key = null) where T : struct, INumber<T> => GetElapsed<T, T>(ref moment, now, key);

    /// <summary>The same for a field whose preference has another type. A preference has to be read with the type with which it was written.</summary>
    public static T GetElapsed<T, TStored>(ref T moment, double now, string? key) where T : struct, INumber<T> where TStored : struct, INumber<TStored>
    {
        // Converts the present time to the type of the field first. A float rounds such times, so a stored one could otherwise seem to lie in the future.
        T present = T.CreateTruncating(now);
        if (moment > present) Set<T, TStored>(ref moment, now, key);
        return present - moment;
    }

    public static void Set<T>(ref T moment, double now, string? key = null) where T : struct, INumber<T> => Set<T, T>(ref moment, now, key);

    public static void Set<T, TStored>(ref T moment, double now, string? key) where T : struct, INumber<T> where TStored : struct, INumber<TStored>
    {
        moment = T.CreateTruncating(now);
        if (key is not null) QEL_Preference.getInstance()._Set(key, TStored.CreateTruncating(moment));
    }
}
