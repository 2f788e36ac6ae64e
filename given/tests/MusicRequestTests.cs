/*
 * Repeats a music request every 0.1 seconds, as other programs do, after the player has switched
 * music off. The request has to end its own schedule without touching other timed calls.
 */
using Game;

namespace Tests.Given;

public sealed class MusicRequestTests : ScreenGame
{
    private static readonly string[] requestNames =
    [
        "PlayMusicWithFade", "PlayMusicWithFadeAfterDelay", "StopMusicWithFade", "StopMusicWithFadeAndPlayAfterDelay",
        "StopMusicWithFadeAndPlayAnother", "ResumeMusicWithFade",
    ];

    // Programs that use the old names schedule these requests, so that they are repeated until the music has faded.
    [Theory]
    [InlineData("StopMusicWithFadeAndPlayAnother")]
    [InlineData("StopMusicWithFadeAndPlayAfterDelay")]
    [InlineData("PlayMusicWithFade")]
    [InlineData("PlayMusicWithFadeAfterDelay")]
    public void Music_stops_when_switched_off_and_other_timed_calls_continue(string requestName)
    {
        int otherCallCount = 0;
        OpenHomeScreen();
        // A request to play only has something to do if the music is silent.
        if (requestName.StartsWith("Play", StringComparison.Ordinal)) Game.StopMusic();
        Profile.Settings.ToggleMusic();
        // Due after 7 of the 8 seconds, so it would be lost if a request cancelled all timed
        // calls.
        Game.CallAfter(7, () => otherCallCount++);
        Game.CallEvery(0.1f, typeof(GivenPelloranGame).GetMethod(requestName)!.CreateDelegate<Action>(Game));
        StepSeconds(8);
        Assert.Equal((false, 1), (Sounds.Music.Source.IsPlaying, otherCallCount));
        // None of the requests may be left, including those that one request starts for another.
        Assert.DoesNotContain(requestNames, Game.IsScheduled);
    }
}
