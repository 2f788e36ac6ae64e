using System.Numerics;

namespace Game;

/// <summary>
/// How long ago something was that the player's files remember. Calendars are set back and forth: a moment that still
/// lies ahead becomes now, so whatever counts from it begins its wait again instead of standing still for years.
/// </summary>
internal static class StoredMoment
{
    /// <summary>The time from <paramref name="moment"/> to <paramref name="now"/>, both in the units of the field; never below 0.</summary>
    /// <param name="moment">The field that holds it.</param>
    /// <param name="now">On the field's own time base.</param>
    /// <param name="key">Where it is stored, if it has a place of its own.</param>
    public static T Ago<T>(ref T moment, double now, string? key = null) where T : struct, INumber<T> => Ago<T, T>(ref moment, now, key);

    /// <summary>The same for a moment that is stored in another type than its field's: it has to be read as it was written.</summary>
    public static T Ago<T, TStored>(ref T moment, double now, string? key) where T : struct, INumber<T> where TStored : struct, INumber<TStored>
    {
        // In the field's own type: a rounded moment may lie half a minute ahead, and so does now then.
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
