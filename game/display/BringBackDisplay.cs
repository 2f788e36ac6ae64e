using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The display of missions in which the hero brings a lost item to the heroine. A small map shows the direction of the item, and later of the heroine.
/// In the first of these missions, the run pauses after each speech of the heroine, and the display explains the map.
/// </summary>
public sealed class BringBackDisplay : GoalDisplay
{
    internal const float SpeechSeconds = 1.5f, FadeSeconds = 0.5f, MinExplanationSeconds = 3;

    internal enum Message { None, Speech, FadingSpeech, MapExplanation }

    /// <summary>What the heroine or the game tells the player at the moment, and since when. Has no meaning during other kinds of missions.</summary>
    private (Message Kind, float StartTime) message;

    private readonly CachedText<int> goalDistanceText = new(DisplayText.FormatTenthsOfMeter);
    private HeroEnergyBar energyBar = null!;
    private Text timeText = null!, distanceText = null!, speechText = null!, explanationText = null!, tapHint = null!;
    private Image lostItem = null!, tickMark = null!, speechBubble = null!;
    private Image mapArrow = null!, mapHero = null!, mapItem = null!, mapHeroine = null!;

    /// <summary>The widgets that explain the small map. One of these widgets makes the rest of the screen grey.</summary>
    private Widget[] explanationWidgets = [];

    public override void OnCreated()
    {
        energyBar = new(Object, "BB");
        timeText = Object.GetWidget<Text>("BB_Time");
        lostItem = Object.GetWidget<Image>("BB_Item");
        tickMark = Object.GetWidget<Image>("BB_TickMark");

        mapArrow = Object.GetWidget<Image>("BB_Arrow");
        mapHero = Object.GetWidget<Image>("BB_HeroFace");
        mapItem = Object.GetWidget<Image>("BB_CollectionItem");
        mapHeroine = Object.GetWidget<Image>("BB_HeroineFace");
        distanceText = Object.GetWidget<Text>("BB_MapDistanceText");

        speechBubble = Object.GetWidget<Image>("TalkCloud");
        speechText = Object.GetWidget<Text>("TalkCloud/TalkTxt");

        explanationText = Object.GetWidget<Text>("BringBackDemo/SeeMap");
        tapHint = Object.GetWidget<Text>("GreyLay/TapToContinue");
        explanationWidgets =
            [explanationText, Object.GetWidget<Image>("GreyLay"), Object.GetWidget<Image>("BringBackDemo"), Object.GetWidget<Image>("ArrowPic")];
    }

    internal override void PrepareForRun()
    {
        lostItem.Picture = mapItem.Picture = Run.Pictures.GetBringBackItem(Run.Mission.BringBackItemType);
        mapHero.Picture = Hero.Characters.CurrentFace;
        mapHeroine.Picture = Hero.Characters.CompanionFace;
        message = default;
        Run.BringBackMission.UpdateMapDirection();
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
        energyBar.Update(Run);
        ShowSecondsLeft(timeText, Run.BringBackMission.SecondsLeft);
        UpdateMap();
        UpdateSpeech();
        ShowOrHideMapExplanation();
    }

    private void UpdateMap()
    {
        bool hasItem = Run.BringBackMission.IsCarryingItem;
        mapItem.IsEnabled = !hasItem;
        mapHeroine.IsEnabled = tickMark.IsEnabled = hasItem;
        Image goal = hasItem ? mapHeroine : mapItem;
        goal.AnchoredPosition = Run.SmallMap.GoalMapPosition;
        mapArrow.RotationDegrees = 5 - GetSignedAngleDegrees(goal.AnchoredPosition, mapHero.AnchoredPosition);
        goalDistanceText.ShowIfChanged(distanceText, Run.SmallMap.DistanceInTenthsOfMeter);
    }

    private static float GetSignedAngleDegrees(Vector2 from, Vector2 to) =>
        MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)) * 180 / MathF.PI;

    // ---- The heroine's speech

    /// <summary>Shows a speech bubble in which the heroine asks the hero to get the item or, if he has it, to come back.</summary>
    internal void ShowSpeech()
    {
        speechText.Value = Run.BringBackMission.IsCarryingItem ? Texts.ComeBack : Texts.GoForIt;
        message = (Message.Speech, Clock.SceneSeconds);
    }

    private void UpdateSpeech()
    {
        float seconds = Clock.SceneSeconds - message.StartTime;
        if (message.Kind == Message.Speech && seconds > SpeechSeconds) message = (Message.FadingSpeech, Clock.SceneSeconds);
        else if (message.Kind == Message.FadingSpeech && seconds > FadeSeconds)
        {
            message = default;
            if (Run.IsBringBackLesson && !Run.IsOver) ExplainMap();
        }
        speechBubble.Object.IsActive = message.Kind is Message.Speech or Message.FadingSpeech;
        speechBubble.Alpha = message.Kind == Message.FadingSpeech ? 1 - (Clock.SceneSeconds - message.StartTime) / FadeSeconds : 1;
    }

    // ---- The explanation of the small map

    /// <summary>When the explanation of the small map began, for which the run is paused. Null if the map isn't being explained.</summary>
    internal float? ExplanationStartTime => message.Kind == Message.MapExplanation && Run.IsBringBackLesson ? message.StartTime : null;

    /// <summary>Pauses the run and explains the small map until the player taps the screen.</summary>
    internal void ExplainMap()
    {
        message = (Message.MapExplanation, Clock.SceneSeconds);
        explanationText.Value = Run.BringBackMission.IsCarryingItem ? Texts.FollowMapToCompanion : Texts.FollowMapToItem;
        tapHint.Value = DisplayText.TapToContinue;
        Run.Continuation.SetRunPaused(true);
    }

    private void ShowOrHideMapExplanation()
    {
        bool isExplaining = ExplanationStartTime is not null;
        foreach (Widget widget in explanationWidgets) widget.IsEnabled = isExplaining;
        tapHint.IsEnabled = Clock.SceneSeconds - ExplanationStartTime > MinExplanationSeconds;
        if (Screens.CurrentScreen == GameScreen.InRun) RunPanels.GetPanel(RunPanel.PauseButton).IsActive = !isExplaining;
    }

    /// <summary>Continues the run, if the player has had enough time to read. The time of the explanation doesn't count for the timers of the run.</summary>
    public void CloseMapExplanation()
    {
        if (!tapHint.IsLive || ExplanationStartTime is not { } startTime) return;

        Sounds.PlayClick();
        message = default;
        Run.Continuation.ShiftTimersByPause(Clock.SceneSeconds - startTime);
        Run.Continuation.SetRunPaused(false);
    }
}
