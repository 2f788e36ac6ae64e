namespace Game;

/// <summary>Obfuscates bytes in place. A caller that still needs the original bytes must copy them first.</summary>
public static class ByteObfuscation
{
    internal static byte[] EncodeInPlace(byte[] bytes)
    {
        Obfuscation.Encode<byte>(bytes);
        return bytes;
    }

    internal static byte[] DecodeInPlace(byte[] bytes)
    {
        Obfuscation.Decode<byte>(bytes);
        return bytes;
    }
}
