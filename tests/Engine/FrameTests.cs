using System.Numerics;
using Engine;

namespace Tests.Engine;

public sealed class FrameTests : TestGame
{
    private static readonly List<string> calls = [];

    public FrameTests() => calls.Clear();

    private class CallRecorder : Component
    {
        public string Label = "";
        public Action<CallRecorder, string>? Answer;

        protected void Record(string what)
        {
            calls.Add(Label + what);
            Answer?.Invoke(this, what);
        }

        public void Tick() => calls.Add("tick");
        public void Once() => calls.Add("once");

        public override void OnCreated() => Record("created");
        public override void OnShown() => Record("shown");
        public override void OnStarted() => Record("started");
        public override void FrameStep() => Record("frame");
        public override void AfterStep() => Record("after");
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

    private static string TakeCalls()
    {
        string all = string.Join(' ', calls);
        calls.Clear();
        return all;
    }

    [Fact]
    public void Steps_run_in_the_order_of_the_frame()
    {
        FixedStepRecorder recorder = Add<FixedStepRecorder>();
        recorder.CallAfter(0, Call);
        recorder.StartCoroutine(Waits());
        Assert.Equal("created shown begins", TakeCalls());

        Step(2); // the first fixed step falls into the second frame
        Assert.Equal("started frame call after overlay fixed frame goes-on after overlay", TakeCalls());

        static void Call() => calls.Add("call");
        static IEnumerator<Wait> Waits()
        {
            calls.Add("begins");
            yield return Wait.Seconds(0.03);
            calls.Add("goes-on");
        }
    }

    [Fact]
    public void Object_hidden_at_first_is_created_when_it_is_shown()
    {
        var parent = new SceneObject("parent") { IsActive = false };
        var child = new SceneObject("child", parent);
        child.Add<CallRecorder>();
        Step();
        Assert.Equal("", TakeCalls());

        parent.IsActive = true;
        parent.IsActive = true;
        Step();
        parent.IsActive = false;
        parent.IsActive = true;
        child.Destroy();
        child.Destroy();
        Step();
        Assert.Equal("created shown started frame after overlay hidden shown hidden removed", TakeCalls());
        Assert.True(child.IsDestroyed);
        Assert.Null(parent.FindChild("child"));
    }

    [Fact]
    public void Component_added_during_a_step_takes_part_from_the_next_step_on()
    {
        SceneObject? late = null;
        CallRecorder first = Add<CallRecorder>();
        first.Label = "1-";
        first.Answer = (_, what) =>
        {
            if (what != "frame" || late is not null) return;
            late = new SceneObject("late");
            late.Add<CallRecorder>().Label = "2-";
        };
        Step();
        Assert.Equal("created shown 1-started 1-frame created shown 2-started 1-after 2-after 1-overlay 2-overlay", TakeCalls());
        Step();
        Assert.Equal("1-frame 2-frame 1-after 2-after 1-overlay 2-overlay", TakeCalls());
    }

    [Fact]
    public void Component_may_hide_its_own_object_while_it_is_shown()
    {
        CallRecorder hiding = new() { Answer = (t, what) => { if (what == "shown") t.Object.IsActive = false; } };
        var owner = new SceneObject("shy");
        owner.Add(hiding);
        owner.Add<CallRecorder>().Label = "2-";
        Step();
        Assert.False(owner.IsVisible);
        Assert.Equal("created shown hidden", TakeCalls());
    }

    [Fact]
    public void Exception_in_one_component_is_logged_and_the_others_continue()
    {
        CallRecorder failing = Add<CallRecorder>(name: "clumsy");
        failing.Answer = (_, what) => { if (what == "frame") throw new InvalidOperationException("oops"); };
        Add<CallRecorder>().Label = "2-";
        Step();
        Assert.Contains("2-frame", calls);
        Assert.Contains("clumsy", Assert.Single(Errors), StringComparison.Ordinal);
        Errors.Clear();
    }

