using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// Creates button mappings for gamepads that the window library doesn't recognise after a firmware update. On Linux, the order of the buttons can be
/// derived from the list of buttons that the gamepad reports.
/// </summary>
public static partial class GamepadMappings
{
    // Only this manufacturer is supported if a gamepad reports all buttons, because the order of the buttons is unknown for all others.
    private const string AllButtonsMask = "7fff", KnownManufacturerIds = "Vendor=045e Product=0b";

    /// <summary>Returns one mapping per line, in the format of the window library, for the gamepads in Linux's list of input devices.</summary>
    public static string CreateMappingsForNewFirmware(string linuxInputDeviceList) =>
        string.Join('\n', GetGamepadRegex().Matches(linuxInputDeviceList)
        .Where(static pad => pad.Groups["buttons"].Value != AllButtonsMask || pad.Value.Contains(KnownManufacturerIds, StringComparison.Ordinal))
        .Select(static pad => pad.Result("${2}${1}0000${4}${3}0000${6}${5}0000${8}${7}0000,Gamepad,a:b0,b:b1,start:b") + GetStartButtonIndex(pad)
            + ",dpup:h0.1,dpright:h0.2,dpdown:h0.4,dpleft:h0.8,leftx:a0,lefty:a1"));

    // Buttons are numbered without gaps, so the index of the Start button is the number of buttons before it.
    private static int GetStartButtonIndex(Match gamepadMatch) =>
        BitOperations.PopCount(uint.Parse(gamepadMatch.Groups["buttons"].ValueSpan, NumberStyles.HexNumber) & 0x7FF);

    [GeneratedRegex(@"Bus=(..)(..) Vendor=(..)(..) Product=(..)(..) Version=(..)(..)\n(?:.+\n)*?"
        + @"B: KEY=(?:\w+ )*(?<buttons>7cdb|7fdb|7fff)0{12}(?: \w+){4}\n(?:.+\n)*?B: ABS=3...[37bf]\n")]
    private static partial Regex GetGamepadRegex();
}
