/*
 * Gives access to the static members of SaveData through one shared object, adding no checks or
 * conversions of its own.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

/// <summary>Reads and writes the saved progress and settings.</summary>
public sealed partial class QEL_Preference
{
    public static QEL_Preference pQEL_Pref { get; } = new();
    public static QEL_Preference getInstance() => pQEL_Pref;

    public string key => SaveData.EncodingDigits;
    public void _Set<T>(string key, T value) where T : notnull => SaveData.Set(key, value);
    public T _Get<T>(string key, T defaulValue) where T : notnull => SaveData.Get(key, defaulValue);
    public bool _isKey_AlreadyPresent(string key) => SaveData.HasValue(key);
    public void _SaveAll() => SaveData.Save();
    public void _deleteAll() => SaveData.DeleteAll();
    public void _Delete_GivenKey(string key) => SaveData.Delete(key);
    /// <summary>
    /// T follows from the declared type of the argument: an int held in an object variable is
    /// passed on as object, not int.
    /// </summary>
    public int getDataType<T>(T value) => Private.GetDataTypeCode(null, value);

    private static class Private
    {
        /// <summary>
        /// Bound by name at run time, so renaming the target or its class breaks the call without a
        /// compile error.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern int GetDataTypeCode<T>([UnsafeAccessorType("Game.SaveData, Game")] object? type, T value);
    }
}
