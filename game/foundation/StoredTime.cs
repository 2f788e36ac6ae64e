using System.Numerics;

namespace Game;

/// <summary>
/// Calculates the time since a stored time. A stored time in the future is corrected, otherwise a player who has set back the clock might wait for
/// years for a new life.
/// </summary>
internal static class StoredTime
{
    /// <summary>Returns the time that has passed since the stored time, in the unit of the stored time. It is never negative.</summary>
    /// <param name="storedTime">The field that contains the stored time. It is corrected if it lies in the future.</param>
    /// <param name="currentTime">The current time, in the same unit and counted from the same moment.</param>
    /// <param name="preferenceKey">The preference that is corrected together with the field, or null.</param>
    public static T GetElapsedTime<T>(ref T storedTime, double currentTime, string? preferenceKey = null) where T : struct, INumber<T> =>
        GetElapsedTime<T, T>(ref storedTime, currentTime, preferenceKey);

    /// <summary>
    /// Returns the time that has passed since the stored time. The preference has the type TStored, which can differ from the field's type.
    /// </summary>
    public static T GetElapsedTime<T, TStored>(ref T storedTime, double currentTime, string? preferenceKey)
        where T : struct, INumber<T> where TStored : struct, INumber<TStored>
    {
        // Round the current time in the same way as the stored time. Otherwise a time that has just been stored could seem to lie in the future.
        T roundedTime = T.CreateTruncating(currentTime);
        if (storedTime > roundedTime) SetToCurrentTime<T, TStored>(ref storedTime, currentTime, preferenceKey);
        return roundedTime - storedTime;
    }

    /// <summary>Sets the field to the current time, and also the preference if a key is given.</summary>
    public static void SetToCurrentTime<T>(ref T storedTime, double currentTime, string? preferenceKey = null) where T : struct, INumber<T> =>
        SetToCurrentTime<T, T>(ref storedTime, currentTime, preferenceKey);

    public static void SetToCurrentTime<T, TStored>(ref T storedTime, double currentTime, string? preferenceKey)
        where T : struct, INumber<T> where TStored : struct, INumber<TStored>
    {
        storedTime = T.CreateTruncating(currentTime);
        if (preferenceKey is not null) SaveData.Set(preferenceKey, TStored.CreateTruncating(storedTime));
    }
}
