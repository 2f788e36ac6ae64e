/*
 * Forwards a second set of names to the preference store, so both sets work on the same values.
 * The property pQEL_Pref returns the instance field as it stands, while getInstance goes through
 * GetInstance.
 */
namespace Game;

public partial class QEL_Preference
{
    // ---- foundation/QEL_Preference.cs

    public static QEL_Preference pQEL_Pref => instance;
    public string key => Digits;
    public static QEL_Preference getInstance() => GetInstance();
    public void _Set<T>(string key, T value) where T : notnull => Set<T>(key, value);
    public T _Get<T>(string key, T defaulValue) where T : notnull => Get<T>(key, defaulValue);
    public bool _isKey_AlreadyPresent(string key) => HasValue(key);
    public void _SaveAll() => Save();
    public void _deleteAll() => DeleteAll();
    public void _Delete_GivenKey(string key) => Delete(key);
    public int getDataType<T>(T value) => GetDataType<T>(value);
}
