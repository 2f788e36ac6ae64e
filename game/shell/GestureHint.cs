using Engine;

namespace Game;

/// <summary>Shows the player in a lesson which gesture to make: an animated hand swipes or taps.</summary>
public sealed partial class GestureHint : Component
{
    internal static SceneObject? SwipeLeftHand, SwipeRightHand, JumpHand, SlideHand, TapHand;
    private static Text? captionText;

    // In the order of LessonGesture, without None.
    private static SceneObject?[] Hands => [JumpHand, SlideHand, SwipeLeftHand, SwipeRightHand, TapHand];

    /// <summary>The gesture that is visible now.</summary>
    internal static LessonGesture VisibleGesture =>
        (LessonGesture)Array.FindIndex(Hands, static hand => hand is { IsDestroyed: false, IsVisible: true }); // None is -1

    public override void OnCreated()
    {
        SwipeLeftHand = Object.GetWidget("Left");
        SwipeRightHand = Object.GetWidget("Right");
        JumpHand = Object.GetWidget("Jump");
        SlideHand = Object.GetWidget("Slide");
        TapHand = Object.GetWidget("Tap");
        captionText = Object.GetWidget<Text>("AnimText");
        foreach (SceneObject? hand in Hands) hand!.Get<ClipPlayer>()!.UsesRealTime = true;
    }

    internal static void ShowGesture(LessonGesture gesture)
    {
        captionText?.Value = GetCaption(gesture);
        SceneObject?[] hands = Hands;
        for (int i = 0; i < hands.Length; i++) GameView.SetVisible(hands[i], i == (int)gesture);
        GameView.SetVisible(TapHand?.GetWidget("Key"), !Input.UsesGamepad);
        GameView.SetVisible(TapHand?.GetWidget("Pad"), Input.UsesGamepad);
        GameView.SetVisible(GameView.GestureHintPanel, true);
    }

    private static string GetCaption(LessonGesture gesture) => gesture switch
    {
        LessonGesture.Left => Constants.SwipeLeft,
        LessonGesture.Right => Constants.SwipeRight,
        LessonGesture.Jump => Constants.SwipeUp,
        LessonGesture.Slide => Constants.SwipeDown,
        _ => Constants.TapToHitRobber,
    };
}
