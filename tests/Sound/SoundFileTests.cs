using Engine;

namespace Tests.Sound;

public sealed class SoundFileTests : TestGame
{
    // The expected lengths in seconds. The code waits for some of the sounds, and others must not last longer than what they accompany.
    private const string ExpectedSeconds = """
        shortscream_and_smokebomb 1.2  coin .3  levelup 2  glassbreaking .8  slap .2  buttonclick .1  powerpick .5  slide .6  jump .4
        glassfalling .8  kick .25  throwing .4  water 8  forest 12  wind 10  scoreup 1  car 2  market 12  icecreamtruck 6  policevehicle 1
        shortscream_and_barrelhit .9  aihit .6  shortscream_and_woodhit1 .9  shortscream_and_woodhit3 1  swipe .2  humanroll 1  footstep .12
        pitfalling 1.5  manscreaming .8  countdown 3  ballbounce .4  construction 6  ballmiss .4  gateclose 1  invinsiblestate .8
        shortscream_and_carhit 1  lowenergy .9  spin_single .04  MP_Sound_UP .4  MP_Sound_DOWN .4  cratepush 1  barrelpush 1.2
        bamboofallingslow 1.5  woodfalling 1.2  shortscream .4  hammerhuman_sud .6  bowlinghuman-sud .6  flowerpot_sud .6  missedhammer_sud .5
        missedbowling_sud .6  plasticballhit_Sud .4  ballhit_sud .4  metalladder_sud 1.2  tyre_sud .5  divider_sud .8  obj_glassbreaking_sud .5
        obj_hammerhuman_sud .3  obj_bowlinghuman-sud .3  obj_rubberstick_sud .3  obj_flowerpot_sud .5  obj_ballhit_sud .3  obj_plasticballhit_Sud .3
        film 15  CoinSounds/Coin_0 .25  CoinSounds/Coin_1 .25  CoinSounds/Coin_2 .25  CoinSounds/Coin_3 .25  CoinSounds/Coin_4 .25  CoinSounds/Coin_5 .25
        """;

    [Fact]
    public void Every_sound_effect_exists_and_has_the_expected_length()
    {
        string[] words = ExpectedSeconds.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        var wrongClips = words.Chunk(2)
            .Select(static pair => (Name: pair[0], Planned: double.Parse(pair[1], Numbers), Seconds: Content.LoadSound("Audio/" + pair[0])?.DurationSeconds ?? 0))
            .Where(static clip => Math.Abs(clip.Seconds - clip.Planned) > 0.01);

        Assert.Empty(wrongClips);
    }

    // The next track is chosen four seconds before the end of the current one, and a fade takes three seconds.
    [Theory]
    [InlineData("bg_matrix", 60, 90)]
    [InlineData("bg_chaseaction", 60, 90)]
    [InlineData("bg_chase", 60, 90)]
    [InlineData("bg_hybridtension", 90, 105)]
    [InlineData("bg_menu", 90, 100)]
    public void Music_is_long_enough_to_change_tracks(string name, double minSeconds, double maxSeconds) =>
        Assert.InRange(Content.LoadSound("Audio/" + name)!.DurationSeconds, minSeconds, maxSeconds);

    private static IFormatProvider Numbers => System.Globalization.CultureInfo.InvariantCulture;
}
