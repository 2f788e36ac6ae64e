namespace Game;

/// <summary>Obfuscates bytes in place. A caller that still needs the original bytes must copy them first.</summary>
public static partial class QEL_EncodeDecode
{
    internal static byte[] Encode(byte[] b)
    {
        Obfuscation.Encode<byte>(b);
        return b;
    }

    internal static byte[] Decode(byte[] b)
    {
        Obfuscation.Decode<byte>(b);
        return b;
    }
}
