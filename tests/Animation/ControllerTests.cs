/*
 * Drives the shipped controllers with parameters and direct Play calls, then checks which state is
 * reached and which events are raised at what time. CreateFigure builds a bare object with an
 * Animator and an EventRecorder, so no model or bones are involved. The state tests describe their
 * input as text that PlaySteps carries out. The other tests step the frames themselves, because
 * they depend on the exact moment at which a parameter changes or the recorded events are cleared.
 */
using Engine;

namespace Tests.Animation;

/// <summary>Checks the states and events of the shipped animation controllers, on a figure without a model.</summary>
public sealed class ControllerTests : TestGame
{
    /// <summary>
    /// Stores the scene time with each event, so that a test can check the moment as well as the
    /// order.
    /// </summary>
    private sealed class EventRecorder : Component, IAnimationEventReceiver
    {
        public List<(int Value, double Time)> Events { get; } = [];

        public void OnAnimationEvent(int eventNumber) => Events.Add((eventNumber, Clock.SceneTime));
    }

    /// <summary>
    /// The recorder has to be on the same object as the animator in these tests. It comes after the
    /// animator and therefore misses anything raised while that is being added.
    /// </summary>
    private static (Animator Animator, EventRecorder EventRecorder) CreateFigure(string controllerPath)
    {
        var figure = new SceneObject("figure");
        var animator = new Animator { ControllerPath = controllerPath };
        figure.Add(animator);
        return (animator, figure.Add<EventRecorder>());
    }

    /// <summary>
    /// Carries out steps, which are separated by commas: "2" sets the parameter to 2, "2@0.3" sets it after 0.3 seconds,
    /// "@0.3" only waits, and ">Kick 0.35" plays a state from 35 % of its clip on.
    /// </summary>
    private static void PlaySteps(Animator animator, string parameterName, string steps)
    {
        // The separator is a comma with a space. Without the space two steps would be read as one.
        foreach (string step in steps.Split(", "))
        {
            if (step[0] == '>')
            {
                // ">Running" starts at the beginning of the clip, ">Pick 0.25" at a quarter of it.
                string[] stateAndProgress = step[1..].Split(' ');
                animator.Play(stateAndProgress[0], 0, stateAndProgress.Length > 1 ? ParseNumber(stateAndProgress[1]) : 0);
                continue;
            }
            string[] valueAndDelay = step.Split('@');
            if (valueAndDelay.Length > 1) StepSeconds(ParseNumber(valueAndDelay[1]));
            if (valueAndDelay[0].Length > 0) animator.SetParameter(parameterName, (int)ParseNumber(valueAndDelay[0]));
        }
        StepSeconds(0.25); // until all crossfades have ended
    }

    [Theory]
    [InlineData("0", "Idle")]
    [InlineData("1", "IdleToRun")]
    [InlineData("1, @1", "Running")]               // no component reacted to event 49
    [InlineData(">Running, 1", "Running")]
    [InlineData(">RunBlend, 1, @0.3", "Running")]
    [InlineData(">Running, 2", "Jump")]
    [InlineData(">Running, 2, 1@0.3", "Jump")]      // the next state begins after the landing
    [InlineData(">Running, 2, 1@0.6", "Running")]
    [InlineData(">Running, 2, 10@0.3, 1@0.02", "Jump")] // a change of lane in the air
    [InlineData(">Running, 2, 3@0.3", "Sliding")]
    [InlineData(">Running, 3, 2@0.3", "Jump")]
    [InlineData(">Running, 3, 1@0.3", "Sliding")]
    [InlineData(">Running, 2, 5@0.3", "GameOver")]
    [InlineData(">Running, 10", "LeftLaneShift")]
    [InlineData(">Running, 11, 1@0.1", "Running")]
    [InlineData(">Running, 9, 10@0.3", "Kick")]     // only the running states allow a change of lane
    [InlineData(">Running, 9, 13@0.3", "Throw")]
    [InlineData(">Running, 12, 1@0.5", "Leftkick")]
    [InlineData(">Pick 0.25, 4, 1@0.3", "Pick")]
    [InlineData(">Running, 7", "Running")]          // hits are played by name
    [InlineData(">Running, 7, >FallBack, 1@0.5, 2@2", "FallBack")]
    [InlineData(">Running, 5, 8@0.5, 16@0.5, 1@1", "GameOver")]
    [InlineData(">Running, 24, 0@3.5", "Idle")]
    [InlineData(">Running, 16, 18@0.5", "Walking")]
    [InlineData(">Running, 32", "Running")]         // a value without a state
    public void Hero_animation_reaches_the_expected_state(string steps, string expectedState)
    {
        (Animator animator, _) = CreateFigure("Controller/Hero");
        PlaySteps(animator, "AnimState", steps);
        Assert.True(animator.IsInState(expectedState), $"not in {expectedState}");
    }