    [Fact]
    public void Timed_calls_run_while_hidden_and_end_with_their_component()
    {
        CallRecorder host = Add<CallRecorder>();
        host.CallEvery(0, 0.1f, host.Tick);
        host.CallAfter(0.25f, host.Once);
        host.Object.IsActive = false;
        calls.Clear();
        StepSeconds(0.28);
        Assert.Equal(3, calls.Count(t => t == "tick"));
        Assert.Single(calls, "once");
        Assert.True(host.IsScheduled(nameof(CallRecorder.Tick)));
        Assert.False(host.IsScheduled(nameof(CallRecorder.Once)));

        host.CancelCalls(nameof(CallRecorder.Tick));
        host.CallAfter(0.1f, host.Once);
        host.Object.Destroy();
        calls.Clear();
        StepSeconds(0.3);
        Assert.Empty(calls);
    }

    [Fact]
    public void Timed_call_may_cancel_itself_and_one_without_delay_waits_for_the_next_frame()
    {
        CallRecorder host = Add<CallRecorder>();
        host.CallEvery(0, 0.001f, Thrice);
        calls.Clear();
        Step();
        Assert.Equal(3, calls.Count(t => t == "again"));
        Assert.DoesNotContain("once", calls);
        Step();
        Assert.Equal(3, calls.Count(t => t == "again"));
        Assert.Contains("once", calls);

        void Thrice()
        {
            calls.Add("again");
            if (calls.Count(t => t == "again") < 3) return;
            host.CancelAllCalls();
            host.CallAfter(0, host.Once);
        }
    }

    [Fact]
    public void Timed_calls_and_coroutines_survive_a_change_of_scenes()
    {
        CallRecorder host = Add<CallRecorder>();
        host.Object.SurvivesSceneChange = true;
        host.CallAfter(100, host.Once);
        host.StartCoroutine(Waits());
        StepSeconds(50);
        Open("none");
        Assert.Equal((1, 0), (Scene.OpenedCount, Clock.SceneTime));
        while (!calls.Contains("once")) Step();
        Step();
        Assert.Contains("waited", calls);
        Assert.InRange(Clock.RealTime, 100, 100.05);

        static IEnumerator<Wait> Waits()
        {
            yield return Wait.Seconds(100);
            calls.Add("waited");
        }
    }

    [Fact]
    public void Coroutine_waits_and_ends_when_its_object_is_hidden()
    {
        CallRecorder host = Add<CallRecorder>();
        Coroutine inner = host.StartCoroutine(Counting("inner", 2));
        Coroutine outer = host.StartCoroutine(After(inner));
        calls.Clear();
        Step(2);
        Assert.True(inner.HasEnded);
        Step();
        Assert.Contains("outer", calls);
        Assert.True(outer.HasEnded);

        Coroutine endless = host.StartCoroutine(Counting("endless", int.MaxValue));
        host.StartCoroutine(HidesItself());
        Assert.False(endless.HasEnded);
        Step();
        Assert.True(endless.HasEnded);
        Assert.Equal(["inner over", "endless over", "hidden", "own over"], calls.Where(static t => t is "hidden" || t.EndsWith("over", StringComparison.Ordinal)));

        IEnumerator<Wait> HidesItself()
        {
            try
            {
                yield return Wait.NextFrame;
                host.Object.IsActive = false;
            }
            finally { calls.Add("own over"); }
        }

        static IEnumerator<Wait> Counting(string what, int times)
        {
            try
            {
                for (int i = 0; i < times; i++) { calls.Add(what); yield return Wait.NextFrame; }
            }
            finally { calls.Add(what + " over"); }
        }

        static IEnumerator<Wait> After(Coroutine other)
        {
            yield return Wait.For(other);
            calls.Add("outer");
        }
    }

