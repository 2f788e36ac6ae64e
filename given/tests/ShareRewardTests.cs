using Game;

namespace Tests.Given;

/// <summary>Tests the two channels for sharing the game that only programs with the old names offer. They bring lives instead of coins.</summary>
public sealed class ShareRewardTests : ScreenGame
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_shares_are_rewarded_with_lives_one_per_frame(bool areStored)
    {
        OpenHomeScreen();
        Game.pQEl_LifeCalc = new(0, 3, "lives", "lifeAdded");
        if (areStored)
        {
            SaveData.Set(QEL_Constants.pendingFBShare, 1);
            SaveData.Set(QEL_Constants.pendingInstaShare, 1);
            Screens.setSocialShareValues();
        }
        else Screens.isPendingfbShare = Screens.isPendinginstaShare = 1;
        List<int> lives = [];
        for (int i = 0; i < 3; i++)
        {
            StepFrames();
            lives.Add(Wallet.Lives.LifeCount);
        }
        Assert.Equal([2, 3, 3], lives);
    }
}
