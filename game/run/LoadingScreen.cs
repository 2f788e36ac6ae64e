using System.Numerics;
using Engine;

namespace Game;

/// <summary>The splash screen. The hero's silhouette fills with colour while the town is loaded in the background.</summary>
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
        // Picture and camera stay while the scenes change, so that the window is never empty.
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
            // Preload these characters, because the first frame of the town needs all of them at once.
            _ = Content.Prepare(QEL_Hero.CastOfStart);
            canSwitch = false;
        }
        // Without the town the game can't continue and would show the splash screen for ever.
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

    // Fills the window with the picture of the square, which is twice as wide as high. It keeps its proportions, and what doesn't fit is cut off.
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
