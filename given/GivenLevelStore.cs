/*
 * Gives the level stores a second set of member names that hold no state of their own: calls go on
 * to the store, and its non-public members are reached through the accessors in Private.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenLevelStore
{
    extension(LevelStore store)
    {
        // FindRows builds the list of rows before Count is read, so the cost grows with the number
        // of rows found.
        public int getTotalRowsCount() => Private.FindRows(store, "").Count;

        // ---- levels/LevelStore.cs

        public string dbName => Private.fileName(store);
        // The cast to StoredDataType is not range-checked, so a number without an enum member
        // still reaches the store.
        public void insertTableInfo(int _leveID, int _type, byte[] _byteData) => store.InsertRow(_leveID, (StoredDataType)_type, _byteData);
        public void updateTableInfo(int _leveID, int _type, byte[] _byteData) => store.UpdateRow(_leveID, (StoredDataType)_type, _byteData);
        // The values must stay in the order level, type to match SqlLevelAndTypeCondition.
        public bool isAlreadyPresent(int _leveID, int _type) =>
            Private.FindRows(store, LevelStore.SqlLevelAndTypeCondition, _leveID, _type).Count > 0;
        public byte[]? getTableData(int _leveID, int _type) => store.FindData(_leveID, (StoredDataType)_type);
        public void dropTable() => store.DropTable();
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref string fileName(LevelStore owner);
        [UnsafeAccessor(Method)] public static extern List<SQL_ByteArrayTab> FindRows(LevelStore owner, string sqlCondition, params object[] values);
    }
}

public static class GivenMapLevelStore
{
    extension(MapLevelStore store)
    {
        public Database sqlliteConn => store.Database;
    }
}

public static class GivenDailyLevelStore
{
    extension(DailyLevelStore store)
    {
        public Database pSql => store.Database;
    }
}
