using System.Numerics;

namespace Game;

/// <summary>
/// Calculates how much time has passed since a stored time. If the player has set back the clock of the computer, a stored time can lie in
/// the future. It is then replaced by the current time. Otherwise the player might have to wait for years, for example for a new life.
/// </summary>
internal static class StoredTime
{
    /// <summary>Returns the time that has passed since the stored time, in the unit of the stored time. It is never negative.</summary>
    /// <param name="storedTime">The field that contains the stored time. It is corrected if it lies in the future.</param>
    /// <param name="currentTime">The current time, in the same unit and counted from the same moment.</param>
    /// <param name="preferenceKey">The preference that is corrected together with the field, or null.</param>
    public static T GetElapsedTime<T>(ref T storedTime, double currentTime, string? preferenceKey = null) where T : struct, INumber<T> =>
        GetElapsedTime<T, T>(ref storedTime, currentTime, preferenceKey);

    /// <summary>Returns the time that has passed since the stored time. Here the preference can have another type than the field.</summary>
    public static T GetElapsedTime<T, TStored>(ref T storedTime, double currentTime, string? preferenceKey)
        where T : struct, INumber<T> where TStored : struct, INumber<TStored>
    {
        // Both times must have the same type, because a float is rounded. Otherwise a time that was stored just now could seem to lie in the future.
        T roundedTime = T.CreateTruncating(currentTime);
        if (storedTime > roundedTime) SetToCurrentTime<T, TStored>(ref storedTime, currentTime, preferenceKey);
        return roundedTime - storedTime;
    }

    /// <summary>Sets the field to the current time, and also the preference, if a key is given.</summary>
    public static void SetToCurrentTime<T>(ref T storedTime, double currentTime, string? preferenceKey = null) where T : struct, INumber<T> =>
        SetToCurrentTime<T, T>(ref storedTime, currentTime, preferenceKey);

    public static void SetToCurrentTime<T, TStored>(ref T storedTime, double currentTime, string? preferenceKey)
        where T : struct, INumber<T> where TStored : struct, INumber<TStored>
    {
        storedTime = T.CreateTruncating(currentTime);
        if (preferenceKey is not null) QEL_Preference.getInstance()._Set(preferenceKey, TStored.CreateTruncating(storedTime));
    }
}
