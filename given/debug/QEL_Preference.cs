using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public sealed partial class QEL_Preference
{
    /// <summary>Logs a test text before encoding, after encoding and after decoding.</summary>
    public void _checkEndecode()
    {
        const string text = "Ünïcode, 1 ~ 2 @ 3: 日本 🏃";
        string encoded = EncodeString(null, text);
        Log.Info("String : " + text);
        Log.Info("encoded string : " + encoded);
        Log.Info("decoded str: " + DecodeString(null, encoded));
    }

    [UnsafeAccessor(StaticMethod)] private static extern string EncodeString([UnsafeAccessorType("Game.SaveData, Game")] object? type, string text);
    [UnsafeAccessor(StaticMethod)] private static extern string DecodeString([UnsafeAccessorType("Game.SaveData, Game")] object? type, string text);
}
