using Game;

namespace Tests.Profile;

public sealed class LivesTests : TestGame
{
    private readonly Lives lives;

    public LivesTests()
    {
        // Stored times are rounded to steps of about half a minute. This time is such a step.
        SystemTime.Now = new DateTimeOffset(2016, 10, 3, 0, 0, 0, TimeSpan.Zero).AddSeconds(320_000_000);
        lives = LoadLives();
    }

    private static Lives LoadLives() => new(25, 3, "lives", "since");

    private int GetLivesAfter(int seconds)
    {
        SystemTime.Now += TimeSpan.FromSeconds(seconds);
        lives.AddDueLives();
        return lives.LifeCount;
    }

    [Fact]
    public void Life_returns_every_three_minutes_and_the_remaining_time_is_kept()
    {
        lives.RemoveLives(5);
        Assert.Equal(20, GetLivesAfter(160));
        Assert.Equal(21, GetLivesAfter(32));       // 192 seconds after the loss
        Assert.Equal(23, GetLivesAfter(384));
        Assert.Equal(25, GetLivesAfter(100_000));
        Assert.Equal(25, LoadLives().LifeCount);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(17)]         // this time is rounded up when it is stored
    [InlineData(31)]
    public void Countdown_starts_at_three_minutes_whenever_a_life_is_lost(int seconds)
    {
        SystemTime.Now += TimeSpan.FromSeconds(seconds);
        lives.RemoveLives(1);
        Assert.Equal(180, lives.GetSecondsUntilNextLife());
        Assert.InRange(LoadLives().GetSecondsUntilNextLife(), 140, 180);
        Assert.Equal(24, GetLivesAfter(179));
        Assert.Equal(1, lives.GetSecondsUntilNextLife());
        Assert.Equal(25, GetLivesAfter(1));

        lives.RemoveLives(1);
        GetLivesAfter(100);
        lives.RestartLifeCountdown(); // the player has paid with lives
        Assert.Equal(180, lives.GetSecondsUntilNextLife());
    }

    [Fact]
    public void Lives_lost_with_a_wrong_clock_return_after_it_is_corrected()
    {
        lives.RemoveLives(2);
        Assert.Equal(23, GetLivesAfter(-100_000_000));
        Assert.Equal(23, GetLivesAfter(160));
        Assert.Equal(24, GetLivesAfter(32));
        Assert.Equal(25, GetLivesAfter(192));
    }

    [Fact]
    public void Gifts_exceed_the_limit_of_lives_and_the_count_never_falls_below_zero()
    {
        lives.AddLives(5);
        Assert.Equal(30, GetLivesAfter(3600));
        lives.RemoveLives(99);
        Assert.Equal(0, lives.LifeCount);
    }
}