    [Theory]
    [InlineData("1", "Idle")]                       // only code starts the robber
    [InlineData("29", "Grab")]
    [InlineData(">Running, 2, 1@0.3", "Jump")]
    [InlineData(">Running, 2, 1@0.8", "Running")]
    [InlineData(">Running, 2, 14@0.3", "Attacked")]
    [InlineData("15, 14@0.3", "UTurn")]
    [InlineData("15, 1@0.3", "Running")]
    [InlineData("5, 16@1.4, 5@1", "LevelUp")]
    [InlineData("17, 16@0.3", "FallThrow")]
    [InlineData("17, 16@0.3, @0.7", "LevelUp")]
    public void Robber_animation_reaches_the_expected_state(string steps, string expectedState)
    {
        (Animator animator, _) = CreateFigure("Controller/AIPlayerCtrlr");
        PlaySteps(animator, "AnimState", steps);
        Assert.True(animator.IsInState(expectedState), $"not in {expectedState}");
    }

    /// <summary>
    /// Both rows set the same value once. In the second, time alone leads from the throw to the
    /// next state.
    /// </summary>
    [Theory]
    [InlineData("13", "Throw")]
    [InlineData("13, @1", "BlockAfterThrow")] // doesn't stand still
    public void Attacker_animation_reaches_the_expected_state(string steps, string expectedState)
    {
        (Animator animator, _) = CreateFigure("Controller/Surprise_playerController");
        PlaySteps(animator, "SurpriseAIstate", steps);
        Assert.True(animator.IsInState(expectedState), $"not in {expectedState}");
    }

    /// <summary>
    /// The last text lists the expected events as number@seconds, counted from the change of state.
    /// An empty text means that no event may be raised in the four seconds.
    /// </summary>
    [Theory]
    [InlineData("Controller/Hero", "AnimState", 2, "51@0.60 2@0.70")]
    [InlineData("Controller/Hero", "AnimState", 3, "2@0.75")]
    [InlineData("Controller/Hero", "AnimState", 4, "2@1.20")]
    [InlineData("Controller/Hero", "AnimState", 9, "2@1.31")] // starts at a fifth of the clip
    [InlineData("Controller/Hero", "AnimState", 13, "3@0.30")]
    [InlineData("Controller/Hero", "AnimState", 24, "1@2.80")]
    [InlineData("Controller/AIPlayerCtrlr", "AnimState", 29, "24@0.25 25@0.85")]
    [InlineData("Controller/AIPlayerCtrlr", "AnimState", 45, "27@0.20 26@0.60")]
    [InlineData("Controller/AIPlayerCtrlr", "AnimState", 14, "")]
    [InlineData("Controller/Surprise_playerController", "SurpriseAIstate", 13, "3@0.38")]
    public void Animation_events_are_raised_once_and_in_time(string controllerPath, string parameterName, int value, string events)
    {
        (Animator animator, EventRecorder recorder) = CreateFigure(controllerPath);
        // The figure must already be running when the value is set, because the change starts from
        // this state.
        animator.Play("Running");
        StepFrames();
        animator.SetParameter(parameterName, value);
        StepFrames(); // the state changes in this frame
        double startTime = Clock.SceneTime;
        // Footsteps raised before the change don't belong to the tested state.
        recorder.Events.Clear();
        // Four seconds go well past the latest expected event, at 2.80, so an event that is raised
        // again would be noticed.
        StepSeconds(4);
        string[] expectedEvents = events.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The numbers must be compared before the times: Zip stops at the shorter list and would
        // pass over a missing or surplus event.
        Assert.Equal(expectedEvents.Select(expectedEvent => (int)ParseNumber(expectedEvent.Split('@')[0])),
            recorder.Events.Select(raisedEvent => raisedEvent.Value));
        // Time moves on in whole frames, so an event may come up to one frame late but not early.
        // The extra 0.001 absorbs rounding.
        foreach ((string e, (int _, double eventTime)) in expectedEvents.Zip(recorder.Events))
            Assert.InRange(eventTime - startTime, ParseNumber(e.Split('@')[1]) - 0.001, ParseNumber(e.Split('@')[1]) + FrameSeconds + 0.001);
    }

