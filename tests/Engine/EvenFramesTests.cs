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
                if (i > 60) Assert.Equal(before, next, frame / 20);
                (begun, before) = (begins, next);
            }
        }
    }
}
