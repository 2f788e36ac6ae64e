namespace Engine;

/// <summary>Implemented by everything that covers the whole screen for a while, such as a video.</summary>
public interface IFullScreenCover
{
    /// <summary>Handles this frame's input, and advances the cover by <see cref="Clock.RealDeltaTime"/>.</summary>
    void Step();

    /// <summary>Draws over the whole screen with the <see cref="Gui"/>.</summary>
    void Draw();
}

/// <summary>
/// Covers the whole screen, for example with a video, and pauses the game below: its steps, clocks, scheduled calls, input and sound.
/// </summary>
public static class FullScreenCover
{
    private static IFullScreenCover? currentCover;

    public static bool IsShown => currentCover is not null;

    public static void Show(IFullScreenCover cover)
    {
        if (IsShown) throw new InvalidOperationException("the screen is covered already");
        currentCover = cover;
        Crossfade.BeginFade();
        TapDispatcher.ReleaseAllFingers();
    }

    public static void Hide()
    {
        currentCover = null;
        Crossfade.BeginFade();
        PressDebouncer.RecordPressOnFullScreenCover();
    }

    /// <summary>Updates the current cover. Returns false if there is none.</summary>
    internal static bool TryUpdateCover()
    {
        if (currentCover is null) return false;
        TapDispatcher.HandleTouches();
        RunOrHide(currentCover.Step);
        return true;
    }

    /// <summary>Draws the current cover. Returns false if there is none.</summary>
    internal static bool TryDrawCover()
    {
        if (currentCover is null) return false;
        RunOrHide(currentCover.Draw);
        return true;
    }

    // Hides a cover that throws an exception, so that the player can continue the game.
    private static void RunOrHide(Action action)
    {
        try { action(); }
        catch (Exception exception)
        {
            Log.Error("full-screen cover", exception);
            Hide();
        }
    }

    internal static void DiscardCover() => currentCover = null;
}
