/*
 * Steps the engine frame by frame and checks when components, timed calls, coroutines, system
 * events and motion interpolation take their turn. Recorder components append a word per callback
 * to one static list, and the tests compare that list as a string or count its entries after
 * stepping. Because setup already records calls such as "created" and "shown", many tests empty
 * the list before the part they measure. Tests that provoke exceptions also empty LoggedErrors
 * once they have checked it.
 */
using System.Numerics;
using Engine;

namespace Tests.Engine;

public sealed class FrameTests : TestGame
{
    private static readonly List<string> recordedCalls = [];

    /// <summary>
    /// xUnit makes a new instance for each test, so this keeps the static list from carrying calls
    /// over from the test before.
    /// </summary>
    public FrameTests() => recordedCalls.Clear();

    /// <summary>
    /// FixedStep isn't recorded here, so the expected strings don't depend on which frame a fixed
    /// step falls into. FixedStepRecorder adds it where that matters.
    /// </summary>
    private class CallRecorder : Component
    {
        /// <summary>
        /// Tells two recorders apart, as in "1-frame" and "2-frame". Calls made before it is set
        /// appear without it.
        /// </summary>
        public string Label = "";
        public Action<CallRecorder, string>? OnRecorded;

        protected void Record(string callName)
        {
            // The entry is added before OnRecorded runs, so a callback that throws or hides the
            // object has still been recorded.
            recordedCalls.Add(Label + callName);
            OnRecorded?.Invoke(this, callName);
        }

        /// <summary>
        /// Tick and Once serve as timed calls. They write bare words without Label, and their names
        /// are what IsScheduled and CancelCalls look for.
        /// </summary>
        public void Tick() => recordedCalls.Add("tick");
        public void Once() => recordedCalls.Add("once");

        public override void OnCreated() => Record("created");
        public override void OnShown() => Record("shown");
        public override void OnStarted() => Record("started");
        public override void FrameStep() => Record("frame");
        public override void LateFrameStep() => Record("after");
        public override void DrawOverlay() => Record("overlay");
        public override void OnAppInBackground() => Record("left");
        public override void OnAppInForeground() => Record("returned");
        public override void OnAppQuitting() => Record("quits");
        public override void OnHidden() => Record("hidden");
        public override void OnRemoved() => Record("removed");
    }

    private sealed class FixedStepRecorder : CallRecorder
    {
        public override void FixedStep() => Record("fixed");
    }

    /// <summary>
    /// Emptying the list on reading lets the next assertion see only what happened since.
    /// </summary>
    private static string GetAndClearCalls()
    {
        string callText = string.Join(' ', recordedCalls);
        recordedCalls.Clear();
        return callText;
    }

    [Fact]
    public void Component_methods_are_called_in_the_order_of_the_frame()
    {
        FixedStepRecorder recorder = CreateComponent<FixedStepRecorder>();
        recorder.CallAfter(0, RecordCall);
        recorder.StartCoroutine(RecordAndWait());
        // Creating the component runs OnCreated and OnShown at once, and a coroutine runs up to
        // its first yield inside StartCoroutine. A call with delay 0 still waits for a frame.
        Assert.Equal("created shown begins", GetAndClearCalls());

        StepFrames(2); // the first fixed step falls into the second frame
        // Fixed steps come before FrameStep, and timed calls and coroutines between FrameStep and
        // LateFrameStep. The wait of 0.03 seconds is over in the second frame.
        Assert.Equal("started frame call after overlay fixed frame goes-on after overlay", GetAndClearCalls());

        static void RecordCall() => recordedCalls.Add("call");
        static IEnumerator<Wait> RecordAndWait()
        {
            recordedCalls.Add("begins");
            yield return Wait.Seconds(0.03);
            recordedCalls.Add("goes-on");
        }
    }

