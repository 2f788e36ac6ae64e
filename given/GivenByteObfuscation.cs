using System.Diagnostics.CodeAnalysis;

namespace Game;

public static class GivenByteObfuscation
{
    extension(ByteObfuscation)
    {
        // Reverses the caller's own array and returns it, so 1, 2, 3 becomes 3, 2, 1 there too;
        // null gives null.
        [return: NotNullIfNotNull(nameof(b))]
        public static byte[]? reverseByteArray(byte[]? b)
        {
            b?.AsSpan().Reverse();
            return b;
        }

        // ---- foundation/ByteObfuscation.cs

        public static byte[] encrypt(byte[] b) => ByteObfuscation.EncodeInPlace(b);
        public static byte[] decrypt(byte[] b) => ByteObfuscation.DecodeInPlace(b);
    }
}
