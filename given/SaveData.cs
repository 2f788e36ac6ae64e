/*
 * Offers SaveData under a second set of names. Values are read, written, deleted and saved by the
 * public methods of SaveData; only the stored instance and the type lookup need the private
 * accessors.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenSaveData
{
    extension(SaveData data)
    {
        // ---- foundation/SaveData.cs

        public static SaveData pQEL_Pref => Private.instance();
        public string key => SaveData.Digits;
        // Goes through GetInstance, whereas pQEL_Pref reads the static field as it is at that
        // moment.
        public static SaveData getInstance() => SaveData.GetInstance();
        public void _Set<T>(string key, T value) where T : notnull => data.Set<T>(key, value);
        public T _Get<T>(string key, T defaulValue) where T : notnull => data.Get<T>(key, defaulValue);
        public bool _isKey_AlreadyPresent(string key) => data.HasValue(key);
        public void _SaveAll() => data.Save();
        public void _deleteAll() => data.DeleteAll();
        public void _Delete_GivenKey(string key) => data.Delete(key);
        public int getDataType<T>(T value) => Private.GetDataType(data, value);
    }

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern int GetDataType<T>(SaveData owner, T value);
        /// <summary>
        /// The parameter only tells the runtime which type holds the static field. Its value is not
        /// used, hence the null default.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref SaveData instance(SaveData? type = null);
    }
}
