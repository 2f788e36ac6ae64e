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
        if (FullScreenCover.TryStepCover()) return;

        Clock.AdvanceGameTime();
        Canvas.UpdateAllLayouts();
        TapDispatcher.HandleInput();

        fixedStepAccumulator += Clock.DeltaTime;
        while (fixedStepAccumulator >= Clock.FixedStepSeconds)
        {
            RunFixedStep();
            fixedStepAccumulator -= Clock.FixedStepSeconds;
        }

        StepLists.RunFrameSteps();
        Scheduler.RunDueCalls();
        Coroutine.UpdateAll();
        AnimationSystem.Advance(Clock.DeltaTime);
        StepLists.RunAfterSteps();
    }

    private static void RunFixedStep()
    {
        // Runs before Interpolation.BeginFixedStep, so that objects that a component places in OnStarted are drawn there at once, without
        // interpolation.
        StepLists.StartNewComponents();
        Interpolation.BeginFixedStep();
        StepLists.RunFixedSteps();
        Physics.MoveBodies(Clock.FixedStepSeconds);
        Interpolation.EndFixedStep();
        Physics.ReportContacts();
    }

    /// <summary>
    /// Runs the immediate mode interface, which lies over the picture. Called once a frame after <see cref="Step"/>, before the window draws,
    /// and also without a window.
    /// </summary>
    public static void DrawOverlay()
    {
        if (App.IsPaused) return;
        Gui.BeginFrame();
        if (!FullScreenCover.TryDrawCover()) StepLists.DrawOverlays();
        Gui.EndFrame();
        Crossfade.UpdateOpacity();
    }

    /// <summary>How far the time of this frame has advanced from the last fixed step to the next one, from 0 to 1.</summary>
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
        // An empty frame clears what the immediate mode has drawn.
        Gui.BeginFrame();
        Gui.EndFrame();
        fixedStepAccumulator = 0;
    }
}
