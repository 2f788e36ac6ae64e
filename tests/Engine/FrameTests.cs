using System.Numerics;
using Engine;

namespace Tests.Engine;

public sealed class FrameTests : TestGame
{
    private static readonly List<string> told = [];

    public FrameTests() => told.Clear();

    private class Teller : Component
    {
        public string Label = "";
        public Action<Teller, string>? Answer;

        protected void Tell(string what)
        {
            told.Add(Label + what);
            Answer?.Invoke(this, what);
        }

        public void Tick() => told.Add("tick");
        public void Once() => told.Add("once");

        public override void Created() => Tell("created");
        public override void Shown() => Tell("shown");
        public override void Started() => Tell("started");
        public override void FrameStep() => Tell("frame");
        public override void AfterStep() => Tell("after");
        public override void Overlay() => Tell("overlay");
        public override void AppLeft() => Tell("left");
        public override void AppReturned() => Tell("returned");
        public override void AppQuits() => Tell("quits");
        public override void Hidden() => Tell("hidden");
        public override void Removed() => Tell("removed");
    }

    private sealed class FixedTeller : Teller
    {
        public override void FixedStep() => Tell("fixed");
    }

    private static string TakeTold()
    {
        string all = string.Join(' ', told);
        told.Clear();
        return all;
    }

    [Fact]
    public void Steps_come_in_the_order_of_the_frame()
    {
        FixedTeller teller = Add<FixedTeller>();
        teller.After(0, Call);
        teller.Run(Waits());
        Assert.Equal("created shown begins", TakeTold());

        Step(2); // the first fixed step falls into the second frame
        Assert.Equal("started frame call after overlay fixed frame goes-on after overlay", TakeTold());

        static void Call() => told.Add("call");
        static IEnumerator<Wait> Waits()
        {
            told.Add("begins");
            yield return Wait.Seconds(0.03);
            told.Add("goes-on");
        }
    }

    [Fact]
    public void An_object_hidden_at_first_is_created_when_it_is_shown()
    {
        var parent = new SceneObject("parent") { Active = false };
        var child = new SceneObject("child", parent);
        child.Add<Teller>();
        Step();
        Assert.Equal("", TakeTold());

        parent.Active = true;
        parent.Active = true;
        Step();
        parent.Active = false;
        parent.Active = true;
        child.Destroy();
        child.Destroy();
        Step();
        Assert.Equal("created shown started frame after overlay hidden shown hidden removed", TakeTold());
        Assert.True(child.Gone);
        Assert.Null(parent.Child("child"));
    }

    [Fact]
    public void Who_is_added_or_shown_in_a_phase_steps_from_the_next_frame_on()
    {
        SceneObject? late = null;
        Teller first = Add<Teller>();
        first.Label = "1-";
        first.Answer = (_, what) =>
        {
            if (what != "frame" || late is not null) return;
            late = new SceneObject("late");
            late.Add<Teller>().Label = "2-";
        };
        Step();
        Assert.Equal("created shown 1-started 1-frame created shown 2-started 1-after 2-after 1-overlay 2-overlay", TakeTold());
        Step();
        Assert.Equal("1-frame 2-frame 1-after 2-after 1-overlay 2-overlay", TakeTold());
    }

    [Fact]
    public void A_component_may_hide_its_own_object_while_it_is_shown()
    {
        Teller shy = new() { Answer = (t, what) => { if (what == "shown") t.Object.Active = false; } };
        var owner = new SceneObject("shy");
        owner.Add(shy);
        owner.Add<Teller>().Label = "2-";
        Step();
        Assert.False(owner.Visible);
        Assert.Equal("created shown hidden", TakeTold());
    }

    [Fact]
    public void A_slip_in_one_component_is_logged_and_the_others_go_on()
    {
        Teller clumsy = Add<Teller>(name: "clumsy");
        clumsy.Answer = (_, what) => { if (what == "frame") throw new InvalidOperationException("oops"); };
        Add<Teller>().Label = "2-";
        Step();
        Assert.Contains("2-frame", told);
        Assert.Contains("clumsy", Assert.Single(Errors), StringComparison.Ordinal);
        Errors.Clear();
    }

    [Fact]
    public void Timed_calls_go_by_name_run_while_hidden_and_end_with_their_host()
    {
        Teller host = Add<Teller>();
        host.Every(0, 0.1f, host.Tick);
        host.After(0.25f, host.Once);
        host.Object.Active = false;
        told.Clear();
        StepSeconds(0.28);
        Assert.Equal(3, told.Count(t => t == "tick"));
        Assert.Single(told, "once");
        Assert.True(host.Waiting(nameof(Teller.Tick)));
        Assert.False(host.Waiting(nameof(Teller.Once)));

        host.Cancel(nameof(Teller.Tick));
        host.After(0.1f, host.Once);
        host.Object.Destroy();
        told.Clear();
        StepSeconds(0.3);
        Assert.Empty(told);
    }

    [Fact]
    public void A_timed_call_may_end_itself_and_one_without_delay_waits_for_the_next_frame()
    {
        Teller host = Add<Teller>();
        host.Every(0, 0.001f, Thrice);
        told.Clear();
        Step();
        Assert.Equal(3, told.Count(t => t == "again"));
        Assert.DoesNotContain("once", told);
        Step();
        Assert.Equal(3, told.Count(t => t == "again"));
        Assert.Contains("once", told);

        void Thrice()
        {
            told.Add("again");
            if (told.Count(t => t == "again") < 3) return;
            host.CancelAll();
            host.After(0, host.Once);
        }
    }

