namespace Engine;

/// <summary>One frame of the game, in its fixed order. The window calls it, and so do tests.</summary>
public static class Frame
{
    private static double fixedTimeLeft;

    /// <summary>Runs everything of one frame but the drawing.</summary>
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
            // Start steps come before Glide.Begin: what they put somewhere is drawn there at once, not on its way.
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

    /// <summary>What is painted by hand over the picture. Called once a frame after the drawing, without a window too.</summary>
    public static void Overlay()
    {
        if (App.Rests) return;
        Gui.Begin();
        if (!Curtain.Paint()) Steps.Overlay();
        Gui.End();
        Fade.Step();
    }

    /// <summary>How far the picture stands between the last two fixed steps, 0 to 1.</summary>
    internal static float BetweenSteps => (float)(fixedTimeLeft / Clock.FixedStep);

    /// <summary>Puts the engine back to where it is before the first scene. Start-up and tests call it.</summary>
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
