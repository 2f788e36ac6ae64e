using System.Numerics;
using Engine;

namespace Game;

// Chase display: names and energy of hero and robber, the distance between them, and the progress towards the goal.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    internal static SceneObject ChasePanel;
    internal static Text GoalHeadingText, GoalValueText, HeroNameText, RobberNameText, HeroEnergyPercentage, RobberEnergyPercentage;
    internal static Text RobberDistanceText, ChaseCoinText;
    private static Text chaseChallengeText;
    internal static Image HeroEnergyBar, HeroMissingEnergyBar, RobberEnergyBar, RobberMissingEnergyBar, HeroFaceImage, RobberFaceImage;
    internal static Image ChaseChallengeImage, ChaseCoinBackground, ChaseCoinImage;

    internal static float HeroEnergy, RobberEnergy, SmallMapDistance, RobberDegrees;
    internal static bool IsHeroEnergyLow, IsRobberEnergyLow, IsMissionLimitNear;
    internal static float HeroEnergyLowStartTime, RobberEnergyLowStartTime, MissionLimitNearStartTime;
    internal static Rect ChaseHeaderRect, HeroEnergyBarRect;
#nullable restore annotations

    private static void FindChaseWidgets(SceneObject panel)
    {
        GoalHeadingText = panel.GetWidget<Text>("HeadingText");
        GoalValueText = panel.GetWidget<Text>("ScoreNumber");
        HeroNameText = panel.GetWidget<Text>("NickName");
        RobberNameText = panel.GetWidget<Text>("RobberName");
        HeroEnergyPercentage = panel.GetWidget<Text>("HeroLifePercent");
        RobberEnergyPercentage = panel.GetWidget<Text>("EnemyLifePercent");
        RobberDistanceText = panel.GetWidget<Text>("MapDock/Distance");
        ChaseCoinText = panel.GetWidget<Text>("CoinCount");
        chaseChallengeText = panel.GetWidget<Text>("ChallengeTargetText");
        HeroEnergyBar = panel.GetWidget<Image>("LifeBarHero");
        HeroMissingEnergyBar = panel.GetWidget<Image>("LifeBarHeroRed");
        RobberEnergyBar = panel.GetWidget<Image>("LifeBarEnemy");
        RobberMissingEnergyBar = panel.GetWidget<Image>("LifeBarEnemyRed");
        HeroFaceImage = panel.GetWidget<Image>("HeroFace");
        RobberFaceImage = panel.GetWidget<Image>("EnemyFace");
        ChaseChallengeImage = panel.GetWidget<Image>("ChallengeImage");
        ChaseCoinBackground = panel.GetWidget<Image>("TintImage");
        ChaseCoinImage = panel.GetWidget<Image>("CoinImage");
    }

    private void UpdateChaseDisplay()
    {
        UpdateHeroAndRobber();
        coinCountText.ShowIfChanged(ChaseCoinText, QEL_Hero.CollectedCoinCount);
        SetEnergyBarsVisible(
            isHeroVisible: !IsHiddenByBlinking(IsHeroEnergyLow, HeroEnergyLowStartTime),
            isRobberVisible: !IsHiddenByBlinking(IsRobberEnergyLow, RobberEnergyLowStartTime));
        UpdateChaseGoal();
    }

    private static void SetEnergyBarsVisible(bool isHeroVisible, bool isRobberVisible)
    {
        HeroEnergyPercentage.IsEnabled = HeroMissingEnergyBar.IsEnabled = HeroEnergyBar.IsEnabled = HeroNameText.IsEnabled = isHeroVisible;
        RobberEnergyPercentage.IsEnabled = RobberNameText.IsEnabled = RobberMissingEnergyBar.IsEnabled = RobberEnergyBar.IsEnabled = isRobberVisible;
    }

    private void UpdateHeroAndRobber()
    {
        HeroNameText.Value = PlayerNameOrYou;
        RobberNameText.Value = Hero.RobberData[Math.Clamp(Hero.RobberIndex, 0, Hero.RobberData.Count - 1)].Name;
        UpdateEnergyBar(heroEnergyText, HeroEnergyPercentage, HeroMissingEnergyBar, HeroEnergy);
        UpdateEnergyBar(robberEnergyText, RobberEnergyPercentage, RobberMissingEnergyBar, RobberEnergy);
        RobberFaceImage.AnchoredPosition = GetSmallMapPosition(RobberDegrees);
        distanceText.ShowIfChanged(RobberDistanceText, GetTenthsOfMeter(SmallMapDistance));
    }

    private static int GetTenthsOfMeter(float meters) => (int)MathF.Round(10 * meters);

    private static void UpdateEnergyBar(CachedText<int> cachedText, Text text, Image redBar, float energy)
    {
        cachedText.ShowIfChanged(text, (int)(energy * 100));
        redBar.FillAmount = 1 - energy;
    }

    // Updates the hero's name and energy on a panel that shows no robber. Both blink while the energy is low.
    private static void UpdateHeroNameAndEnergy(Text name, Text percentage, Image greenBar, Image redBar)
    {
        name.Value = PlayerNameOrYou;
        UpdateEnergyBar(heroEnergyText, percentage, redBar, HeroEnergy);
        bool isVisible = !IsHiddenByBlinking(IsHeroEnergyLow, HeroEnergyLowStartTime);
        name.IsEnabled = percentage.IsEnabled = greenBar.IsEnabled = redBar.IsEnabled = isVisible;
    }

    private static Vector2 GetSmallMapPosition(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * QEL_Hero.MapRadiansPerDegree);
        return new(SmallMapRadius * sin, SmallMapRadius * cos);
    }

    private void UpdateChaseGoal()
    {
        if (Hero.IsInChase)
        {
            GoalHeadingText.Value = QEL_Constants.Score;
            GoalValueText.Value = Hero.DisplayedScore;
            return;
        }
        if (Hero.CurrentMissionType == MissionType.Challenge)
        {
            UpdateCounter(goalProgressText, chaseChallengeText, ChaseChallengeImage, CollectionProgress);
            return;
        }
        bool isHiddenByBlinking = IsHiddenByBlinking(IsMissionLimitNear, MissionLimitNearStartTime);
        switch (Hero.Mission.CatchingMode)
        {
            case CatchingMode.Time:
                GoalHeadingText.Value = QEL_Constants.Time;
                MissionSecondsLeft = (int)Math.Max(Hero.RunStartTime - Clock.SceneTime + Hero.Mission.Target, 0);
                if (!isHiddenByBlinking) remainingTimeText.ShowIfChanged(GoalValueText, MissionSecondsLeft);
                GoalValueText.IsEnabled = !isHiddenByBlinking;
                break;
            case CatchingMode.Distance:
                GoalHeadingText.Value = QEL_Constants.Distance;
                int meters = (int)(Hero.HeroPath.DistanceRun * QEL_Constants.MetersPerUnit);
                if (!isHiddenByBlinking) goalProgressText.ShowIfChanged(GoalValueText, (meters, Hero.Mission.Target));
                GoalValueText.IsEnabled = !isHiddenByBlinking;
                break;
        }
    }

    internal static Picture? HeroFacePicture => Hero.CharacterFaces.ElementAtOrDefault(Hero.CharacterIndex);

    private static void ShowHeroAndRobberFaces()
    {
        HeroFaceImage.Picture = HeroFacePicture;
        RobberFaceImage.Picture = Hero.RobberFaces[Math.Max(Hero.RobberIndex, 0)];
    }
}
