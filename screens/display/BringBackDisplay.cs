using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The display of missions in which the hero brings a lost item to his companion. A small map shows the direction of the item, and later of the
/// companion. In the first of these missions, the run pauses after each speech of the companion, and the display explains the map.
/// </summary>
public sealed class BringBackDisplay : GoalDisplay
{
    internal const float SpeechSeconds = 1.5f, SpeechFadeSeconds = 0.5f, MinMapExplanationSeconds = 3;

    internal enum Message { None, Speech, FadingSpeech, MapExplanation }

    /// <summary>
    /// What the companion or the game tells the player at the moment, and since when. Has no meaning during other kinds of missions. The companion's
    /// speech uses the time of the run, so that a pause doesn't shorten it. The run is paused during the explanation of the map, which uses the game's
    /// time.
    /// </summary>
    private (Message Kind, float StartTime) message;

    private readonly CachedText<int> cachedGoalDistance = new(NumberFormat.FormatTenthsOfMeter);
    private EnergyBar heroEnergyBar = null!;
    private Text timeLeftText = null!, distanceText = null!, speechText = null!, mapExplanationText = null!, tapHint = null!;
    private Image lostItemImage = null!, tickMark = null!, speechBubble = null!;
    private Image mapArrow = null!, mapHeroFace = null!, mapLostItem = null!, mapCompanionFace = null!;

    /// <summary>The widgets that explain the small map. One of these widgets makes the rest of the screen grey.</summary>
    private Widget[] mapExplanationWidgets = [];

    public override void OnCreated()
    {
        heroEnergyBar = new(Object, "BB_NickName", "BB_HeroLifePercent", "BB_LifeBarHero");
        timeLeftText = Object.GetWidget<Text>("BB_Time");
        lostItemImage = Object.GetWidget<Image>("BB_Item");
        tickMark = Object.GetWidget<Image>("BB_TickMark");

        mapArrow = Object.GetWidget<Image>("BB_Arrow");
        mapHeroFace = Object.GetWidget<Image>("BB_HeroFace");
        mapLostItem = Object.GetWidget<Image>("BB_CollectionItem");
        mapCompanionFace = Object.GetWidget<Image>("BB_HeroineFace");
        distanceText = Object.GetWidget<Text>("BB_MapDistanceText");

        speechBubble = Object.GetWidget<Image>("TalkCloud");
        speechText = Object.GetWidget<Text>("TalkCloud/TalkTxt");

        mapExplanationText = Object.GetWidget<Text>("BringBackDemo/SeeMap");
        tapHint = Object.GetWidget<Text>("GreyLay/TapToContinue");
        mapExplanationWidgets =
            [mapExplanationText, Object.GetWidget<Image>("GreyLay"), Object.GetWidget<Image>("BringBackDemo"), Object.GetWidget<Image>("ArrowPic")];
    }

    internal override void PrepareForRun()
    {
        lostItemImage.Picture = mapLostItem.Picture = Pictures.GetBringBackItem(Run.Mission.BringBackItemType);
        mapHeroFace.Picture = Hero.Characters.CurrentFace;
        mapCompanionFace.Picture = Hero.Characters.CompanionFace;
        message = default;
        Run.BringBackMission.UpdateGoalDirection();
        Update();
    }

    protected override void OnOpened() => Update();

    public override void FrameStep()
    {
        base.FrameStep();
        if (tapHint.IsLive && Run.PlayerInput.TryTakeTap()) CloseMapExplanation();
    }

    protected override void Update()
    {
        heroEnergyBar.ShowHero(Run);
        ShowSecondsLeft(timeLeftText, Run.BringBackMission.SecondsLeft);
        UpdateSmallMap();
        UpdateCompanionSpeech();
        ShowOrHideMapExplanation();
    }

    private void UpdateSmallMap()
    {
        bool hasItem = Run.BringBackMission.IsCarryingItem;
        mapLostItem.IsEnabled = !hasItem;
        mapCompanionFace.IsEnabled = tickMark.IsEnabled = hasItem;
        Image goal = hasItem ? mapCompanionFace : mapLostItem;
        goal.AnchoredPosition = SmallMap.GetPosition(Run.TargetDirection.GoalDegrees);
        mapArrow.RotationDegrees = 5 - GetSignedAngleDegrees(goal.AnchoredPosition, mapHeroFace.AnchoredPosition);
        cachedGoalDistance.ShowIfChanged(distanceText, Run.TargetDirection.DistanceInTenthsOfMeter);
    }

    private static float GetSignedAngleDegrees(Vector2 from, Vector2 to) =>
        MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)) * 180 / MathF.PI;

    // ---- The companion's speech

    /// <summary>Shows a speech bubble in which the companion asks the hero to get the item or, if he has it, to come back.</summary>
    internal void ShowCompanionSpeech()
    {
        speechText.Value = Run.BringBackMission.IsCarryingItem ? ScreenTexts.ComeBack : ScreenTexts.GoForIt;
        message = (Message.Speech, Run.TimeAsFloat);
    }

    private void UpdateCompanionSpeech()
    {
        float seconds = Run.TimeAsFloat - message.StartTime;
        if (message.Kind == Message.Speech && seconds > SpeechSeconds) message = (Message.FadingSpeech, Run.TimeAsFloat);
        else if (message.Kind == Message.FadingSpeech && seconds > SpeechFadeSeconds)
        {
            message = default;
            if (Run.IsBringBackLesson && !Run.IsOver) ExplainMap();
        }
        speechBubble.Object.IsActive = message.Kind is Message.Speech or Message.FadingSpeech;
        speechBubble.Alpha = message.Kind == Message.FadingSpeech ? 1 - (Run.TimeAsFloat - message.StartTime) / SpeechFadeSeconds : 1;
    }

    // ---- The explanation of the small map

    /// <summary>When the explanation of the small map began, for which the run is paused. Null if the map isn't being explained.</summary>
    internal float? MapExplanationStartTime => message.Kind == Message.MapExplanation && Run.IsBringBackLesson ? message.StartTime : null;

    /// <summary>Pauses the run and explains the small map until the player taps the screen.</summary>
    internal void ExplainMap()
    {
        message = (Message.MapExplanation, Clock.SceneSeconds);
        mapExplanationText.Value = Run.BringBackMission.IsCarryingItem ? ScreenTexts.FollowMapToCompanion : ScreenTexts.FollowMapToItem;
        tapHint.Value = ScreenTexts.TapToContinue;
        Run.PauseControl.SetRunAndSoundsPaused(true);
    }

    private void ShowOrHideMapExplanation()
    {
        bool isExplaining = MapExplanationStartTime is not null;
        foreach (Widget widget in mapExplanationWidgets) widget.IsEnabled = isExplaining;
        tapHint.IsEnabled = Clock.SceneSeconds - MapExplanationStartTime > MinMapExplanationSeconds;
        if (Screens.CurrentScreen == GameScreen.InRun) RunPanels.GetPanel(RunPanel.PauseButton).IsActive = !isExplaining;
    }

    /// <summary>Continues the run, if the player has had enough time to read.</summary>
    public void CloseMapExplanation()
    {
        if (!tapHint.IsLive || MapExplanationStartTime is null) return;

        Sounds.PlayClick();
        message = default;
        Run.PauseControl.SetRunAndSoundsPaused(false);
    }
}
