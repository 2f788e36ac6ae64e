namespace Engine;

/// <summary>Runs one frame of the game in a fixed order. The window calls it, and so do tests.</summary>
public static class Frame
{
    private static double fixedStepAccumulator;

    /// <summary>Runs everything of one frame except the drawing.</summary>
    /// <param name="seconds">The real time since the last frame.</param>
    public static void Step(float seconds)
    {
        MainThread.RunPostedActions();
        App.RaisePendingEvents();
        if (App.IsPaused) return;

        Clock.BeginFrame(seconds);
        Input.BeginFrame();
        if (FullScreenCover.Step()) return;

        Clock.AdvanceGameTime();
        Canvas.UpdateAllLayouts();
        TapDispatcher.Update();

        for (fixedStepAccumulator += Clock.DeltaTime; fixedStepAccumulator >= Clock.FixedStepSeconds; fixedStepAccumulator -= Clock.FixedStepSeconds)
        {
            // Must run before Interpolation.BeginFixedStep: objects that are placed here have to appear at their new place at once, not interpolated.
            StepLists.Start();
            Interpolation.BeginFixedStep();
            StepLists.RunFixedSteps();
            Physics.Step(Clock.FixedStepSeconds);
            Interpolation.EndFixedStep();
            Physics.ReportContacts();
        }

        StepLists.RunFrameSteps();
        Scheduler.RunDueCalls();
        Coroutine.UpdateAll();
        AnimationSystem.Advance(Clock.DeltaTime);
        StepLists.RunAfterSteps();
    }

    /// <summary>
    /// Runs the immediate mode interface, which lies over the picture. Called once a frame after <see cref="Step"/>, before the window draws,
    /// and also without a window.
    /// </summary>
    public static void DrawOverlay()
    {
        if (App.IsPaused) return;
        Gui.Begin();
        if (!FullScreenCover.Draw()) StepLists.DrawOverlays();
        Gui.End();
        Crossfade.Step();
    }

    /// <summary>How far the drawn moment lies between the last two fixed steps, from 0 to 1.</summary>
    internal static float FixedStepFraction => (float)(fixedStepAccumulator / Clock.FixedStepSeconds);

    /// <summary>Resets the engine to its state before the first scene. Start-up and tests call it.</summary>
    public static void Reset()
    {
        Log.Reset();
        Scene.Reset();
        StepLists.Reset();
        Scheduler.Reset();
        Coroutine.Reset();
        MainThread.Reset();
        App.Reset();
        Clock.Reset();
        Input.Reset();
        Physics.Reset();
        AnimationSystem.Reset();
        Interpolation.Reset();
        Atmosphere.Reset();
        TapDispatcher.Reset();
        Crossfade.Reset();
        Panel.Reset();
        Preferences.Reset();
        Database.CloseAll();
        Web.Reset();
        Services.Reset();
        FullScreenCover.Reset();
        Server.Reset();
        fixedStepAccumulator = 0;
    }
}
