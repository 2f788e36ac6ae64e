using Engine;

namespace Tests.Engine;

public sealed class GamepadStickTests
{
    // Positions of the stick in tenths, right and down, one per frame. The
    // result has a letter per frame: l, r, u or d for a key press, "-" for none.
    [Theory]
    [InlineData("3,0 7,1 10,0 10,1 5,0 2,0 0,0", "-r-----")]
    [InlineData("7,0 5,0 7,0 3,0 7,0", "r---r")]                  // small movements don't count
    [InlineData("-10,0 -8,-7 -7,-8 -5,-9 0,-10 0,0", "l--u--")]    // from one side to the next without passing the centre
    [InlineData("7,7 7,8 8,7 0,9 -9,0", "d---l")]
    public void Stick_counts_as_one_key_press_per_direction(string stickPositions, string expectedKeys)
    {
        var stick = new GamepadStick();
        Assert.Equal(expectedKeys, string.Concat(stickPositions.Split(' ').Select(position =>
            position.Split(',') is [var x, var y] && stick.TryPressArrowKey(int.Parse(x) / 10f, int.Parse(y) / 10f)
                ? char.ToLowerInvariant($"{stick.PressedArrowKey}"[0]) : '-')));
    }

    // The held arrow key, one letter per tenth of a second. Small letters stand for a run, in which keys don't repeat.
    [Theory]
    [InlineData("RRRRRRR--", "----+++--")]
    [InlineData("RRRDDDDDD", "-------++")]  // each key has its own delay
    [InlineData("rrrRRRRRRR-RRRRRR", "---------------++")]  // the key of the last turn is still held when the run ends
    public void Held_arrow_key_repeats_after_a_delay(string heldKeys, string expectedPresses)
    {
        var keyRepeat = new KeyRepeat();
        Assert.Equal(expectedPresses, string.Concat(heldKeys.Select((key, i) =>
            keyRepeat.ShouldRepeat(char.ToUpperInvariant(key) switch { 'R' => Key.Right, 'D' => Key.Down, _ => null }, canRepeat: !char.IsLower(key),
                i / 10.0) ? '+' : '-')));
    }

    // Number of the gamepad, direction, and time in hundredths of a second.
    [Theory]
    [InlineData("", "", -1)]
    [InlineData("0R0 1R2 0R20 1R21", "+-+-", 0)]
    [InlineData("0R0 1R2 0R20 1R21 1R40 0R41", "+-+-+-", 1)]
    [InlineData("0R0 0R5 1L6 1R20", "++++", 1)]
    public void Push_reported_by_two_gamepads_at_once_counts_once(string pushes, string expectedPresses, int expectedLastGamepad)
    {
        var duplicateFilter = new DuplicatePressFilter();
        Assert.Equal(expectedPresses, string.Concat(pushes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(push =>
            duplicateFilter.IsDuplicate(push[0] - '0', push[1] == 'R' ? Key.Right : Key.Left, int.Parse(push[2..]) / 100.0) ? '-' : '+')));
        Assert.Equal(expectedLastGamepad, duplicateFilter.LastGamepadIndex);
    }
}
