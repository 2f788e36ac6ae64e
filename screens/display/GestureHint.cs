using Engine;

namespace Game;

/// <summary>Shows the player in a lesson which gesture to make: an animated hand swipes or taps.</summary>
public sealed class GestureHint : PanelComponent
{
    // In the order of LessonGesture, without None.
    private readonly SceneObject[] gestureHands = new SceneObject[5];
    private Text? caption;
    private LessonGesture lastRequestedGesture = LessonGesture.None;

    /// <summary>The gesture that is visible now.</summary>
    internal LessonGesture VisibleGesture =>
        (LessonGesture)Array.FindIndex(gestureHands, static hand => hand is { IsDestroyed: false, IsVisible: true }); // None is -1

    public override void OnCreated()
    {
        for (int i = 0; i < gestureHands.Length; i++)
        {
            gestureHands[i] = Object.GetWidget($"{(LessonGesture)i}");
            gestureHands[i].Get<ClipPlayer>()!.UsesRealTime = true;
        }
        caption = Object.GetWidget<Text>("AnimText");
    }

    /// <summary>Shows the gesture that the lesson requests. Called in each frame of a lesson.</summary>
    internal void UpdateVisibility()
    {
        LessonGesture gesture = Run.RobberCatch.State == CatchState.None ? Run.Lessons.RequestedGesture : LessonGesture.None;
        if (gesture == LessonGesture.None) Object.IsActive = false;
        else if (!Object.IsVisible || gesture != lastRequestedGesture) ShowGesture(gesture);
        lastRequestedGesture = gesture;
    }

    private void ShowGesture(LessonGesture gesture)
    {
        caption?.Value = GetCaption(gesture);
        for (int i = 0; i < gestureHands.Length; i++) gestureHands[i].IsActive = i == (int)gesture;
        SceneObject tapHand = gestureHands[(int)LessonGesture.Tap];
        tapHand.GetWidget("Key").IsActive = !Input.UsesGamepad;
        tapHand.GetWidget("Pad").IsActive = Input.UsesGamepad;
        Object.IsActive = true;
    }

    private static string GetCaption(LessonGesture gesture) => gesture switch
    {
        LessonGesture.Left => ScreenTexts.SwipeLeft,
        LessonGesture.Right => ScreenTexts.SwipeRight,
        LessonGesture.Jump => ScreenTexts.SwipeUp,
        LessonGesture.Slide => ScreenTexts.SwipeDown,
        _ => ScreenTexts.TapToHitRobber,
    };
}
