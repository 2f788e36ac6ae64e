namespace Game;

public partial class QEL_Preference
{
    // ---- debug/SelfTests.cs

    public void _checkEndecode() => LogEncodingExample();
}
