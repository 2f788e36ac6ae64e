/*
 * Forwards a second set of names to the class's own members, adding no state or checks, so both
 * sets work on the same data.
 */
namespace Game;

public partial class SaveData
{
    // ---- foundation/SaveData.cs

    public static SaveData pQEL_Pref => instance;
    public string key => Digits;
    public static SaveData getInstance() => GetInstance();
    public void _Set<T>(string key, T value) where T : notnull => Set<T>(key, value);
    public T _Get<T>(string key, T defaulValue) where T : notnull => Get<T>(key, defaulValue);
    public bool _isKey_AlreadyPresent(string key) => HasValue(key);
    public void _SaveAll() => Save();
    public void _deleteAll() => DeleteAll();
    public void _Delete_GivenKey(string key) => Delete(key);
    /// <summary>
    /// T comes from the argument's declared type, so an int held in an object variable arrives as
    /// object.
    /// </summary>
    public int getDataType<T>(T value) => GetDataType<T>(value);
}