    [Fact]
    public void Exception_in_a_coroutine_or_its_wait_condition_ends_only_that_coroutine()
    {
        CallRecorder host = Add<CallRecorder>();
        Coroutine[] failing = [host.StartCoroutine(Fails(Wait.NextFrame)), host.StartCoroutine(Fails(Wait.For(() => throw new InvalidOperationException("oops"))))];
        host.CallAfter(0.1f, host.Once);
        StepSeconds(0.2);
        Assert.All(failing, static routine => Assert.True(routine.HasEnded));
        Assert.Equal(2, Errors.Count);
        Assert.Contains("once", calls);
        Errors.Clear();

        static IEnumerator<Wait> Fails(Wait first)
        {
            yield return first;
            throw new InvalidOperationException("oops");
        }
    }

    [Fact]
    public void No_fixed_steps_run_while_game_time_is_stopped()
    {
        Add<FixedStepRecorder>();
        Clock.TimeScale = 0;
        calls.Clear();
        Step(3);
        Assert.Equal("started frame after overlay frame after overlay frame after overlay", TakeCalls());
    }

    [Theory]
    [InlineData(0.01f, 0.01)]
    [InlineData(5f, 0.1)]      // after the window was dragged
    [InlineData(-1f, 0)]
    public void Frame_lasts_at_most_a_tenth_of_a_second(float real, double game)
    {
        Frame.Step(real);
        Assert.Equal(game, Clock.SceneTime, 6);
    }

    [Fact]
    public void Nothing_runs_while_the_game_is_in_the_background()
    {
        CallRecorder recorder = Add<CallRecorder>();
        Step();
        App.NotifyBackground();
        Step(10);
        double left = Clock.RealTime;
        calls.Clear();
        Step(10);
        Assert.Equal(left, Clock.RealTime);
        Assert.Empty(calls);
        App.NotifyForeground();
        Step();
        Assert.Contains("frame", calls);
        Assert.True(recorder.IsLive);
    }

    [Fact]
    public void Results_of_other_threads_come_before_system_events_between_frames()
    {
        Add<CallRecorder>();
        Step();
        calls.Clear();
        App.NotifyBackground();
        App.NotifyBackground();
        App.NotifyForeground();
        MainThread.Post(() => calls.Add("result"));
        Step();
        Assert.Equal("result left returned frame after overlay", TakeCalls());

        App.Quit(); // also reports that the app is left, because components save then
        App.Quit();
        Step(2);
        Assert.Equal("left quits", TakeCalls());
        Assert.True(App.ShouldExit);
    }

    [Fact]
    public void Disabled_component_takes_no_steps_but_keeps_its_timed_calls()
    {
        CallRecorder recorder = Add<CallRecorder>();
        recorder.CallAfter(0, recorder.Once);
        recorder.IsEnabled = false;
        Step();
        recorder.IsEnabled = true;
        Step();
        recorder.Remove();
        recorder.Remove();
        Step();
        Assert.Equal("created shown hidden once shown started frame after overlay hidden removed", TakeCalls());
    }

    private sealed class Mover : Component
    {
        public override void FixedStep() => Object.Position += Vector3.UnitX;
    }

    [Fact]
    public void Object_moved_in_fixed_steps_is_drawn_between_its_last_two_positions()
    {
        Mover mover = Add<Mover>();
        Frame.Step(0.05f); // two steps and a half
        Assert.Equal(2, mover.Object.Position.X);
        Interpolation.ApplyInterpolation();
        Assert.Equal(1.5f, mover.Object.Position.X, 3);
        Interpolation.RestoreRealPlaces();
        Assert.Equal(2, mover.Object.Position.X);

        mover.Object.Position = new(9, 0, 0); // a jump isn't interpolated
        Interpolation.ApplyInterpolation();
        Assert.Equal(9, mover.Object.Position.X);
    }

    private sealed class Settler : Component
    {
        public override void OnStarted() => Object.Position = new(9, 0, 0);
    }

    [Fact]
    public void Object_that_positions_itself_when_it_starts_is_drawn_there_at_once()
    {
        Settler settler = Add<Settler>();
        Frame.Step(0.03f); // a step and a half
        Interpolation.ApplyInterpolation();
        Assert.Equal(9, settler.Object.Position.X);
    }
}
