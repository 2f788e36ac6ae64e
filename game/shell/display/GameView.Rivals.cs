using System.Numerics;
using Engine;

namespace Game;

// Chase display: names and energy of hero and robber, the distance between them, and the progress towards the goal.
public sealed partial class GameView
{
#nullable disable annotations
    internal static SceneObject ChasePanel;
    private static Text goalHeadingText, goalValueText, heroNameText, robberNameText, heroEnergyPercentage, robberEnergyPercentage;
    internal static Text ChaseCoinText;
    private static Text robberDistanceText;
    private static Text chaseChallengeText;
    internal static Image HeroFaceImage, RobberFaceImage;
    private static Image heroEnergyBar, heroMissingEnergyBar, robberEnergyBar, robberMissingEnergyBar;
    internal static Image ChaseChallengeImage, ChaseCoinBackground, ChaseCoinImage;

    internal static float HeroEnergy, RobberEnergy, SmallMapDistance, RobberDegrees;
    internal static bool IsHeroEnergyLow, IsRobberEnergyLow, IsMissionLimitNear;
    internal static float HeroEnergyLowStartTime, RobberEnergyLowStartTime, MissionLimitNearStartTime;
    internal static Rect ChaseHeaderRect, HeroEnergyBarRect;
#nullable restore annotations

    private static void FindChaseWidgets(SceneObject panel)
    {
        goalHeadingText = panel.GetWidget<Text>("HeadingText");
        goalValueText = panel.GetWidget<Text>("ScoreNumber");
        heroNameText = panel.GetWidget<Text>("NickName");
        robberNameText = panel.GetWidget<Text>("RobberName");
        heroEnergyPercentage = panel.GetWidget<Text>("HeroLifePercent");
        robberEnergyPercentage = panel.GetWidget<Text>("EnemyLifePercent");
        robberDistanceText = panel.GetWidget<Text>("MapDock/Distance");
        ChaseCoinText = panel.GetWidget<Text>("CoinCount");
        chaseChallengeText = panel.GetWidget<Text>("ChallengeTargetText");
        heroEnergyBar = panel.GetWidget<Image>("LifeBarHero");
        heroMissingEnergyBar = panel.GetWidget<Image>("LifeBarHeroRed");
        robberEnergyBar = panel.GetWidget<Image>("LifeBarEnemy");
        robberMissingEnergyBar = panel.GetWidget<Image>("LifeBarEnemyRed");
        HeroFaceImage = panel.GetWidget<Image>("HeroFace");
        RobberFaceImage = panel.GetWidget<Image>("EnemyFace");
        ChaseChallengeImage = panel.GetWidget<Image>("ChallengeImage");
        ChaseCoinBackground = panel.GetWidget<Image>("TintImage");
        ChaseCoinImage = panel.GetWidget<Image>("CoinImage");
    }

    private void UpdateChaseDisplay()
    {
        UpdateHeroAndRobber();
        coinCountText.ShowIfChanged(ChaseCoinText, Hero.RunScore.CoinCount);
        SetEnergyBarsVisible(
            isHeroVisible: !IsHiddenByBlinking(IsHeroEnergyLow, HeroEnergyLowStartTime),
            isRobberVisible: !IsHiddenByBlinking(IsRobberEnergyLow, RobberEnergyLowStartTime));
        UpdateChaseGoal();
    }

    private static void SetEnergyBarsVisible(bool isHeroVisible, bool isRobberVisible)
    {
        heroEnergyPercentage.IsEnabled = heroMissingEnergyBar.IsEnabled = heroEnergyBar.IsEnabled = heroNameText.IsEnabled = isHeroVisible;
        robberEnergyPercentage.IsEnabled = robberNameText.IsEnabled = robberMissingEnergyBar.IsEnabled = robberEnergyBar.IsEnabled = isRobberVisible;
    }

    private void UpdateHeroAndRobber()
    {
        heroNameText.Value = PlayerNameOrYou;
        robberNameText.Value = Hero.Robbers.Profiles[Math.Clamp(Hero.RobberIndex, 0, Hero.Robbers.Profiles.Count - 1)].Name;
        UpdateEnergyBar(heroEnergyText, heroEnergyPercentage, heroMissingEnergyBar, HeroEnergy);
        UpdateEnergyBar(robberEnergyText, robberEnergyPercentage, robberMissingEnergyBar, RobberEnergy);
        RobberFaceImage.AnchoredPosition = GetSmallMapPosition(RobberDegrees);
        distanceText.ShowIfChanged(robberDistanceText, GetTenthsOfMeter(SmallMapDistance));
    }

    internal static int GetTenthsOfMeter(float meters) => (int)MathF.Round(10 * meters);

    internal static void UpdateEnergyBar(CachedText<int> cachedText, Text text, Image redBar, float energy)
    {
        cachedText.ShowIfChanged(text, (int)(energy * 100));
        redBar.FillAmount = 1 - energy;
    }

    internal static Vector2 GetSmallMapPosition(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * Hero.MapRadiansPerDegree);
        return new(SmallMapRadius * sin, SmallMapRadius * cos);
    }

    private void UpdateChaseGoal()
    {
        if (Hero.IsInChase)
        {
            goalHeadingText.Value = Constants.Score;
            goalValueText.Value = Hero.RunScore.DisplayedPoints;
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
                goalHeadingText.Value = Constants.Time;
                MissionSecondsLeft = (int)Math.Max(Hero.RunStartTime - Clock.SceneTime + Hero.Mission.Target, 0);
                if (!isHiddenByBlinking) remainingTimeText.ShowIfChanged(goalValueText, MissionSecondsLeft);
                goalValueText.IsEnabled = !isHiddenByBlinking;
                break;
            case CatchingMode.Distance:
                goalHeadingText.Value = Constants.Distance;
                int meters = (int)(Hero.HeroPath.DistanceRun * Constants.MetersPerUnit);
                if (!isHiddenByBlinking) goalProgressText.ShowIfChanged(goalValueText, (meters, Hero.Mission.Target));
                goalValueText.IsEnabled = !isHiddenByBlinking;
                break;
        }
    }

    internal static Picture? HeroFacePicture => Hero.CharacterFaces.ElementAtOrDefault(Hero.CharacterIndex);

    private static void ShowHeroAndRobberFaces()
    {
        HeroFaceImage.Picture = HeroFacePicture;
        RobberFaceImage.Picture = Hero.Robbers.Faces[Math.Max(Hero.RobberIndex, 0)];
    }
}
