using Engine;

namespace Tests.Engine;

public sealed class StickTests
{
    // Right and down, in tenths, a frame each. What comes of it: l r u d, "-" for nothing.
    [Theory]
    [InlineData("3,0 7,1 10,0 10,1 5,0 2,0 0,0", "-r-----")]
    [InlineData("7,0 5,0 7,0 3,0 7,0", "r---r")]                  // nobody holds it quite still
    [InlineData("-10,0 -8,-7 -7,-8 -5,-9 0,-10 0,0", "l--u--")]    // from one side to the next without a stop in the middle
    [InlineData("7,7 7,8 8,7 0,9 -9,0", "d---l")]
    public void A_stick_counts_once_for_each_side(string places, string keys)
    {
        var stick = new Stick();
        Assert.Equal(keys, string.Concat(places.Split(' ').Select(place =>
            place.Split(',') is [var x, var y] && stick.Push(int.Parse(x) / 10f, int.Parse(y) / 10f) ? char.ToLowerInvariant($"{stick.Held}"[0]) : '-')));
    }

    // A letter a tenth of a second: what is held. Small: in a run.
    [Theory]
    [InlineData("RRRRRRR--", "----+++--")]
    [InlineData("RRRDDDDDD", "-------++")]  // each begins anew
    [InlineData("rrrRRRRRRR-RRRRRR", "---------------++")]  // he still turns a corner as the run ends
    public void A_held_arrow_goes_on_after_a_while(string held, string counts)
    {
        var arrow = new HeldArrow();
        Assert.Equal(counts, string.Concat(held.Select((key, i) =>
            arrow.GoesOn(char.ToUpperInvariant(key) switch { 'R' => Key.Right, 'D' => Key.Down, _ => null }, can: !char.IsLower(key), i / 10.0) ? '+' : '-')));
    }

    // Which gamepad tells what, and when: in hundredths of a second.
    [Theory]
    [InlineData("0R0 1R2 0R20 1R21 1R40 0R41", "+-+-+-")]
    [InlineData("0R0 0R5 1L6 1R20", "++++")]
    public void What_two_gamepads_tell_at_once_counts_once(string told, string counts)
    {
        var echo = new Echo();
        Assert.Equal(counts, string.Concat(told.Split(' ').Select(push =>
            echo.Repeats(push[0] - '0', push[1] == 'R' ? Key.Right : Key.Left, int.Parse(push[2..]) / 100.0) ? '-' : '+')));
    }
}
