namespace Engine;

/// <summary>Runs one frame of the game in a fixed order. Called by the window and by tests.</summary>
public static class Frame
{
    private static double fixedStepAccumulatorSeconds;

    /// <summary>Runs everything of one frame except the drawing.</summary>
    /// <param name="elapsedSeconds">The real time since the last frame.</param>
    public static void Step(float elapsedSeconds)
    {
        MainThread.RunPostedActions();
        App.RaisePendingAppEvents();
        if (App.IsPaused) return;

        Clock.BeginFrame(elapsedSeconds);
        Input.BeginFrame();
        if (FullScreenCover.TryUpdateCover()) return;

        Clock.AdvanceGameTime();
        Physics.AdvanceTime();
        Canvas.UpdateAllLayouts();
        TapDispatcher.HandleInput();

        fixedStepAccumulatorSeconds += Clock.DeltaTime;
        while (fixedStepAccumulatorSeconds >= Clock.FixedStepSeconds)
        {
            RunFixedStep();
            fixedStepAccumulatorSeconds -= Clock.FixedStepSeconds;
        }

        ComponentSteps.RunFrameSteps();
        Scheduler.RunDueCalls();
        Coroutine.ResumeDueCoroutines();
        AnimationSystem.Advance(Clock.DeltaTime);
        ComponentSteps.RunLateFrameSteps();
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
    internal static float FixedStepProgress => (float)(fixedStepAccumulatorSeconds / Clock.FixedStepSeconds);

    /// <summary>Resets the engine to its state before the first scene. Start-up and tests call it.</summary>
    public static void ResetEngine()
    {
        Log.ResetMinLevel();
        Scene.ResetToEmptyScene();
        ComponentSteps.RemoveAllComponents();
        Scheduler.DiscardAllCalls();
        Coroutine.DiscardAllCoroutines();
        MainThread.DiscardPostedActions();
        App.ResetAppState();
        Clock.ResetAllClocks();
        Input.ClearAllInput();
        Physics.ResetPhysicsWorld();
        AnimationSystem.RemoveAll();
        SoundInstance.ForgetStartedSounds();
        MotionInterpolation.DiscardStoredMoves();
        Atmosphere.SetDefaultAtmosphere();
        TapDispatcher.ResetTouchesAndKeys();
        Crossfade.CancelFade();
        Panel.ResetTranslator();
        Button.PlaySound = null;
        Preferences.DiscardLoadedValues();
        Database.CloseAll();
        Web.RemoveNetworkOverride();
        Services.ReplaceByRecorders();
        FullScreenCover.DiscardCover();
        Server.ForgetServerAndPlayer();
        // Clears everything that was drawn in immediate mode.
        Gui.BeginFrame();
        Gui.EndFrame();
        fixedStepAccumulatorSeconds = 0;
    }
}
