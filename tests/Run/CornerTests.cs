using System.Numerics;
using Engine;
using Game;

namespace Tests.Run;

/// <summary>What the player feels at a street's end.</summary>
public sealed class CornerTests : TownGame
{
    public CornerTests()
    {
        ComeHome();
        SetOff();
        StepSeconds(2);
    }

    private static QEL_PathInfo Path => Hero.PlayerObj;

    private static (int Street, bool Reversed) Way => (Path.currentPathIndex, Path.bTraverseReverse);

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
    public void Corners_are_round_and_held_at_an_even_pace(int street, bool reversed, int swipe, float lane, int next)
    {
        RunTo(street, reversed, 1, lane);
        if (swipe != 0) QEL_Hero.userInputQueue.Enqueue(swipe);
        (Vector3 last, Vector3 way) = (Hero.player.Position, Vector3.Zero);
        (float facing, float view) = (Hero.player.Angles.Y, Hero._MainCam.Angles.Y);
        bool crossing = false;
        while (Path.currentPathIndex == street || Path.bMovingFinishdInPath || Path.fDistFrmStrtPnt < 3)
        {
            Step();
            Vector3 step = Hero.player.Position - last;
            float pace = step.Length() / (Path.speed * FrameSeconds), wanted = Path.bMovingFinishdInPath && swipe != 0 ? 1.5f : 1;
            // The frame of the arrival belongs to both.
            if (crossing == Path.bMovingFinishdInPath) Assert.InRange(pace, wanted - 0.02f, wanted + 0.02f);
            else Assert.InRange(pace, 0.98f, 1.52f);
            if (way != Vector3.Zero) Assert.InRange(way.AngleTo(step), 0, 7);
            Assert.InRange(Turn(facing, Hero.player.Angles.Y), 0, 10);
            Assert.InRange(Turn(view, Hero._MainCam.Angles.Y), 0, 5);
            (last, way, crossing) = (Hero.player.Position, step, Path.bMovingFinishdInPath);
            (facing, view) = (Hero.player.Angles.Y, Hero._MainCam.Angles.Y);
        }
        Assert.Equal(next, Path.currentPathIndex);
    }

    [Fact]
    public void In_a_bend_he_turns_steadily()
    {
        RunTo(21, false, 285);
        for (float facing = Hero.player.Angles.Y; Path.fDistFrmStrtPnt < 30; facing = Hero.player.Angles.Y)
        {
            Step();
            Assert.InRange(Turn(facing, Hero.player.Angles.Y), 0, 3);
        }
    }

    [Fact]
    public void A_long_frame_throws_him_into_no_other_lane()
    {
        for (int street = 0; street < QEL_Constants.singleLanePathStartID; street++)
            foreach (bool reversed in new[] { false, true })
            {
                if (street == StreetMap.IntroPath) continue;
                RunTo(street, reversed, 6, 0.4f);
                for (int frame = 0; !Path.bTotalTarReached; frame++)
                {
                    float seconds = frame % 2 == 0 ? 0.1f : 0.002f;
                    Vector3 before = Hero.player.Position;
                    Frame.Step(seconds);
                    Assert.True(Vector3.Distance(before, Hero.player.Position) < Path.speed * seconds + 0.1f, $"on {street} at {before}");
                }
            }
    }

    [Fact]
    public void A_swipe_long_before_a_corner_is_no_turn()
    {
        RunTo(25, false, 6, -0.4f);
        SwipeTo(1);
        while (Path.currentPathIndex == 25) Step();
        Assert.Equal(23, Path.currentPathIndex);
    }

    private static float Turn(float from, float to) => Math.Abs((to - from + 540) % 360 - 180);

    [Theory]
    [InlineData(25, false, 1, 0.4f, 8)]
    [InlineData(25, false, 2, 0.4f, 9)]
    [InlineData(25, false, 1, 0.6f, 23)]
    [InlineData(32, true, 1, 0.3f, 31)]
    [InlineData(49, false, 1, 0.3f, 47)]
    [InlineData(42, false, 2, 0.3f, 41)]
    public void A_late_swipe_still_turns_in_the_first_half_of_a_crossing(int street, bool reversed, int swipe, float part, int next)
    {
        RunTo(street, reversed, 0.5f);
        while (Path.currentPathIndex == street
            || Vector3.Distance(Path._curPos, Hero.PlayerCurPos) < part * Vector3.Distance(Path._curPos, Path._nextPos)) Step();
        Vector3 before = Hero.player.Position;
        SwipeTo(swipe);
        Assert.True(Vector3.Distance(before, Hero.player.Position) < 0.1f, "he is thrown back");
        while (Path.bMovingFinishdInPath) Step();
        Assert.Equal(next, Path.currentPathIndex);
    }

