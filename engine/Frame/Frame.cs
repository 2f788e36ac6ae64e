namespace Engine;

/// <summary>Runs one frame of the game in a fixed order. Called by the window and by tests.</summary>
public static class Frame
{
    private static double fixedStepAccumulator;

    /// <summary>Runs everything of one frame except the drawing.</summary>
    /// <param name="elapsedSeconds">The real time since the last frame.</param>
    public static void Step(float elapsedSeconds)
    {
        MainThread.RunPostedActions();
        App.RaisePendingEvents();
        if (App.IsPaused) return;

        Clock.BeginFrame(elapsedSeconds);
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

        ComponentSteps.RunFrameSteps();
        Scheduler.RunDueCalls();
        Coroutine.UpdateAll();
        AnimationSystem.Advance(Clock.DeltaTime);
        ComponentSteps.RunAfterSteps();
    }

    private static void RunFixedStep()
    {
        // Must run before MotionInterpolation.BeginFixedStep. Otherwise objects that OnStarted places would glide to their position.
        ComponentSteps.StartNewComponents();
        MotionInterpolation.BeginFixedStep();
        ComponentSteps.RunFixedSteps();
        Physics.MoveBodies(Clock.FixedStepSeconds);
        MotionInterpolation.EndFixedStep();
        Physics.UpdateAndReportContacts();
    }

    /// <summary>Draws the immediate mode interface. Called once a frame after <see cref="Step"/>, also without a window.</summary>
    public static void DrawOverlay()
    {
        if (App.IsPaused) return;
        Gui.BeginFrame();
        if (!FullScreenCover.TryDrawCover()) ComponentSteps.DrawOverlays();
        Gui.EndFrame();
        Crossfade.UpdateOpacity();
    }

    /// <summary>The progress from the last fixed step to the next one, from 0 to 1.</summary>
    internal static float FixedStepProgress => (float)(fixedStepAccumulator / Clock.FixedStepSeconds);

    /// <summary>Resets the engine to its state before the first scene. Start-up and tests call it.</summary>
    public static void Reset()
    {
        Log.Reset();
        Scene.Reset();
        ComponentSteps.Reset();
        Scheduler.Reset();
        Coroutine.Reset();
        MainThread.Reset();
        App.Reset();
        Clock.Reset();
        Input.ClearAllInput();
        Physics.ResetPhysicsWorld();
        AnimationSystem.RemoveAll();
        SoundInstance.Reset();
        MotionInterpolation.Reset();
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
        // Clears everything that was drawn in immediate mode.
        Gui.BeginFrame();
        Gui.EndFrame();
        fixedStepAccumulator = 0;
    }
}
