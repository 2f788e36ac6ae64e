namespace Game;

public enum DailyChallenge_RewardType { Coin, Life, Spin }

/// <summary>A daily challenge and its prize.</summary>
public sealed class QEL_DailyChallengeDatas
{
    public int nDay;
    public string sDescription = "";
    public int nRewardCount, nRewardType; // DailyChallenge_RewardType
    public bool bFinished, bClaimed;

    public QEL_DailyChallengeDatas() { }

    public QEL_DailyChallengeDatas(int day, string description, int rewardType, int rewardCount)
    {
        nDay = day;
        sDescription = description;
        nRewardType = rewardType;
        nRewardCount = rewardCount;
    }
}
