namespace Game;

/// <summary>Obfuscates bytes in place. A caller that still needs the original bytes has to copy them first.</summary>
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
