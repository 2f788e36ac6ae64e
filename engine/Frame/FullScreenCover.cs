namespace Engine;

/// <summary>Something that covers the whole screen for a while, such as a video or a picture.</summary>
public interface IFullScreenCover
{
    /// <summary>Handles this frame's input and advances by <see cref="Clock.RealDeltaTime"/>.</summary>
    void Step();

    /// <summary>Draws over the whole screen with the <see cref="Gui"/>.</summary>
    void Draw();
}

/// <summary>
/// Shows something that covers the whole screen, and pauses the game meanwhile: its steps, clocks, scheduled calls, input and sound.
/// So a countdown that runs when a video begins has not run out when the video ends.
/// </summary>
public static class FullScreenCover
{
    private static IFullScreenCover? current;

    public static bool IsShown => current is not null;

    public static void Show(IFullScreenCover cover)
    {
        if (IsShown) throw new InvalidOperationException("the screen is covered already");
        current = cover;
        Crossfade.Begin();
        TapDispatcher.ReleaseAll();
    }

    public static void Hide()
    {
        current = null;
        Crossfade.Begin();
        PressDebouncer.RecordPressOnCover();
    }

    internal static bool Step()
    {
        if (current is null) return false;
        try { current.Step(); }
        catch (Exception exception)
        {
            Log.Error("what covers the screen", exception);
            Hide();
        }
        return true;
    }

    internal static bool Draw()
    {
        current?.Draw();
        return IsShown;
    }

    internal static void Reset() => current = null;
}
