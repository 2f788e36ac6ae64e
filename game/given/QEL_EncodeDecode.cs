using System.Diagnostics.CodeAnalysis;

namespace Game;

public static partial class QEL_EncodeDecode
{
    [return: NotNullIfNotNull(nameof(b))]
    public static byte[]? reverseByteArray(byte[]? b)
    {
        b?.AsSpan().Reverse();
        return b;
    }
}
