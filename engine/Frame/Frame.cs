namespace Engine;

/// <summary>Runs one frame of the game in a fixed order. The window calls it, and so do tests.</summary>
public static class Frame
{
    private static double fixedTimeLeft;

    /// <summary>Runs everything of one frame except the drawing.</summary>
    /// <param name="seconds">The real time since the last frame.</param>
    public static void Step(float seconds)
    {
        MainThread.RunPosted();
        App.TellNews();
        if (App.Rests) return;

        Clock.Watch(seconds);
        Input.Begin();
        if (Curtain.Step()) return;

        Clock.Advance();
        Canvas.FitAll();
        Taps.Hand();

        for (fixedTimeLeft += Clock.Frame; fixedTimeLeft >= Clock.FixedStep; fixedTimeLeft -= Clock.FixedStep)
        {
            // Must run before Glide.Begin: objects that are placed here have to appear at their new place at once, not interpolated.
            Steps.Start();
            Glide.Begin();
            Steps.Fixed();
            Bodies.Step(Clock.FixedStep);
            Glide.End();
            Bodies.TellContacts();
        }

        Steps.Frame();
        Calls.RunDue();
        Routine.GoOn();
        Motion.Advance(Clock.Frame);
        Steps.After();
    }

    /// <summary>Draws the immediate mode interface over the picture. Called once a frame after the drawing, also without a window.</summary>
    public static void Overlay()
    {
        if (App.Rests) return;
        Gui.Begin();
        if (!Curtain.Paint()) Steps.Overlay();
        Gui.End();
        Fade.Step();
    }

    /// <summary>How far the drawn moment lies between the last two fixed steps, from 0 to 1.</summary>
    internal static float BetweenSteps => (float)(fixedTimeLeft / Clock.FixedStep);

    /// <summary>Resets the engine to its state before the first scene. Start-up and tests call it.</summary>
    public static void Fresh()
    {
        Log.Fresh();
        Scene.Fresh();
        Steps.Fresh();
        Calls.Fresh();
        Routine.Fresh();
        MainThread.Fresh();
        App.Fresh();
        Clock.Fresh();
        Input.Fresh();
        Bodies.Fresh();
        Motion.Fresh();
        Glide.Fresh();
        Surroundings.Fresh();
        Taps.Fresh();
        Fade.Fresh();
        Panel.Fresh();
        Preferences.Fresh();
        Database.CloseAll();
        Web.Fresh();
        Services.Fresh();
        Curtain.Fresh();
        Server.Fresh();
        fixedTimeLeft = 0;
    }
}
