namespace Game;

public partial class SaveData
{
    // ---- debug/SelfTests.cs

    public void _checkEndecode() => LogEncodingExample();
}
