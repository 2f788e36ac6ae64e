namespace Game;

public sealed partial class QEL_Preference
{
    public void _checkEndecode() => SaveData.LogEncodingExample();
}