    [Theory]
    [InlineData(FrameSeconds, 1)]
    [InlineData(0.1f, 1)]
    [InlineData(0.1f, 1.35f)]
    [InlineData(0.1f, 9f)]     // more than a whole loop in one frame
    public void Running_clip_raises_two_footstep_events_per_loop(float frameSeconds, float speed)
    {
        (Animator animator, EventRecorder recorder) = CreateFigure("Controller/Hero");
        animator.SetParameter("AnimState", 1);
        animator.Play("Running");
        animator.Speed = speed;
        // The number of frames is chosen so that about six seconds of the clip pass in each row.
        // With 0.1 and 9 that makes 7 frames, each of which moves the clip on by 0.9 seconds,
        // longer than its loop of 0.6.
        int frameCount = (int)Math.Round(6 / frameSeconds / speed);
        for (int i = 0; i < frameCount; i++) Frame.Step(frameSeconds);
        // The whole part of StateProgress counts finished loops. After 10 of them at least 20
        // footsteps must have come, and the loop that has begun may add up to two.
        Assert.InRange(recorder.Events.Count(raisedEvent => raisedEvent.Value == 50), 2 * (int)animator.StateProgress, 2 * (int)animator.StateProgress + 2);
        Assert.InRange(animator.StateProgress, 8.5, 10.5);
    }

    [Fact]
    public void State_that_fades_out_stays_the_current_one_but_raises_no_events()
    {
        (Animator animator, EventRecorder recorder) = CreateFigure("Controller/Hero");
        animator.Play("Running");
        animator.SetParameter("AnimState", 1);
        // This makes 20 frames of a sixtieth of a second.
        StepSeconds(0.34); // the next footstep would come at 0.37
        animator.SetParameter("AnimState", 5);
        recorder.Events.Clear();
        // Three more frames bring the clip to 23 frames or 0.383 seconds, past the footstep at
        // 0.37, which must stay silent because the state is fading out.
        StepFrames(3);
        Assert.True(animator.IsInState("Running") && animator.IsChangingState);
        // StateProgress counts in clip lengths. Multiplied by the 0.6 seconds of the running clip
        // it gives the elapsed time.
        Assert.Equal(23 * FrameSeconds, animator.StateProgress * 0.6, 3);
        StepSeconds(0.1);
        Assert.True(animator.IsInState("GameOver") && !animator.IsChangingState);
        Assert.Empty(recorder.Events);

        StepSeconds(3);
        Assert.InRange(animator.StateProgress, 2, 3); // the clip has ended, but its time continues
        Assert.Equal(1, Assert.Single(recorder.Events).Value);
    }

    [Fact]
    public void Event_handler_that_plays_another_state_ends_the_old_one()
    {
        (Animator animator, EventRecorder recorder) = CreateFigure("Controller/Hero");
        animator.Object.Add<RunBlendStarter>();
        // Starting at 35 % shortens the way to event 49, to which the second component reacts.
        animator.Play("IdleToRun", 0, 0.35f);
        animator.SetParameter("AnimState", 1);
        StepSeconds(0.59);
        // The handler called Play from inside the update of the animator, and the new state must
        // win over whatever the old one would have led to.
        Assert.True(animator.IsInState("RunBlend") && !animator.IsChangingState);
        Assert.Single(recorder.Events, raisedEvent => raisedEvent.Value == 49);
    }

    /// <summary>
    /// Changes the state while the animator is still raising the event, which is the case that
    /// could raise it twice.
    /// </summary>
    private sealed class RunBlendStarter : Component, IAnimationEventReceiver
    {
        public void OnAnimationEvent(int eventNumber)
        {
            if (eventNumber == 49) Object.Get<Animator>()!.Play("RunBlend");
        }
    }

    [Fact]
    public void Upper_body_raises_the_catch_event_once_while_the_legs_keep_running()
    {
        (Animator animator, EventRecorder recorder) = CreateFigure("Controller/Hero");
        animator.SetParameter("AnimState", 16);
        // Layer 1 moves the upper body and layer 0 the rest. Each has its own current state, so
        // both checks below can hold at once.
        animator.Play("GameOverHit", layerIndex: 1);
        StepSeconds(0.5);
        Assert.True(animator.IsInState("GameOverHit", 1) && animator.IsInState("LevelUp"));
        StepSeconds(2);
        // The single event also shows that the lower layer has raised none of its own in this
        // time.
        Assert.Equal(5, Assert.Single(recorder.Events).Value);
        Assert.False(animator.IsInState("GameOverHit", 1));
    }

