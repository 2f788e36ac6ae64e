namespace Game;

public static class GivenDebugSaveData
{
    extension(SaveData data)
    {
        // ---- debug/SelfTests.cs

        public void _checkEndecode() => data.LogEncodingExample();
    }
}
