using Engine;

namespace Game;

/// <summary>The display of challenges without a robber. It counts how many obstacles the hero has jumped over or slid under.</summary>
public sealed class ChallengeDisplay : GoalDisplay
{
    private readonly CachedText<(int, int)> progress = new(FormatProgress);
    private readonly CachedText<int> coinCount = new();
    private Text progressText = null!, coinText = null!;
    private Image icon = null!;

    public override void OnCreated()
    {
        progressText = Object.GetWidget<Text>("ChallengeCount");
        icon = Object.GetWidget<Image>("ChallengeImg");
        coinText = Object.GetWidget<Text>("CoinCount");
    }

    internal override void PrepareForRun()
    {
        icon.Picture = Pictures.MissionGoal;
        Update();
    }

    protected override void Update()
    {
        ShowProgress(progress, progressText, icon, Run.MissionProgress.ProgressTowardsTarget, Run.Mission.Target);
        coinCount.ShowIfChanged(coinText, Run.Score.CoinCount);
    }
}