    [Fact]
    public void Replacing_a_clip_affects_only_one_figure()
    {
        (Animator changedFigure, _) = CreateFigure("Controller/AIPlayerCtrlr");
        (Animator otherFigure, _) = CreateFigure("Controller/AIPlayerCtrlr");
        // With the longer clip 0.85 seconds are 0.85 of its length. For the other figure they are
        // 0.85 / 0.75 = 1.13, which is why the two ranges below don't overlap.
        changedFigure.SetSlotClip("attacked", "hit_seat"); // takes 1 second, the original clip 0.75
        changedFigure.SetParameter("AnimState", 14);
        otherFigure.SetParameter("AnimState", 14);
        StepSeconds(0.85);
        Assert.InRange(changedFigure.StateProgress, 0.75, 0.9);
        Assert.InRange(otherFigure.StateProgress, 1.05, 1.25);

        changedFigure.SetSlotClip("attacked", "hit_back");
        // Replacing the clip of the state that is playing starts it from the beginning.
        Assert.Equal(0, changedFigure.StateProgress);
    }

    [Fact]
    public void Animation_restarts_when_a_figure_is_shown_again()
    {
        (Animator animator, _) = CreateFigure("Controller/Anim_menu");
        animator.SetParameter("animate", 3);
        StepSeconds(0.5);
        Assert.True(animator.IsInState("Pose3"));
        animator.Object.IsActive = false;
        animator.Object.IsActive = true;
        Assert.True(animator.IsInState("Idle"));
        // Showing the figure again resets its parameters as well as its state: the value is
        // neither the 3 set above nor 0. Code that hides a figure must set its parameters again.
        Assert.Equal(50, animator.GetParameter("animate"));
    }

    [Fact]
    public void Paused_animation_keeps_its_time_and_unknown_names_are_ignored()
    {
        (Animator animator, EventRecorder recorder) = CreateFigure("Controller/Hero");
        animator.Play("Jump");
        animator.SetParameter("AnimState", 2);
        StepSeconds(0.3);
        float progress = animator.StateProgress;
        animator.IsPaused = true;
        StepSeconds(2);
        // The values must be exactly equal, since a paused animation gains no time at all.
        Assert.Equal(progress, animator.StateProgress);
        // The jump raises its first event after 0.60 seconds. It was paused at 0.3, so two more
        // seconds would have raised it if time had gone on.
        Assert.Empty(recorder.Events);
        animator.IsPaused = false;

        // None of these three calls may throw or change the state.
        animator.Play("Flying");
        animator.SetParameter("Wings", 2);
        animator.SetSlotClip("attacked", "hit_back");
        Assert.False(animator.IsInState("Flying"));
        Assert.True(animator.IsInState("Jump"));
    }

    [Fact]
    public void Robbed_woman_keeps_pleading_after_the_robbery()
    {
        (Animator animator, _) = CreateFigure("Controller/Heroine");
        animator.SetParameter("GirlState", 14);
        // The parameter is set once. The figure passes from "Robbed" to "Plead" as time goes by.
        StepSeconds(1);
        Assert.True(animator.IsInState("Robbed"));
        StepSeconds(5);
        Assert.True(animator.IsInState("Plead"));
    }

    [Fact]
    public void Person_with_a_box_waits_in_the_first_pose_of_the_clip()
    {
        (Animator porter, _) = CreateFigure("SingleLaneObjects/Animations/CharacterAnimOverRider");
        porter.SetSlotClip("SingleLaneFallingAnim", "Passing_1_Lift");
        porter.SetParameter("AnimVal", 1);
        // This parameter scales the time of the state: 0 holds the first pose, and 1 lets the clip
        // run.
        porter.SetParameter("TimeVal", 0f);
        StepSeconds(1);
        Assert.Equal(0, porter.StateProgress);

        porter.Object.IsActive = false; // as in the game, where people beside an alley are hidden until the hero comes near
        porter.Object.IsActive = true;
        // Both values are set again because hiding the figure has reset them.
        porter.SetParameter("AnimVal", 1);
        porter.SetParameter("TimeVal", 1f);
        porter.Speed = 1.5f;
        StepSeconds(0.8);
        Assert.Equal(0.5, porter.StateProgress, 1); // 1.2 of 2.4 seconds
    }

    [Fact]
    public void Button_is_animated_when_it_appears_is_pressed_and_is_released()
    {
        (Animator button, _) = CreateFigure("Controller/CanvasButton");
        button.SetParameter("hasNoTouchAnim", true);
        button.Play("OnEnabled");
        StepFrames();
        Assert.InRange(button.Object.LocalScale.X, 0, 0.2f); // grows from the first frame on
        StepSeconds(0.5);
        Assert.True(button.IsInState("Idle"));
        // Value 1 shrinks the button to 92 % while it is pressed, and value 2 brings it back to
        // full size.
        button.SetParameter("ANIM_STATE", 1);
        StepSeconds(0.3);
        Assert.Equal(0.92f, button.Object.LocalScale.X, 3);
        button.SetParameter("ANIM_STATE", 2);
        StepSeconds(0.5);
        Assert.Equal(1, button.Object.LocalScale.X, 3);
    }
}
