namespace Game;

public abstract partial class LevelStore
{
    public int getTotalRowsCount() => FindRows("").Count;

    // ---- levels/LevelStore.cs

    public string dbName => FileName;
    public void insertTableInfo(int _leveID, int _type, byte[] _byteData) => Insert(_leveID, _type, _byteData);
    public void updateTableInfo(int _leveID, int _type, byte[] _byteData) => Update(_leveID, _type, _byteData);
    public bool isAlreadyPresent(int _leveID, int _type) => Contains(_leveID, _type);
    public byte[]? getTableData(int _leveID, int _type) => FindData(_leveID, _type);
    public void dropTable() => DropTable();
}
