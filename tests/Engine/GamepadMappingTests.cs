/*
 * Builds a text that describes two input devices, passes it to
 * GamepadMappings.CreateMappingsForNewFirmware and compares the id and start button of the mapping
 * it returns.
 */
using Engine;

namespace Tests.Engine;

public sealed class GamepadMappingTests
{
    /// <summary>
    /// The id holds bus, vendor, product and version, each with its two bytes swapped and padded
    /// with zeros: 045e becomes 5e040000.
    /// </summary>
    [Theory]
    [InlineData("0003", "045e", "0b12", "0517", "7cdb000000000000 0 8000000000 0 0", "3003f", "030000005e040000120b000017050000 start:b7")]
    [InlineData("0005", "045e", "0b13", "0523", "7fff000000000000 0 100040000000 0 0", "30627", "050000005e040000130b000023050000 start:b11")]
    [InlineData("0005", "054c", "0df2", "8100", "7fdb000000000000 0 0 0 0", "3003f", "050000004c050000f20d000000810000 start:b9")]
    [InlineData("0005", "2dc8", "6101", "0100", "7fff000000000000 0 0 0 0", "30627", "")]                  // it isn't known which number its A button has
    [InlineData("0011", "0001", "0001", "ab83", "402000007 ff803078f800d001 feffffdfffcfffff fffffffffffffffe", null, "")]
    public void Gamepad_with_a_newer_software_version_gets_a_mapping(
        string bus, string vendor, string product, string version, string keys, string? axes, string expectedMapping)
    {
        string otherDeviceText = "I: Bus=0019 Vendor=0000 Product=0001 Version=0000\nN: Name=\"Power Button\"\nB: EV=3\nB: KEY=8000 10000000000000 0\n\n";
        // Without axes the whole ABS line is left out. The blank line at the end closes the
        // device's block.
        string gamepadText = $"I: Bus={bus} Vendor={vendor} Product={product} Version={version}\nN: Name=\"Pad\"\nB: EV=20000b\nB: KEY={keys}\n{(axes is null ? "" : $"B: ABS={axes}\n")}B: FF=107030000 0\n\n";

        string[] mappingFields = GamepadMappings.CreateMappingsForNewFirmware(otherDeviceText + gamepadText).Split(',');

        // A mapping must have its A and B buttons as b0 and b1, followed by the start button.
        // Otherwise the first field is compared, which exists even if the text has no commas.
        Assert.Equal(expectedMapping, mappingFields is [var gamepadId, _, "a:b0", "b:b1", var startButton, ..] ? $"{gamepadId} {startButton}"
            : mappingFields[0]);
    }
}
