using System.Numerics;
using Engine;

namespace Game;

/// <summary>The splash screen: the hero's shape fills with colour while the town is read behind it.</summary>
public sealed partial class LoadingScreen : Component
{
    private const float Step = 0.009f, LoadsFrom = 0.1f, ReadyFrom = 0.9f;

    public float tempVal;
    public SceneLoad? async;
    public bool canSwitch;
    public Image? CharacterColorFilling;

    private SceneObject? eye;
    private Image square = null!;
    private bool townStands, leaves;

    public override void Created() => (CharacterColorFilling, square) = (Object.Widget<Image>("CharacterClr"), Object.Widget<Image>("Square"));

    public override void Started()
    {
        tempVal = 0;
        canSwitch = true;
        // Picture and camera outlive the change of scenes: the window is never empty.
        Object.Stays = true;
        eye = Scene.Find("Loading Camera");
        if (eye is not null) eye.Stays = true;
        showProgress();
        fillWindow();
    }

    public override void FixedStep()
    {
        if (tempVal < 1) tempVal += Step;
        if (tempVal >= LoadsFrom && canSwitch)
        {
            async = Scene.Load("Game");
            Fade.Awaited = true;
            // The town's first frame wants them all at once.
            _ = Content.Prepare(QEL_Hero.CastOfStart);
            canSwitch = false;
        }
        // Without its town the game would show this picture for ever.
        if (async is { Failed: true }) App.Quit();
        if (!QEL_GameView.Ready || tempVal <= ReadyFrom || leaves) return;
        leaves = true;
        foreach (string widget in (ReadOnlySpan<string>)["Title", "Grey", "CharacterClr"]) Object.Widget<ClipPlayer>(widget).Play();
        eye?.Destroy(1);
        Object.Destroy(1);
    }

    public override void Overlay()
    {
        showProgress();
        fillWindow();
    }

    public override void FrameStep()
    {
        if (Input.BackReleased && Input.UseBack()) App.PutAway();
        if (townStands || async is not { Done: true }) return;
        townStands = true;
        square.On = false;
        Fade.Begin();
    }

    // The picture of the square is twice as wide as high and keeps its shape: what a window has no room for lies outside.
    private void fillWindow()
    {
        Vector2 window = Object.Get<Canvas>()!.Window;
        square.Size = new Vector2(2, 1) * Math.Max(window.X / 2, window.Y);
    }

    private void showProgress()
    {
        if (CharacterColorFilling is { } picture) picture.Fill = tempVal;
    }
}
