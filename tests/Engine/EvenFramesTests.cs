/*
 * Feeds EvenFrames with jittering frame times and checks that the times it returns are even but
 * still add up to the real time, and that Beats gives a whole number of screen pictures per frame.
 */
using Engine;

namespace Tests.Engine;

public sealed class EvenFramesTests
{
    // Half a millisecond too early or too late is usual.
    [Theory]
    [InlineData(30)]
    [InlineData(50)]
    [InlineData(55)]
    [InlineData(59.94)]
    [InlineData(72)]
    public void The_game_goes_by_the_clock_and_evenly_however_many_frames_a_second_there_are(double frames)
    {
        var even = new EvenFrames();
        var dice = new Dice(1);
        (double game, double clock, double before) = (0, 0, 0);
        // The measured run thus begins with a change of frame rate. Only the totals are reset
        // afterwards, while even keeps what it has learned.
        Play(1.0 / 60, seconds: 1);
        (game, clock) = (0, 0);
        Play(1 / frames, seconds: 60);
        Assert.Equal(clock, game, 0.05);

        void Play(double frame, int seconds)
        {
            double begun = 0;
            for (int i = 1; i <= seconds / frame; i++)
            {
                double begins = i * frame + 0.001 * (dice.NextReal() - 0.5), next = even.Next(begins - begun);
                clock += begins - begun;
                game += next;
                // The first 60 frames may vary while the change settles. After that, neighbours at
                // 50 frames a second may differ by 1 millisecond.
                if (i > 60) Assert.Equal(before, next, frame / 20);
                (begun, before) = (begins, next);
            }
        }
    }

    /// <summary>
    /// 144 / 60 is 2.4 and gives 2, and 50 / 60 is below one but still gives 1.
    /// </summary>
    [Theory]
    [InlineData(60, 60, 1)]
    [InlineData(59, 60, 1)]
    [InlineData(50, 60, 1)]
    [InlineData(75, 60, 1)]
    [InlineData(119, 60, 2)]
    [InlineData(144, 60, 2)]
    [InlineData(165, 60, 2)]
    [InlineData(240, 60, 4)]
    [InlineData(60, 30, 2)]
    [InlineData(144, 30, 4)]
    public void Each_frame_stays_for_as_many_pictures_of_the_screen_as_the_next_one(int screen, int asked, int beats) =>
        Assert.Equal(beats, EvenFrames.Beats(screen, asked));
}