    [Fact]
    public void Object_hidden_at_first_is_created_when_it_is_shown()
    {
        // A component added below a hidden parent isn't even created until the parent is shown, so
        // the first check finds no calls.
        var parent = new SceneObject("parent") { IsActive = false };
        var child = new SceneObject("child", parent);
        child.Add<CallRecorder>();
        StepFrames();
        Assert.Equal("", GetAndClearCalls());

        parent.IsActive = true;
        // Setting the same value again must have no effect, otherwise "shown" would appear twice
        // in a row.
        parent.IsActive = true;
        StepFrames();
        parent.IsActive = false;
        parent.IsActive = true;
        child.Destroy();
        // Destroying twice must report "hidden removed" only once.
        child.Destroy();
        StepFrames();
        // Hiding and showing take effect at once, without a frame in between. OnStarted isn't
        // repeated when the object is shown again.
        Assert.Equal("created shown started frame after overlay hidden shown hidden removed", GetAndClearCalls());
        Assert.True(child.IsDestroyed);
        Assert.Null(parent.FindChild("child"));
    }

    [Fact]
    public void Component_added_during_a_step_takes_part_from_the_next_step_on()
    {
        SceneObject? lateObject = null;
        CallRecorder firstRecorder = CreateComponent<CallRecorder>();
        firstRecorder.Label = "1-";
        firstRecorder.OnRecorded = (_, callName) =>
        {
            // Creates the second object only once, in the middle of the first FrameStep round.
            if (callName != "frame" || lateObject is not null) return;
            lateObject = new SceneObject("late");
            lateObject.Add<CallRecorder>().Label = "2-";
        };
        StepFrames();
        // Both "created shown" pairs lack a label because it is set after the component was added.
        // The late component starts in the same frame and joins the "after" round, but its first
        // "frame" comes only in the next one.
        Assert.Equal("created shown 1-started 1-frame created shown 2-started 1-after 2-after 1-overlay 2-overlay", GetAndClearCalls());
        StepFrames();
        Assert.Equal("1-frame 2-frame 1-after 2-after 1-overlay 2-overlay", GetAndClearCalls());
    }

    [Fact]
    public void Component_may_hide_its_own_object_while_it_is_shown()
    {
        // The recorder is built by hand so that OnRecorded is in place before Add calls OnShown.
        CallRecorder hidingRecorder = new() { OnRecorded = (recorder, callName) => { if (callName == "shown") recorder.Object.IsActive = false; } };
        var owner = new SceneObject("shy");
        owner.Add(hidingRecorder);
        owner.Add<CallRecorder>().Label = "2-";
        StepFrames();
        Assert.False(owner.IsVisible);
        // There is just one "created": the second component was added when the object was already
        // hidden, so it gets no calls.
        Assert.Equal("created shown hidden", GetAndClearCalls());
    }

