namespace Engine;

/// <summary>Something that covers the whole screen for a while, such as a video or a picture.</summary>
public interface ICurtain
{
    /// <summary>Handles this frame's input and advances by <see cref="Clock.RealFrame"/>.</summary>
    void Step();

    /// <summary>Draws over the whole screen with the <see cref="Gui"/>.</summary>
    void Paint();
}

/// <summary>
/// Shows something that covers the whole screen, and pauses the game meanwhile: its steps, clocks, scheduled calls, input and sound.
/// So a countdown that runs when a video begins has not run out when the video ends.
/// </summary>
public static class Curtain
{
    private static ICurtain? current;

    public static bool Down => current is not null;

    public static void Lower(ICurtain cover)
    {
        if (Down) throw new InvalidOperationException("the screen is covered already");
        current = cover;
        Fade.Begin();
        Taps.LetGo();
    }

    public static void Raise()
    {
        current = null;
        Fade.Begin();
        Haste.CountOnCurtain();
    }

    internal static bool Step()
    {
        if (current is null) return false;
        try { current.Step(); }
        catch (Exception exception)
        {
            Log.Error("what covers the screen", exception);
            Raise();
        }
        return true;
    }

    internal static bool Paint()
    {
        current?.Paint();
        return Down;
    }

    internal static void Fresh() => current = null;
}
