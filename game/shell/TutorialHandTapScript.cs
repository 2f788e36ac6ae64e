using Engine;

namespace Game;

/// <summary>Shows the player in a lesson which gesture to make: an animated hand swipes or taps.</summary>
public sealed class TutorialHandTapScript : Component
{
    public static SceneObject? LeftObj, RightObj, JumpObj, SlideObj, TapObj;
    public static Text? AnimText;

    private static SceneObject?[] HandsByGesture => [LeftObj, RightObj, JumpObj, SlideObj, TapObj];

    /// <summary>The number of the gesture that is visible now, or -1 for none. <see cref="enableHandTap"/> lists the numbers.</summary>
    internal static int VisibleGestureNumber => Array.FindIndex(HandsByGesture, static hand => hand is { IsDestroyed: false, IsVisible: true });

    public override void OnCreated()
    {
        LeftObj = Object.GetWidget("Left");
        RightObj = Object.GetWidget("Right");
        JumpObj = Object.GetWidget("Jump");
        SlideObj = Object.GetWidget("Slide");
        TapObj = Object.GetWidget("Tap");
        AnimText = Object.GetWidget<Text>("AnimText");
        foreach (SceneObject? hand in HandsByGesture) hand!.Get<ClipPlayer>()!.UsesRealTime = true;
    }

    /// <summary>Shows the gesture with the given number: 0 swipe left, 1 swipe right, 2 swipe up to jump, 3 swipe down to slide, 4 tap.</summary>
    public static void enableHandTap(int val)
    {
        SceneObject?[] hands = HandsByGesture;
        string[] captions =
        [
            QEL_Constants.SwipeLeft, QEL_Constants.SwipeRight, QEL_Constants.SwipeUp, QEL_Constants.DownSwipe, QEL_Constants.DemoTap,
        ];
        if (val >= 0 && val < hands.Length)
        {
            if (AnimText is not null) AnimText.Value = captions[val];
            for (int i = 0; i < hands.Length; i++) QEL_GameView.SetVisible(hands[i], i == val);
            QEL_GameView.SetVisible(TapObj?.GetWidget("Key"), !Input.UsesGamepad);
            QEL_GameView.SetVisible(TapObj?.GetWidget("Pad"), Input.UsesGamepad);
        }
        QEL_GameView.SetVisible(QEL_GameView.TutorialHandTapCanvas, true);
    }
}
