using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// The window library knows a gamepad by its numbers, down to the version, and is deaf to the same one with newer software.
/// Linux tells which buttons each has, and that tells their order.
/// </summary>
public static partial class NewerPads
{
    // With all buttons in a row, as here, A may be anywhere: but for this maker's.
    private const string AllInARow = "7fff", KnownMaker = "Vendor=045e Product=0b";

    /// <summary>From what Linux tells of its devices, a line for each such gamepad that the window library understands.</summary>
    public static string Mappings(string devices) => string.Join('\n', Pad().Matches(devices)
        .Where(static pad => pad.Groups["buttons"].Value != AllInARow || pad.Value.Contains(KnownMaker, StringComparison.Ordinal))
        .Select(static pad => pad.Result("${2}${1}0000${4}${3}0000${6}${5}0000${8}${7}0000,Gamepad,a:b0,b:b1,start:b") + PlaceOfStart(pad)
            + ",dpup:h0.1,dpright:h0.2,dpdown:h0.4,dpleft:h0.8,leftx:a0,lefty:a1"));

    // So many stand before it.
    private static int PlaceOfStart(Match pad) => BitOperations.PopCount(uint.Parse(pad.Groups["buttons"].ValueSpan, NumberStyles.HexNumber) & 0x7FF);

    [GeneratedRegex(@"Bus=(..)(..) Vendor=(..)(..) Product=(..)(..) Version=(..)(..)\n(?:.+\n)*?"
        + @"B: KEY=(?:\w+ )*(?<buttons>7cdb|7fdb|7fff)0{12}(?: \w+){4}\n(?:.+\n)*?B: ABS=3...[37bf]\n")]
    private static partial Regex Pad();
}
