/*
 * Checks how lost lives come back with time, using a limit of 25 and three minutes per life. After
 * moves the calendar and lets the calculation catch up, so the tests control time completely. New
 * builds a second object under the same two names, which shows what was stored.
 */
using Game;

namespace Tests.Economy;

public sealed class LivesTests : TestGame
{
    private readonly QEL_LifeCalc lives;

    public LivesTests()
    {
        // On the grid of about half a minute that stored moments have.
        Calendar.Now = new DateTimeOffset(2016, 10, 3, 0, 0, 0, TimeSpan.Zero).AddSeconds(320_000_000);
        lives = New();
    }

    private static QEL_LifeCalc New() => new(25, 3, "lives", "since");

    private int After(int seconds)
    {
        Calendar.Now = Calendar.Now.AddSeconds(seconds);
        lives.lifeAddingProcessCalc();
        return lives.nCurLifeCount;
    }

    /// <summary>
    /// 192 seconds are one wait of 180 and 12 more; 576 seconds in all hold three waits, which
    /// gives 23. A very long wait stops at 25.
    /// </summary>
    [Fact]
    public void A_life_comes_back_every_three_minutes_and_the_rest_of_the_wait_counts()
    {
        lives.decreaseLifeCount(5);
        Assert.Equal(20, After(160));
        Assert.Equal(21, After(32));       // 192 seconds after the loss
        Assert.Equal(23, After(384));
        Assert.Equal(25, After(100_000));
        Assert.Equal(25, New().nCurLifeCount);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(17)]         // stored, this moment is rounded up
    [InlineData(31)]
    public void It_counts_down_from_three_minutes_whenever_a_life_is_lost(int seconds)
    {
        Calendar.Now = Calendar.Now.AddSeconds(seconds);
        lives.decreaseLifeCount(1);
        Assert.Equal(180, lives.getRemainingTimeFrLifeAdding());
        // The stored moment is coarser than the one in memory, so a new object may differ by some
        // seconds.
        Assert.InRange(New().getRemainingTimeFrLifeAdding(), 140, 180);
        Assert.Equal(24, After(179));
        Assert.Equal(1, lives.getRemainingTimeFrLifeAdding());
        Assert.Equal(25, After(1));

        lives.decreaseLifeCount(1);
        After(100);
        lives.setLastLifeAddedTime(); // he has paid with some
        // The wait starts anew; without the call 80 seconds would be left.
        Assert.Equal(180, lives.getRemainingTimeFrLifeAdding());
    }

    [Fact]
    public void Lives_lost_while_the_clock_was_years_ahead_come_back_once_it_is_right()
    {
        lives.decreaseLifeCount(2);
        // About three years back. The wait must begin again from the new time, so the next life
        // comes after 160 + 32 seconds.
        Assert.Equal(23, After(-100_000_000));
        Assert.Equal(23, After(160));
        Assert.Equal(24, After(32));
        Assert.Equal(25, After(192));
    }

    [Fact]
    public void Gifts_go_beyond_the_limit_and_nothing_goes_below_zero()
    {
        lives.forceAddLifeCount(5);
        // An hour holds 20 waits, yet it neither adds to the 30 lives nor trims them to the limit.
        Assert.Equal(30, After(3600));
        lives.decreaseLifeCount(99);
        Assert.Equal(0, lives.nCurLifeCount);
    }
}
