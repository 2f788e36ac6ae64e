using System.Numerics;
using Engine;

namespace Game;

// Missions in which the hero brings an item to the heroine. A small map shows the direction of the item, and later of the heroine.
public sealed partial class GameView
{
#nullable disable annotations
    private static Text bringBackTimeText, bringBackNameText, bringBackDistanceText, bringBackEnergyPercentage;
    private static Text mapExplanationText, mapExplanationTapText, speechText;
    internal static Image BringBackItemImage, BringBackHeroineFaceImage, BringBackMapItemImage;
    private static Image bringBackEnergyBar, bringBackMissingEnergyBar;
    private static Image bringBackHeroFaceImage, bringBackMapArrowImage, bringBackTickImage, speechBubble;

    /// <summary>The pictures that highlight the small map while the game explains it, and make the rest of the screen grey.</summary>
    private static Image mapExplanationDimmer, mapExplanationArrow, mapExplanationFrame;

    internal static float BringBackGoalDegrees, SpeechStartTime, SpeechFadeStartTime;
    private static float speechSeconds = 1.5f;
    internal static float MapExplanationStartTime;
    internal static bool IsHeroineSpeaking, IsSpeechFading, IsMapExplanationOpen;
    internal static string HeroineSpeech, MapExplanation;
#nullable restore annotations

    private static void FindBringBackWidgets(SceneObject panel)
    {
        bringBackTimeText = panel.GetWidget<Text>("BB_Time");
        bringBackNameText = panel.GetWidget<Text>("BB_NickName");
        bringBackDistanceText = panel.GetWidget<Text>("BB_MapDistanceText");
        bringBackEnergyPercentage = panel.GetWidget<Text>("BB_HeroLifePercent");
        BringBackItemImage = panel.GetWidget<Image>("BB_Item");
        bringBackTickImage = panel.GetWidget<Image>("BB_TickMark");
        bringBackEnergyBar = panel.GetWidget<Image>("BB_LifeBarHero");
        bringBackMissingEnergyBar = panel.GetWidget<Image>("BB_LifeBarHeroRed");
        bringBackMapArrowImage = panel.GetWidget<Image>("BB_Arrow");
        bringBackHeroFaceImage = panel.GetWidget<Image>("BB_HeroFace");
        BringBackHeroineFaceImage = panel.GetWidget<Image>("BB_HeroineFace");
        BringBackMapItemImage = panel.GetWidget<Image>("BB_CollectionItem");
        speechBubble = panel.GetWidget<Image>("TalkCloud");
        speechText = panel.GetWidget<Text>("TalkCloud/TalkTxt");

        mapExplanationDimmer = panel.GetWidget<Image>("GreyLay");
        mapExplanationTapText = panel.GetWidget<Text>("GreyLay/TapToContinue");
        mapExplanationFrame = panel.GetWidget<Image>("BringBackDemo");
        mapExplanationText = panel.GetWidget<Text>("BringBackDemo/SeeMap");
        mapExplanationArrow = panel.GetWidget<Image>("ArrowPic");
    }

    internal static void HideMapExplanation()
    {
        mapExplanationDimmer.IsEnabled = mapExplanationFrame.IsEnabled = mapExplanationArrow.IsEnabled = false;
        mapExplanationText.IsEnabled = mapExplanationTapText.IsEnabled = false;
    }

