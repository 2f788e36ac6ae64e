using Engine;

namespace Game;

/// <summary>Shows the player in a lesson which gesture to make: an animated hand swipes or taps.</summary>
public sealed partial class TutorialHandTapScript : Component
{
    internal static SceneObject? SwipeLeftHand, SwipeRightHand, JumpHand, SlideHand, TapHand;
    private static Text? captionText;

    // The gestures in the order of their numbers in enableHandTap, and the animated hand of each.
    private static readonly LessonGesture[] gesturesByNumber =
        [LessonGesture.Left, LessonGesture.Right, LessonGesture.Jump, LessonGesture.Slide, LessonGesture.Tap];
    private static SceneObject?[] HandsByNumber => [SwipeLeftHand, SwipeRightHand, JumpHand, SlideHand, TapHand];

    /// <summary>The gesture that is visible now.</summary>
    internal static LessonGesture VisibleGesture
    {
        get
        {
            int number = Array.FindIndex(HandsByNumber, static hand => hand is { IsDestroyed: false, IsVisible: true });
            return number < 0 ? LessonGesture.None : gesturesByNumber[number];
        }
    }

    public override void OnCreated()
    {
        SwipeLeftHand = Object.GetWidget("Left");
        SwipeRightHand = Object.GetWidget("Right");
        JumpHand = Object.GetWidget("Jump");
        SlideHand = Object.GetWidget("Slide");
        TapHand = Object.GetWidget("Tap");
        captionText = Object.GetWidget<Text>("AnimText");
        foreach (SceneObject? hand in HandsByNumber) hand!.Get<ClipPlayer>()!.UsesRealTime = true;
    }

    internal static void ShowGesture(LessonGesture gesture) => enableHandTap(Array.IndexOf(gesturesByNumber, gesture));

    /// <summary>Shows the gesture with the given number: 0 swipe left, 1 swipe right, 2 swipe up to jump, 3 swipe down to slide, 4 tap.</summary>
    public static void enableHandTap(int val)
    {
        SceneObject?[] hands = HandsByNumber;
        string[] captions =
        [
            QEL_Constants.SwipeLeft, QEL_Constants.SwipeRight, QEL_Constants.SwipeUp, QEL_Constants.DownSwipe, QEL_Constants.TapToHitRobber,
        ];
        if (val >= 0 && val < hands.Length)
        {
            if (captionText is not null) captionText.Value = captions[val];
            for (int i = 0; i < hands.Length; i++) QEL_GameView.SetVisible(hands[i], i == val);
            QEL_GameView.SetVisible(TapHand?.GetWidget("Key"), !Input.UsesGamepad);
            QEL_GameView.SetVisible(TapHand?.GetWidget("Pad"), Input.UsesGamepad);
        }
        QEL_GameView.SetVisible(QEL_GameView.GestureHintPanel, true);
    }
}
