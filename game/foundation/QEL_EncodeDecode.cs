namespace Game;

/// <summary>Obfuscates bytes in place. A caller that still needs the original bytes must copy them first.</summary>
public static partial class QEL_EncodeDecode
{
    public static byte[] encrypt(byte[] b)
    {
        Obfuscation.Encode<byte>(b);
        return b;
    }

    public static byte[] decrypt(byte[] b)
    {
        Obfuscation.Decode<byte>(b);
        return b;
    }
}