    [Fact]
    public void What_waits_does_not_notice_a_change_of_scenes()
    {
        Teller host = Add<Teller>();
        host.Object.Stays = true;
        host.After(100, host.Once);
        host.Run(Waits());
        StepSeconds(50);
        Open("none");
        Assert.Equal((1, 0), (Scene.Opened, Clock.Now));
        while (!told.Contains("once")) Step();
        Step();
        Assert.Contains("waited", told);
        Assert.InRange(Clock.Running, 100, 100.05);

        static IEnumerator<Wait> Waits()
        {
            yield return Wait.Seconds(100);
            told.Add("waited");
        }
    }

    [Fact]
    public void A_routine_waits_and_ends_when_its_host_is_hidden()
    {
        Teller host = Add<Teller>();
        Routine inner = host.Run(Counting("inner", 2));
        Routine outer = host.Run(After(inner));
        told.Clear();
        Step(2);
        Assert.True(inner.Over);
        Step();
        Assert.Contains("outer", told);
        Assert.True(outer.Over);

        Routine endless = host.Run(Counting("endless", int.MaxValue));
        host.Run(HidesItself());
        Assert.False(endless.Over);
        Step();
        Assert.True(endless.Over);
        Assert.Equal(["inner over", "endless over", "hidden", "own over"], told.Where(static t => t is "hidden" || t.EndsWith("over", StringComparison.Ordinal)));

        IEnumerator<Wait> HidesItself()
        {
            try
            {
                yield return Wait.Frame;
                host.Object.Active = false;
            }
            finally { told.Add("own over"); }
        }

        static IEnumerator<Wait> Counting(string what, int times)
        {
            try
            {
                for (int i = 0; i < times; i++) { told.Add(what); yield return Wait.Frame; }
            }
            finally { told.Add(what + " over"); }
        }

        static IEnumerator<Wait> After(Routine other)
        {
            yield return Wait.For(other);
            told.Add("outer");
        }
    }

    [Fact]
    public void A_slip_in_a_routine_or_in_what_it_waits_for_ends_it_alone()
    {
        Teller host = Add<Teller>();
        Routine[] clumsy = [host.Run(Slips(Wait.Frame)), host.Run(Slips(Wait.For(() => throw new InvalidOperationException("oops"))))];
        host.After(0.1f, host.Once);
        StepSeconds(0.2);
        Assert.All(clumsy, static routine => Assert.True(routine.Over));
        Assert.Equal(2, Errors.Count);
        Assert.Contains("once", told);
        Errors.Clear();

        static IEnumerator<Wait> Slips(Wait first)
        {
            yield return first;
            throw new InvalidOperationException("oops");
        }
    }

    [Fact]
    public void While_game_time_stands_still_there_are_no_fixed_steps()
    {
        Add<FixedTeller>();
        Clock.Scale = 0;
        told.Clear();
        Step(3);
        Assert.Equal("started frame after overlay frame after overlay frame after overlay", TakeTold());
    }

    [Theory]
    [InlineData(0.01f, 0.01)]
    [InlineData(5f, 0.1)]      // a window that was dragged
    [InlineData(-1f, 0)]
    public void A_frame_lasts_a_tenth_of_a_second_at_most(float real, double game)
    {
        Frame.Step(real);
        Assert.Equal(game, Clock.Now, 6);
    }

    [Fact]
    public void Nothing_moves_in_the_background()
    {
        Teller teller = Add<Teller>();
        Step();
        App.Leave();
        Step(10);
        double left = Clock.Running;
        told.Clear();
        Step(10);
        Assert.Equal(left, Clock.Running);
        Assert.Empty(told);
        App.Return();
        Step();
        Assert.Contains("frame", told);
        Assert.True(teller.Live);
    }

    [Fact]
    public void Between_frames_come_results_of_other_threads_and_then_the_systems_news()
    {
        Add<Teller>();
        Step();
        told.Clear();
        App.Leave();
        App.Leave();
        App.Return();
        MainThread.Post(() => told.Add("result"));
        Step();
        Assert.Equal("result left returned frame after overlay", TakeTold());

        App.Quit(); // whoever saves when the app is left has saved
        App.Quit();
        Step(2);
        Assert.Equal("left quits", TakeTold());
        Assert.True(App.Over);
    }

    [Fact]
    public void A_component_that_is_off_takes_no_steps_but_keeps_its_calls()
    {
        Teller teller = Add<Teller>();
        teller.After(0, teller.Once);
        teller.On = false;
        Step();
        teller.On = true;
        Step();
        teller.Remove();
        teller.Remove();
        Step();
        Assert.Equal("created shown hidden once shown started frame after overlay hidden removed", TakeTold());
    }

    private sealed class Mover : Component
    {
        public override void FixedStep() => Object.Position += Vector3.UnitX;
    }

    [Fact]
    public void What_moves_in_fixed_steps_is_drawn_between_its_last_two_places()
    {
        Mover mover = Add<Mover>();
        Frame.Step(0.05f); // two steps and a half
        Assert.Equal(2, mover.Object.Position.X);
        Glide.ToPicture();
        Assert.Equal(1.5f, mover.Object.Position.X, 3);
        Glide.ToTruth();
        Assert.Equal(2, mover.Object.Position.X);

        mover.Object.Position = new(9, 0, 0); // a jump leaves no trace
        Glide.ToPicture();
        Assert.Equal(9, mover.Object.Position.X);
    }

    private sealed class Settler : Component
    {
        public override void Started() => Object.Position = new(9, 0, 0);
    }

    [Fact]
    public void Whoever_puts_himself_somewhere_as_he_starts_is_drawn_there_at_once()
    {
        Settler settler = Add<Settler>();
        Frame.Step(0.03f); // a step and a half
        Glide.ToPicture();
        Assert.Equal(9, settler.Object.Position.X);
    }
}