    // A swipe to the left at the end of street 25, which leads on to 23, 8 on the left and 9 on the right.
    [Theory]
    [InlineData(23, 0, 23, -0.4f)]
    [InlineData(23, 0.4f, 23, 0)]
    [InlineData(9, 0, 23, -0.4f)]
    [InlineData(8, 0, 8, 0)]
    [InlineData(23, -0.4f, 8, -0.4f)]    // there is no lane to change to
    [InlineData(17, 0, 8, 0)]            // the robber is far away
    public void In_a_chase_he_turns_only_where_the_robber_is(int robber, float lane, int next, float laneAfter)
    {
        RunTo(25, false, 1, lane);
        QEL_AIPlayer.AI_PlayerObj = new();
        QEL_AIPlayer.AI_PlayerObj.PathInit(robber, 0);
        QEL_AIPlayer.AI_Player = new("robber");
        Hero.isAIplayerAvailable = true;
        SwipeTo(1);
        while (Path.currentPathIndex == 25 || Path.bMovingFinishdInPath || Path.fDistFrmStrtPnt < 2) Step();
        Assert.Equal((next, laneAfter), (Path.currentPathIndex, Hero.offset_Laneoffset));
    }

    [Theory]
    [InlineData(32, false, 1, -1)]   // left means straight on there, and nothing goes on
    [InlineData(32, true, 1, 31)]
    [InlineData(44, false, 1, 45)]
    [InlineData(44, true, 1, -1)]
    [InlineData(31, false, 2, -1)]
    [InlineData(31, true, 2, 32)]
    [InlineData(34, true, 2, -1)]
    [InlineData(42, false, 2, 41)]
    [InlineData(10, false, 1, 17)]   // no street on the left: the best there is
    public void Some_swipes_in_the_alleys_mean_straight_on(int street, bool reversed, int swipe, int next)
    {
        var p = new QEL_PathInfo();
        int count = p.pointCount[street], end = reversed ? 0 : count - 1;
        p.PathInit(street, reversed ? count : 0);
        bool found = p.findNearstPath(street, p.Waypoint(street, reversed ? 1 : end - 1), p.Waypoint(street, end), swipe, false);
        Assert.Equal((next >= 0, next >= 0 ? next : street), (found, p.currentPathIndex));
    }

    [Theory]
    [InlineData(25, true, false, 1.7f)]
    [InlineData(37, true, false, 1)]
    [InlineData(41, false, false, 0.8f)]
    [InlineData(17, false, true, 1.7f)]    // a shut gate
    public void Without_a_way_on_he_runs_out_and_stops(int street, bool reversed, bool gate, float runOut)
    {
        RunTo(street, reversed, 0.5f);
        Hero.gate1!.Active = gate;
        Vector3 end = Path.Waypoint(street, reversed ? 0 : Path.pointCount[street] - 1);
        while (!QEL_Hero.bGameOver) Step();
        Assert.InRange(Vector3.Distance(end, Hero.player.Position), runOut - 0.1f, runOut);
        Assert.Equal(gate, Hero.collidedWithPathEndGate);
        Assert.True(QEL_AnimStatesCntrler.HeroAnimator!.Is("RunToStop"));
    }

    [Fact]
    public void A_swipe_saves_who_runs_out()
    {
        RunTo(25, true, 0.1f);
        while (!Path.bTotalTarReached || Vector3.Distance(Path.Waypoint(25, 0), Hero.player.Position) < 1) Step();
        Vector3 before = Hero.player.Position;
        SwipeTo(2);
        Assert.True(Vector3.Distance(before, Hero.player.Position) < 0.1f, "he is thrown back");
        while (Path.bMovingFinishdInPath) Step();
        Assert.Equal(26, Path.currentPathIndex);
    }

    [Fact]
    public void Revived_at_a_dead_end_he_goes_on_from_there()
    {
        RunTo(25, true, 0.5f, 0.4f);
        while (!QEL_Hero.bGameOver) Step();
        double started = Hero.dMissionStrtTime;
        Hero.PlayerObj.nEnergyMeter = 0;
        while (QEL_GameView.nScreenMode != (int)ScreenModes.Screen_SurviveScreen) Step();
        StepSeconds(2);

        Hero.bUseKey = true;
        QEL_Constants.fUseKeyCountDownStrtTime = (float)Clock.Now;
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_CountDownScreen);
        QEL_GameView.inst.CountDownCanvas!.Active = true;
        Vector3 stands = Hero.player.Position;
        Assert.True(Vector3.Distance(stands, Path.Waypoint(25, 0) - 0.4f * Vector3.UnitX) < 0.01f, $"he waits at {stands}");
        StepSeconds(2.9);
        Assert.True(QEL_Hero.bGameOver && Hero.player.Position == stands);
        while (QEL_Hero.bGameOver) Step();
        Step();
        Assert.True(Vector3.Distance(stands, Hero.player.Position) < 0.02f, $"he jumps from {stands} to {Hero.player.Position} when the run goes on");
        Assert.Equal((0.2f, true, (int)ScreenModes.Screen_GameScreen), (Path.nEnergyMeter, Hero.bReduceAlpha, QEL_GameView.nScreenMode));
        Assert.Equal(8, Hero.dMissionStrtTime - started, 0.1); // 5 since the offer, 3 more for the countdown

        StepSeconds(4);
        Assert.False(QEL_Hero.bGameOver);
        Assert.Equal((27, false), Way); // left, for nothing goes straight on
    }
}
