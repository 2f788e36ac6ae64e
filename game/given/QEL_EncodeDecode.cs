/*
 * Forwards encrypt and decrypt to Encode and Decode, and reverses byte arrays.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game;

public static partial class QEL_EncodeDecode
{
    [return: NotNullIfNotNull(nameof(b))]
    public static byte[]? reverseByteArray(byte[]? b)
    {
        // Changes the caller's own array; null passes through.
        b?.AsSpan().Reverse();
        return b;
    }

    // ---- foundation/QEL_EncodeDecode.cs

    public static byte[] encrypt(byte[] b) => Encode(b);
    public static byte[] decrypt(byte[] b) => Decode(b);
}
