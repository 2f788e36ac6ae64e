/*
 * Keeps one panel current for several kinds of run, which share its heading and value widgets: a
 * chase shows its score there, a catch mission its time or distance. Challenges have their own
 * icon and text instead. PrepareForRun sets what stays fixed during a run, UpdateBeforeShowing
 * chooses the visible goal widgets, and Update, which the base class calls in FrameStep, refreshes
 * the values. Energy bars and small map are refreshed in lessons too, but goal and coins are not.
 */
using Engine;

namespace Game;

/// <summary>
/// The display of chases, and of the missions and lessons in which the hero catches or hits the robber. It shows the energy of both and the distance
/// between them. A small map shows the robber's direction.
/// </summary>
public sealed class ChaseDisplay : GoalDisplay
{
    private readonly CachedText<int> robberDistance = new(NumberFormat.FormatTenthsOfMeter), coinCount = new(),
        secondsLeft = new(NumberFormat.FormatMinutesAndSeconds);
    /// <summary>
    /// Formats both the progress of a challenge and the metres of a catch mission, for example "3 /
    /// 10".
    /// </summary>
    private readonly CachedText<(int, int)> progress = new(static progress => $"{progress.Item1} / {progress.Item2}");

    private Text goalHeading = null!, goalValue = null!, challengeProgress = null!, coinText = null!, distanceText = null!;
    private EnergyBar heroEnergyBar = null!, robberEnergyBar = null!;
    private Image heroFace = null!, robberFace = null!, challengeIcon = null!, coinBackground = null!, coinIcon = null!;

    public override void OnCreated()
    {
        goalHeading = Object.GetWidget<Text>("HeadingText");
        goalValue = Object.GetWidget<Text>("ScoreNumber");
        challengeIcon = Object.GetWidget<Image>("ChallengeImage");
        challengeProgress = Object.GetWidget<Text>("ChallengeTargetText");

        heroEnergyBar = new(Object, "NickName", "HeroLifePercent", "LifeBarHero");
        robberEnergyBar = new(Object, "RobberName", "EnemyLifePercent", "LifeBarEnemy");

        heroFace = Object.GetWidget<Image>("HeroFace");
        robberFace = Object.GetWidget<Image>("EnemyFace");
        distanceText = Object.GetWidget<Text>("MapDock/Distance");
        coinBackground = Object.GetWidget<Image>("TintImage");
        coinIcon = Object.GetWidget<Image>("CoinImage");
        coinText = Object.GetWidget<Text>("CoinCount");
    }

    protected override void OnOpened() => heroFace.Picture = Hero.Characters.CurrentFace;

    internal override void PrepareForRun()
    {
        coinText.IsEnabled = coinBackground.IsEnabled = coinIcon.IsEnabled = !Run.IsLesson;
        if (Run.Challenge is not null) challengeIcon.Picture = Pictures.MissionGoal;
        Update();
    }

    /// <summary>Hides the widgets that the current kind of run doesn't need, and updates the others.</summary>
    internal override void UpdateBeforeShowing()
    {
        bool isCatch = Run.IsMissionOfType(MissionType.Catch), isChallenge = !Run.IsLesson && Run.IsMissionOfType(MissionType.Challenge);
        challengeIcon.IsEnabled = challengeProgress.IsEnabled = isChallenge;
        // The energy mode needs neither heading nor value, and UpdateCatchGoal has no case for it.
        goalHeading.IsEnabled = goalValue.IsEnabled =
            !Run.IsLesson && !isChallenge && !(isCatch && Run.Mission.CatchingMode == CatchingMode.EnergyLeft);
        if (Run.HasRobber) Run.TargetDirection.UpdateRobberDirectionAndDistance();
        // A visible panel is refreshed by FrameStep. For a hidden one, Update must come after the
        // lines above: it reads the new direction, and in a catch mission it may switch goalValue
        // off again to blink.
        if (!Object.IsVisible) Update();
    }

    protected override void Update()
    {
        UpdateHeroAndRobber();
        if (Run.IsLesson) return;

        // ShowIfChanged comes first so that a count of 0 is written too, but without the
        // animation.
        if (coinCount.ShowIfChanged(coinText, Run.Score.CoinCount) && Run.Score.CoinCount > 0) coinIcon.Object.Get<ClipPlayer>()!.Play();
        if (Run.IsChase) ShowGoal(ScreenTexts.Score, Run.Score.DisplayedPoints);
        else if (Run.IsMissionOfType(MissionType.Challenge))
            ShowProgress(progress, challengeProgress, challengeIcon, Run.MissionProgress.ProgressTowardsTarget, Run.Mission.Target);
        else UpdateCatchGoal();
    }

    private void UpdateHeroAndRobber()
    {
        heroEnergyBar.ShowHero(Run);
        // A negative index becomes 0, so the lookups of face and profile below use the first
        // robber instead of failing.
        int robberIndex = Math.Max(0, Run.RobberIndex);
        robberFace.Picture = Town.Robbers.Faces[robberIndex];
        robberFace.AnchoredPosition = SmallMap.GetPosition(Run.TargetDirection.RobberDegrees);
        robberEnergyBar.ShowRobber(Run, Town.Robbers.Profiles[robberIndex].Name);
        robberDistance.ShowIfChanged(distanceText, Run.TargetDirection.DistanceInTenthsOfMeter);
    }

    private void UpdateCatchGoal()
    {
        // Only the value blinks, not the heading. With an active warning, it is hidden 0.3 seconds
        // after the start and visible after 0.7. Its text isn't rewritten while hidden.
        bool isHidden = BlinkingValue.IsHidden(Run.MissionProgress.LimitWarning);
        switch (Run.Mission.CatchingMode)
        {
            case CatchingMode.Time:
                goalHeading.Value = ScreenTexts.Time;
                if (!isHidden) secondsLeft.ShowIfChanged(goalValue, Run.MissionProgress.SecondsLeftToCatchRobber);
                goalValue.IsEnabled = !isHidden;
                break;
            case CatchingMode.Distance:
                goalHeading.Value = ScreenTexts.Distance;
                // The cast drops the fraction: 99.9 metres show as 99, so a target of 100 doesn't
                // appear reached too early.
                int meters = (int)(Hero.Path.DistanceRun * Constants.DisplayedMetersPerUnit);
                if (!isHidden) progress.ShowIfChanged(goalValue, (meters, Run.Mission.Target));
                goalValue.IsEnabled = !isHidden;
                break;
        }
    }

    private void ShowGoal(string heading, string value)
    {
        goalHeading.Value = heading;
        goalValue.Value = value;
    }
}
