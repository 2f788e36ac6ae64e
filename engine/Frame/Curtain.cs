namespace Engine;

/// <summary>Something that covers the whole screen for a while: a film, a picture.</summary>
public interface ICurtain
{
    /// <summary>Takes this frame's input and time (<see cref="Clock.RealFrame"/>).</summary>
    void Step();

    /// <summary>Paints over the whole screen, with the <see cref="Gui"/>.</summary>
    void Paint();
}

/// <summary>
/// While one is down, the game beneath stands still: no step, no clock, no call, no touch, no sound. Five seconds that a
/// player has for an answer are not over when he comes back from a film.
/// </summary>
public static class Curtain
{
    private static ICurtain? down;

    public static bool Down => down is not null;

    public static void Lower(ICurtain what)
    {
        if (Down) throw new InvalidOperationException("the screen is covered already");
        down = what;
        Fade.Begin();
        Taps.LetGo();
    }

    public static void Raise()
    {
        down = null;
        Fade.Begin();
        Haste.CountOnCurtain();
    }

    internal static bool Step()
    {
        if (down is null) return false;
        try { down.Step(); }
        catch (Exception slip)
        {
            Log.Error("what covers the screen", slip);
            Raise();
        }
        return true;
    }

    internal static bool Paint()
    {
        down?.Paint();
        return Down;
    }

    internal static void Fresh() => down = null;
}
