using Engine;

namespace Game;

public abstract partial class LevelStore
{
    public int getTotalRowsCount() => FindRows("").Count;

    // ---- levels/LevelStore.cs

    public string dbName => fileName;
    public void insertTableInfo(int _leveID, int _type, byte[] _byteData) => Insert(_leveID, (StoredDataType)_type, _byteData);
    public void updateTableInfo(int _leveID, int _type, byte[] _byteData) => Update(_leveID, (StoredDataType)_type, _byteData);
    public bool isAlreadyPresent(int _leveID, int _type) => FindRows(SqlLevelAndTypeCondition, _leveID, _type).Count > 0;
    public byte[]? getTableData(int _leveID, int _type) => FindData(_leveID, (StoredDataType)_type);
    public void dropTable() => DropTable();
}

public partial class MapLevelStore
{
    public Database sqlliteConn => Database;
}

public partial class DailyLevelStore
{
    public Database pSql => Database;
}
