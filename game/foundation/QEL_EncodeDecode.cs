namespace Game;

/// <summary>Scrambles bytes in place. Who still needs the plain ones keeps a copy.</summary>
public static partial class QEL_EncodeDecode
{
    public static byte[] encrypt(byte[] b)
    {
        Scramble.Mix<byte>(b);
        return b;
    }

    public static byte[] decrypt(byte[] b)
    {
        Scramble.Unmix<byte>(b);
        return b;
    }
}