    [Fact]
    public void Exception_in_one_component_is_logged_and_the_others_continue()
    {
        CallRecorder failingRecorder = CreateComponent<CallRecorder>(objectName: "clumsy");
        failingRecorder.OnRecorded = (_, callName) => { if (callName == "frame") throw new InvalidOperationException("oops"); };
        CreateComponent<CallRecorder>().Label = "2-";
        StepFrames();
        Assert.Contains("2-frame", recordedCalls);
        // Exactly one error may be logged, and it must name the object so that the faulty
        // component can be found.
        Assert.Contains("clumsy", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();
    }

    [Fact]
    public void Timed_calls_run_while_hidden_and_end_with_their_component()
    {
        CallRecorder recorder = CreateComponent<CallRecorder>();
        recorder.CallEvery(0.1f, recorder.Tick);
        recorder.CallAfter(0.25f, recorder.Once);
        recorder.Object.IsActive = false;
        recordedCalls.Clear();
        StepSeconds(0.28);
        // Three ticks fit into 0.28 seconds because the first doesn't wait for the interval: they
        // come at about 0, 0.1 and 0.2 seconds.
        Assert.Equal(3, recordedCalls.Count(call => call == "tick"));
        Assert.Single(recordedCalls, "once");
        // A repeating call stays scheduled, while a single one is forgotten once it has run.
        Assert.True(recorder.IsScheduled(nameof(CallRecorder.Tick)));
        Assert.False(recorder.IsScheduled(nameof(CallRecorder.Once)));

        recorder.CancelCalls(nameof(CallRecorder.Tick));
        ScheduledCall lastCall = recorder.CallAfter(0.1f, recorder.Once);
        recorder.Object.Destroy();
        // Destroying the object cancels its calls at once, not in the next frame.
        Assert.False(lastCall.IsPending);
        recordedCalls.Clear();
        StepSeconds(0.3);
        Assert.Empty(recordedCalls);
        // Scheduling on a destroyed component is allowed, but the call it returns is never
        // pending.
        Assert.False(recorder.CallAfter(0, recorder.Once).IsPending);
    }

    [Fact]
    public void Timed_call_is_pending_until_it_begins_or_is_cancelled()
    {
        CallRecorder recorder = CreateComponent<CallRecorder>();
        // Begins as true so that the test also fails if the timed call never runs.
        var wasPendingDuringCall = true;
        ScheduledCall call = null!, otherCall = recorder.CallAfter(0.1f, recorder.Once);
        // The lambda reads call, which is assigned only when CallAfter returns. This works because
        // a timed call doesn't run inside CallAfter.
        call = recorder.CallAfter(0.1f, () => wasPendingDuringCall = call.IsPending);
        otherCall.Cancel();
        Assert.Equal((true, false), (call.IsPending, otherCall.IsPending));
        recordedCalls.Clear();
        StepSeconds(0.2);
        Assert.False(wasPendingDuringCall);
        Assert.DoesNotContain("once", recordedCalls);
    }

    [Fact]
    public void Timed_call_may_cancel_itself_and_one_without_delay_waits_for_the_next_frame()
    {
        CallRecorder recorder = CreateComponent<CallRecorder>();
        // The interval is much shorter than a frame, so the call repeats within one frame until it
        // cancels itself.
        recorder.CallEvery(0.001f, CancelAfterThreeCalls);
        recordedCalls.Clear();
        StepFrames();
        Assert.Equal(3, recordedCalls.Count(call => call == "again"));
        // A call without delay made during the round of timed calls is left for the next frame, so
        // calls that schedule each other can't hold up a frame forever.
        Assert.DoesNotContain("once", recordedCalls);
        StepFrames();
        Assert.Equal(3, recordedCalls.Count(call => call == "again"));
        Assert.Contains("once", recordedCalls);

        void CancelAfterThreeCalls()
        {
            recordedCalls.Add("again");
            if (recordedCalls.Count(call => call == "again") < 3) return;
            // Must come before CallAfter, or it would cancel the new call too.
            recorder.CancelAllCalls();
            recorder.CallAfter(0, recorder.Once);
        }
    }

    [Fact]
    public void Timed_calls_and_coroutines_survive_a_change_of_scenes()
    {
        CallRecorder recorder = CreateComponent<CallRecorder>();
        recorder.Object.SurvivesSceneChange = true;
        recorder.CallAfter(100, recorder.Once);
        recorder.StartCoroutine(RecordAfterWaiting());
        StepSeconds(50);
        OpenScene("none");
        Assert.Equal(1, Scene.OpenedSceneCount);
        // Opening a scene sets SceneTime back to zero halfway through the wait. If the call went
        // by SceneTime, it would come at 150 seconds of real time instead of 100.
        Assert.Equal(0, Clock.SceneTime);
        while (!recordedCalls.Contains("once")) StepFrames();
        // One more frame lets the coroutine resume in case its wait ends just after the timed
        // call.
        StepFrames();
        Assert.Contains("waited", recordedCalls);
        Assert.InRange(Clock.RealTime, 100, 100.05);

        static IEnumerator<Wait> RecordAfterWaiting()
        {
            yield return Wait.Seconds(100);
            recordedCalls.Add("waited");
        }
    }

    [Fact]
    public void Coroutine_waits_and_ends_when_its_object_is_hidden()
    {
        CallRecorder recorder = CreateComponent<CallRecorder>();
        Coroutine inner = recorder.StartCoroutine(RecordEachFrame("inner", 2));
        Coroutine outer = recorder.StartCoroutine(RecordAfter(inner));
        recordedCalls.Clear();
        // The first "inner" was recorded inside StartCoroutine. The first frame brings the second
        // one, and the second frame ends the loop.
        StepFrames(2);
        Assert.True(inner.HasEnded);
        StepFrames();
        Assert.Contains("outer", recordedCalls);
        Assert.True(outer.HasEnded);

        Coroutine endless = recorder.StartCoroutine(RecordEachFrame("endless", int.MaxValue));
        recorder.StartCoroutine(HideOwnObject());
        Assert.False(endless.HasEnded);
        StepFrames();
        Assert.True(endless.HasEnded);
        // Hiding the object first ends the other coroutine, whose finally block runs, and then
        // calls OnHidden. Both happen inside the assignment to IsActive, so the coroutine that
        // hides the object reaches its own finally block last.
        Assert.Equal(["inner over", "endless over", "hidden", "own over"],
            recordedCalls.Where(static call => call is "hidden" || call.EndsWith("over", StringComparison.Ordinal)));

        IEnumerator<Wait> HideOwnObject()
        {
            try
            {
                yield return Wait.NextFrame;
                recorder.Object.IsActive = false;
            }
            finally { recordedCalls.Add("own over"); }
        }

        // The finally block leaves a trace whether the loop runs out or the coroutine is ended
        // from outside.
        static IEnumerator<Wait> RecordEachFrame(string name, int frameCount)
        {
            try
            {
                for (int i = 0; i < frameCount; i++) { recordedCalls.Add(name); yield return Wait.NextFrame; }
            }
            finally { recordedCalls.Add(name + " over"); }
        }

        static IEnumerator<Wait> RecordAfter(Coroutine coroutine)
        {
            yield return Wait.For(coroutine);
            recordedCalls.Add("outer");
        }
    }

    [Fact]
    public void Exception_in_a_coroutine_or_its_wait_condition_ends_only_that_coroutine()
    {
        CallRecorder recorder = CreateComponent<CallRecorder>();
        // The first coroutine fails in its own body after one frame. The second fails while its
        // condition is checked, so its body never continues past the yield.
        Coroutine[] failingCoroutines = [recorder.StartCoroutine(FailAfter(Wait.NextFrame)),
            recorder.StartCoroutine(FailAfter(Wait.For(() => throw new InvalidOperationException("oops"))))];
        recorder.CallAfter(0.1f, recorder.Once);
        StepSeconds(0.2);
        Assert.All(failingCoroutines, static coroutine => Assert.True(coroutine.HasEnded));
        Assert.Equal(2, LoggedErrors.Count);
        // Timed calls of the same component must go on after its coroutines have failed.
        Assert.Contains("once", recordedCalls);
        LoggedErrors.Clear();

        static IEnumerator<Wait> FailAfter(Wait firstWait)
        {
            yield return firstWait;
            throw new InvalidOperationException("oops");
        }
    }

    [Fact]
    public void No_fixed_steps_run_while_game_time_is_stopped()
    {
        CreateComponent<FixedStepRecorder>();
        // With a scale of 0 game time stands still, but frames are still stepped and drawn.
        Clock.TimeScale = 0;
        recordedCalls.Clear();
        StepFrames(3);
        Assert.Equal("started frame after overlay frame after overlay frame after overlay", GetAndClearCalls());
    }

    [Theory]
    [InlineData(0.01f, 0.01)]
    [InlineData(5f, 0.1)]      // after the window was dragged
    [InlineData(-1f, 0)]
    public void Frame_lasts_at_most_a_tenth_of_a_second(float realSeconds, double expectedGameSeconds)
    {
        Frame.Step(realSeconds);
        // Compares six decimals because 0.01f isn't exactly 0.01 once it becomes a double.
        Assert.Equal(expectedGameSeconds, Clock.SceneTime, 6);
    }

    [Fact]
    public void Nothing_runs_while_the_game_is_in_the_background()
    {
        CallRecorder recorder = CreateComponent<CallRecorder>();
        StepFrames();
        App.NotifyEnteredBackground();
        // The event is handled between frames, so some frames pass before the clock is read. From
        // then on it must stand still.
        StepFrames(10);
        double timeBefore = Clock.RealTime;
        recordedCalls.Clear();
        StepFrames(10);
        Assert.Equal(timeBefore, Clock.RealTime);
        Assert.Empty(recordedCalls);
        App.NotifyEnteredForeground();
        StepFrames();
        Assert.Contains("frame", recordedCalls);
        Assert.True(recorder.IsLive);
    }

    [Fact]
    public void Results_of_other_threads_come_before_system_events_between_frames()
    {
        CreateComponent<CallRecorder>();
        StepFrames();
        recordedCalls.Clear();
        App.NotifyEnteredBackground();
        App.NotifyEnteredBackground();
        App.NotifyEnteredForeground();
        // Posted last, yet expected first: results are handled before the queued system events.
        // The repeated background event gives only one "left".
        MainThread.Post(() => recordedCalls.Add("result"));
        StepFrames();
        Assert.Equal("result left returned frame after overlay", GetAndClearCalls());

        App.Quit(); // also reports that the app is left, because components save then
        App.Quit();
        StepFrames(2);
        // The second Quit adds nothing, and no frame runs after "quits".
        Assert.Equal("left quits", GetAndClearCalls());
        Assert.True(App.ShouldExit);
    }

    [Fact]
    public void Disabled_component_takes_no_steps_but_keeps_its_timed_calls()
    {
        CallRecorder recorder = CreateComponent<CallRecorder>();
        recorder.CallAfter(0, recorder.Once);
        recorder.IsEnabled = false;
        StepFrames();
        recorder.IsEnabled = true;
        StepFrames();
        recorder.Remove();
        recorder.Remove();
        StepFrames();
        // Disabling reports "hidden" at once, and only the timed call runs in that frame.
        // OnStarted waits for the first frame with the component enabled, and the second Remove
        // has no effect.
        Assert.Equal("created shown hidden once shown started frame after overlay hidden removed", GetAndClearCalls());
    }

    private sealed class Mover : Component
    {
        public override void FixedStep() => Object.Position += Vector3.UnitX;
    }

    [Fact]
    public void Object_moved_in_fixed_steps_is_drawn_between_its_last_two_positions()
    {
        Mover mover = CreateComponent<Mover>();
        Frame.Step(0.05f); // two steps and a half
        Assert.Equal(2, mover.Object.Position.X);
        MotionInterpolation.ApplyInterpolatedTransforms();
        // Half a step is left over, so the object is drawn halfway between 1 and 2.
        Assert.Equal(1.5f, mover.Object.Position.X, 3);
        // Puts the real position back, so that game code doesn't continue from the drawn one.
        MotionInterpolation.RestoreActualTransforms();
        Assert.Equal(2, mover.Object.Position.X);

        mover.Object.Position = new(9, 0, 0); // a jump isn't interpolated
        MotionInterpolation.ApplyInterpolatedTransforms();
        Assert.Equal(9, mover.Object.Position.X);
    }

    private sealed class StartPositioner : Component
    {
        public override void OnStarted() => Object.Position = new(9, 0, 0);
    }

    [Fact]
    public void Object_that_positions_itself_when_it_starts_is_drawn_there_at_once()
    {
        StartPositioner positioner = CreateComponent<StartPositioner>();
        Frame.Step(0.03f); // a step and a half
        // Blending from the origin would draw the object at about 4.5 for a moment.
        MotionInterpolation.ApplyInterpolatedTransforms();
        Assert.Equal(9, positioner.Object.Position.X);
    }
}
