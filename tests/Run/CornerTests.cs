/*
 * Plays the game frame by frame and checks where the hero goes at junctions, in bends and at dead
 * ends. The constructor gets a run going; a test then usually places the hero with RunTo, steps
 * until a condition on Path changes, and compares the street reached with the expected one. Swipes
 * go through SwipeTo or straight into the static QEL_Hero.userInputQueue, where 1 is left and 2 is
 * right. Lanes are offsets from the middle: -0.4 is left and 0.4 is right. One test leaves the
 * hero out and asks a bare QEL_PathInfo for the next street.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests.Run;

/// <summary>Checks how the hero runs and turns at the end of a street.</summary>
public sealed class CornerTests : TownGame
{
    /// <summary>
    /// xUnit creates a new instance for each test and each InlineData row, so every case begins
    /// with a run that has been going for two seconds.
    /// </summary>
    public CornerTests()
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(2);
    }

    /// <summary>
    /// Read through Hero at each access, so it still shows the current path if PlayerObj is
    /// replaced during a run.
    /// </summary>
    private static QEL_PathInfo Path => Hero.PlayerObj;

    /// <summary>
    /// The street number alone does not tell which end the hero is heading for: reversed means
    /// towards waypoint 0, otherwise towards the last one.
    /// </summary>
    private static (int Street, bool Reversed) Way => (Path.currentPathIndex, Path.bTraverseReverse);

    /// <summary>
    /// Each row names the street that must follow. From street 25, no swipe leads to 23, left to 8
    /// and right to 9, and the turns must work from either outer lane.
    /// </summary>
    [Theory]
    [InlineData(25, false, 0, 0, 23)]
    [InlineData(25, false, 1, 0.4f, 8)]
    [InlineData(25, false, 1, -0.4f, 8)]
    [InlineData(25, false, 2, -0.4f, 9)]
    [InlineData(25, false, 2, 0.4f, 9)]
    [InlineData(10, false, 0, 0.4f, 17)]
    [InlineData(12, false, 0, -0.4f, 18)]
    [InlineData(18, true, 2, 0, 20)]
    [InlineData(33, false, 0, 0, 39)]
    [InlineData(33, false, 1, 0, 37)]
    [InlineData(32, true, 1, 0, 31)]
    public void Hero_turns_smoothly_and_at_an_even_speed_at_junctions(int street, bool reversed, int swipe, float lane, int next)
    {
        RunTo(street, reversed, 1, lane);
        // Zero means no swipe. It must not be queued as an input, because those rows test the way
        // the hero takes by himself.
        if (swipe != 0) QEL_Hero.userInputQueue.Enqueue(swipe);
        (Vector3 last, Vector3 way) = (Hero.player.Position, Vector3.Zero);
        (float facing, float view) = (Hero.player.Angles.Y, Hero._MainCam.Angles.Y);
        bool crossing = false;
        // The three conditions cover the approach, the crossing of the junction and the first 3
        // units of the next street. Without the last one, a jerk on leaving the junction would go
        // unnoticed.
        while (Path.currentPathIndex == street || Path.bMovingFinishdInPath || Path.fDistFrmStrtPnt < 3)
        {
            Step();
            Vector3 step = Hero.player.Position - last;
            // The pace is the distance covered divided by the distance expected in one frame, so 1
            // is normal running. A turn after a swipe must be taken at 1.5, which allows 1.48 to
            // 1.52, while crossing without a swipe stays at 1.
            float pace = step.Length() / (Path.speed * FrameSeconds), wanted = Path.bMovingFinishdInPath && swipe != 0 ? 1.5f : 1;
            // In the frame of the arrival, the speed is between the two values.
            if (crossing == Path.bMovingFinishdInPath) Assert.InRange(pace, wanted - 0.02f, wanted + 0.02f);
            else Assert.InRange(pace, 0.98f, 1.52f);
            // The first frame has no earlier step to compare with, and a zero vector has no
            // direction. From then on, the direction of movement may change by at most 7 degrees
            // per frame, the body by 10 and the camera by 5.
            if (way != Vector3.Zero) Assert.InRange(way.AngleTo(step), 0, 7);
            Assert.InRange(Turn(facing, Hero.player.Angles.Y), 0, 10);
            Assert.InRange(Turn(view, Hero._MainCam.Angles.Y), 0, 5);
            (last, way, crossing) = (Hero.player.Position, step, Path.bMovingFinishdInPath);
            (facing, view) = (Hero.player.Angles.Y, Hero._MainCam.Angles.Y);
        }
        Assert.Equal(next, Path.currentPathIndex);
    }

    [Fact]
    public void Hero_turns_steadily_in_a_bend()
    {
        RunTo(21, false, 285);
        // The loop header updates the facing only after the check, so neighbouring frames are
        // compared. The limit of 3 degrees is much stricter than the 10 allowed at junctions.
        for (float facing = Hero.player.Angles.Y; Path.fDistFrmStrtPnt < 30; facing = Hero.player.Angles.Y)
        {
            Step();
            Assert.InRange(Turn(facing, Hero.player.Angles.Y), 0, 3);
        }
    }

    [Fact]
    public void Long_frame_does_not_move_the_hero_to_another_lane()
    {
        for (int street = 0; street < QEL_Constants.singleLanePathStartID; street++)
            foreach (bool reversed in new[] { false, true })
            {
                if (street == StreetMap.IntroPathIndex) continue;
                RunTo(street, reversed, 6, 0.4f);
                for (int frame = 0; !Path.bTotalTarReached; frame++)
                {
                    // Long and short frames alternate. In a short one the limit is Path.speed *
                    // 0.002 + 0.1, little more than 0.1, so a sideways jump by a lane width of 0.4
                    // cannot hide in the normal movement.
                    float seconds = frame % 2 == 0 ? 0.1f : 0.002f;
                    Vector3 before = Hero.player.Position;
                    Frame.Step(seconds);
                    Assert.True(Vector3.Distance(before, Hero.player.Position) < Path.speed * seconds + 0.1f, $"on {street} at {before}");
                }
            }
    }

    [Fact]
    public void Swipe_long_before_a_junction_is_no_turn()
    {
        // The hero is already in the left lane, so the swipe cannot change lanes either. It must
        // lapse instead of being kept for the junction, and he goes on to 23 as if there had been
        // no swipe.
        RunTo(25, false, 6, -0.4f);
        SwipeTo(1);
        while (Path.currentPathIndex == 25) Step();
        Assert.Equal(23, Path.currentPathIndex);
    }

    /// <summary>
    /// Gives the smaller angle between two headings, whatever the direction and across the jump
    /// from 360 to 0. From 350 to 10: -340 + 540 = 200, the remainder is 200, minus 180 is 20.
    /// Adding 540 keeps the left side of % positive, since C# would otherwise return a negative
    /// remainder.
    /// </summary>
    private static float Turn(float from, float to) => Math.Abs((to - from + 540) % 360 - 180);

    [Theory]
    [InlineData(25, false, 1, 0.4f, 8)]
    [InlineData(25, false, 2, 0.4f, 9)]
    [InlineData(25, false, 1, 0.6f, 23)]
    [InlineData(32, true, 1, 0.3f, 31)]
    [InlineData(49, false, 1, 0.3f, 47)]
    [InlineData(42, false, 2, 0.3f, 41)]
    public void Late_swipe_still_turns_in_the_first_half_of_a_junction(int street, bool reversed, int swipe, float part, int next)
    {
        RunTo(street, reversed, 0.5f);
        // Without a swipe, the hero is first given the street straight on. The loop then waits
        // until he has covered the given part of the way from _curPos to _nextPos, so the swipe
        // has to replace a street already chosen. At 0.4 it still does; at 0.6 he stays on 23.
        while (Path.currentPathIndex == street
            || Vector3.Distance(Path._curPos, Hero.PlayerCurPos) < part * Vector3.Distance(Path._curPos, Path._nextPos)) Step();
        Vector3 before = Hero.player.Position;
        SwipeTo(swipe);
        Assert.True(Vector3.Distance(before, Hero.player.Position) < 0.1f, "the hero is thrown back");
        while (Path.bMovingFinishdInPath) Step();
        Assert.Equal(next, Path.currentPathIndex);
    }

    // A swipe to the left at the end of street 25. Street 23 goes straight on from there, 8 to the left and 9 to the right.
    [Theory]
    [InlineData(23, 0, 23, -0.4f)]
    [InlineData(23, 0.4f, 23, 0)]
    [InlineData(9, 0, 23, -0.4f)]
    [InlineData(8, 0, 8, 0)]
    [InlineData(23, -0.4f, 8, -0.4f)]    // there is no lane to change to
    [InlineData(17, 0, 8, 0)]            // the robber is far away
    public void Hero_turns_only_towards_the_robber_in_a_chase(int robber, float lane, int next, float laneAfter)
    {
        // With the robber on 23 or 9, the left swipe only changes lanes, so 0 becomes -0.4 and 0.4
        // becomes 0, and the hero goes straight on. With the robber on 8 it is a turn, and the
        // lane stays as it was.
        RunTo(25, false, 1, lane);
        QEL_AIPlayer.AI_PlayerObj = new();
        QEL_AIPlayer.AI_PlayerObj.PathInit(robber, 0);
        QEL_AIPlayer.AI_Player = new("robber");
        Hero.isAIplayerAvailable = true;
        SwipeTo(1);
        while (Path.currentPathIndex == 25 || Path.bMovingFinishdInPath || Path.fDistFrmStrtPnt < 2) Step();
        Assert.Equal((next, laneAfter), (Path.currentPathIndex, Hero.offset_Laneoffset));
    }

    /// <summary>
    /// A next street of -1 means that none is found: findNearstPath must then return false and
    /// leave currentPathIndex on the old street.
    /// </summary>
    [Theory]
    [InlineData(32, false, 1, -1)]   // left counts as straight on there, but no street goes straight on
    [InlineData(32, true, 1, 31)]
    [InlineData(44, false, 1, 45)]
    [InlineData(44, true, 1, -1)]
    [InlineData(31, false, 2, -1)]
    [InlineData(31, true, 2, 32)]
    [InlineData(34, true, 2, -1)]
    [InlineData(42, false, 2, 41)]
    [InlineData(10, false, 1, 17)]   // no street on the left: the most suitable other one
    public void Some_swipes_in_alleys_count_as_straight_on(int street, bool reversed, int swipe, int next)
    {
        var p = new QEL_PathInfo();
        int count = p.pointCount[street], end = reversed ? 0 : count - 1;
        p.PathInit(street, reversed ? count : 0);
        // The two waypoints are the last stretch in the running direction, from the last but one
        // to the end. In reverse that is from waypoint 1 to waypoint 0.
        bool found = p.findNearstPath(street, p.GetWaypoint(street, reversed ? 1 : end - 1), p.GetWaypoint(street, end), swipe, false);
        Assert.Equal((next >= 0, next >= 0 ? next : street), (found, p.currentPathIndex));
    }

    [Theory]
    [InlineData(25, true, false, 1.7f)]
    [InlineData(37, true, false, 1)]
    [InlineData(41, false, false, 0.8f)]
    [InlineData(17, false, true, 1.7f)]    // a closed gate
    public void Hero_runs_out_and_stops_if_no_street_follows(int street, bool reversed, bool gate, float runOut)
    {
        RunTo(street, reversed, 0.5f);
        // Set for every row, so that the rows with an inactive gate also prove that no collision
        // with it is recorded.
        Hero.gate1!.IsActive = gate;
        Vector3 end = Path.GetWaypoint(street, reversed ? 0 : Path.pointCount[street] - 1);
        while (!QEL_Hero.bGameOver) Step();
        Assert.InRange(Vector3.Distance(end, Hero.player.Position), runOut - 0.1f, runOut);
        Assert.Equal(gate, Hero.collidedWithPathEndGate);
        Assert.True(QEL_AnimStatesCntrler.HeroAnimator!.IsInState("RunToStop"));
    }

    [Fact]
    public void Late_swipe_saves_a_hero_who_runs_out_of_a_street()
    {
        // The hero must be at least 1 unit beyond the end, yet not at the 1.7 where he stops on
        // this street, because the swipe can only save him while he is still running.
        RunTo(25, true, 0.1f);
        while (!Path.bTotalTarReached || Vector3.Distance(Path.GetWaypoint(25, 0), Hero.player.Position) < 1) Step();
        Vector3 before = Hero.player.Position;
        SwipeTo(2);
        Assert.True(Vector3.Distance(before, Hero.player.Position) < 0.1f, "the hero is thrown back");
        while (Path.bMovingFinishdInPath) Step();
        Assert.Equal(26, Path.currentPathIndex);
    }

    [Fact]
    public void Hero_revived_at_a_dead_end_continues_from_there()
    {
        RunTo(25, true, 0.5f, 0.4f);
        while (!QEL_Hero.bGameOver) Step();
        // Kept to check later that the mission's start time moves on by the time spent waiting, so
        // that the wait does not count as running time.
        double started = Hero.dMissionStrtTime;
        Hero.PlayerObj.nEnergyMeter = 0;
        while (QEL_GameView.nScreenMode != (int)ScreenModes.Screen_SurviveScreen) Step();
        StepSeconds(2);

        Hero.bUseKey = true;
        QEL_Constants.fUseKeyCountDownStrtTime = (float)Clock.SceneTime;
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_CountDownScreen);
        QEL_GameView.inst.CountDownCanvas!.IsActive = true;
        Vector3 stands = Hero.player.Position;
        // He had run on past the end, but must now stand at the waypoint itself, still in his
        // lane, which lies towards negative X here.
        Assert.True(Vector3.Distance(stands, Path.GetWaypoint(25, 0) - 0.4f * Vector3.UnitX) < 0.01f, $"the hero waits at {stands}");
        // Just short of the 3 seconds of the countdown, so he must not have moved yet.
        StepSeconds(2.9);
        Assert.True(QEL_Hero.bGameOver && Hero.player.Position == stands);
        while (QEL_Hero.bGameOver) Step();
        Step();
        Assert.True(Vector3.Distance(stands, Hero.player.Position) < 0.02f, $"the hero jumps from {stands} to {Hero.player.Position} when the run goes on");
        Assert.Equal((0.2f, true, (int)ScreenModes.Screen_GameScreen), (Path.nEnergyMeter, Hero.bReduceAlpha, QEL_GameView.nScreenMode));
        Assert.Equal(8, Hero.dMissionStrtTime - started, 0.1); // 5 seconds until the revive, and 3 for the countdown

        StepSeconds(4);
        Assert.False(QEL_Hero.bGameOver);
        Assert.Equal((27, false), Way); // left, because no street goes straight on
    }
}