    private void UpdateBringBackDisplay()
    {
        UpdateHeroNameAndEnergy(bringBackNameText, bringBackEnergyPercentage, bringBackEnergyBar, bringBackMissingEnergyBar);
        MissionSecondsLeft = Hero.BringBackSecondsLeft;
        remainingTimeText.ShowIfChanged(bringBackTimeText, MissionSecondsLeft);
        bringBackTickImage.IsEnabled = Hero.IsCarryingBringBackItem;
        UpdateHeroineSpeech();
        UpdateMapExplanation();

        // The map shows the direction of the item until the hero has found it, and then the direction of the heroine.
        BringBackHeroineFaceImage.IsEnabled = Hero.IsCarryingBringBackItem;
        BringBackMapItemImage.IsEnabled = !Hero.IsCarryingBringBackItem;
        Image goalImage = Hero.IsCarryingBringBackItem ? BringBackHeroineFaceImage : BringBackMapItemImage;
        goalImage.AnchoredPosition = GetSmallMapPosition(BringBackGoalDegrees);
        bringBackMapArrowImage.Angle = 5 - GetSignedAngleDegrees(goalImage.AnchoredPosition, bringBackHeroFaceImage.AnchoredPosition);
        distanceText.ShowIfChanged(bringBackDistanceText, GetTenthsOfMeter(SmallMapDistance));
    }

    private static float GetSignedAngleDegrees(Vector2 from, Vector2 to) =>
        MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)) * 180 / MathF.PI;

    private static void UpdateHeroineSpeech()
    {
        const float FadeSeconds = 0.5f;

        if (IsHeroineSpeaking && IsSpeechFading && Hero.GameTime - SpeechFadeStartTime > FadeSeconds)
        {
            IsHeroineSpeaking = IsSpeechFading = false;
            if (Hero.IsBringBackLesson && !Hero.IsRunOver)
            {
                MapExplanationStartTime = Hero.GameTime;
                IsMapExplanationOpen = true;
                Hero.SetRunPaused(true);
            }
        }
        if (IsHeroineSpeaking && !IsSpeechFading && Hero.GameTime - SpeechStartTime > speechSeconds)
        {
            SpeechFadeStartTime = Hero.GameTime;
            IsSpeechFading = true;
        }

        speechBubble.Object.IsActive = IsHeroineSpeaking;
        if (!IsHeroineSpeaking) return;
        speechText.Value = HeroineSpeech;
        speechBubble.Alpha = IsSpeechFading ? 1 - (Hero.GameTime - SpeechFadeStartTime) / FadeSeconds : 1;
    }

    private static void UpdateMapExplanation()
    {
        bool isExplaining = IsExplainingMap;
        if (CurrentScreen == GameScreen.InRun) SetVisible(pauseButtonPanel, !isExplaining);
        if (!isExplaining)
        {
            if (mapExplanationDimmer.IsEnabled) HideMapExplanation();
            return;
        }
        mapExplanationDimmer.IsEnabled = mapExplanationFrame.IsEnabled = mapExplanationArrow.IsEnabled = mapExplanationText.IsEnabled = true;
        mapExplanationText.Value = MapExplanation;
        mapExplanationTapText.IsEnabled = Hero.GameTime - MapExplanationStartTime > MinMapExplanationSeconds;
        mapExplanationTapText.Value = TapToContinueText;
    }

    /// <summary>Shows a speech bubble in which the heroine asks the hero to bring the item.</summary>
    internal static void ShowHeroineRequest()
    {
        IsHeroineSpeaking = true;
        IsSpeechFading = false;
        SpeechStartTime = SpeechFadeStartTime = Hero.GameTime;
        HeroineSpeech = Constants.GoForIt;
        MapExplanation = Constants.FollowMapToItem;
    }

    public void CloseMapExplanation()
    {
        if (mapExplanationTapText is not { IsLive: true, IsEnabled: true }) return;

        Hero.PlayClickSound();
        HideMapExplanation();
        IsMissionDialogWaiting = false;
        if (IsExplainingMap) EndMapExplanation();
    }

    /// <summary>Whether the run is paused to explain the small map.</summary>
    internal static bool IsExplainingMap => Hero.HasRunStarted && Hero.IsBringBackLesson && IsMapExplanationOpen;

    // Closes the explanation of the small map and continues the run. The time of the explanation doesn't count for the timers of the run.
    private static void EndMapExplanation()
    {
        IsMapExplanationOpen = false;
        Hero.ShiftTimersByPause(Hero.GameTime - MapExplanationStartTime);
        Hero.SetRunPaused(false);
    }
}
