using System.Numerics;
using Engine;
using Game;
using static Game.CharacterAnimation;

namespace Tests.Characters;

public sealed class ChaseTests : ChaseGame
{
    [Theory]
    [InlineData(LongStreetIndex, 2, false)]
    [InlineData(LongStreetIndex, 12, false)] // far ahead, but the hero still sees him
    [InlineData(StreetMap.HomeStreetIndex, 4, true)]
    public void Robber_only_recovers_while_he_is_far_away_on_another_street(int robberStreetIndex, int robberWaypointNumber, bool isExpected)
    {
        StartChase();
        Game.PlaceHeroOnStreet(LongStreetIndex, isStreetReversed: false);
        Run.CreateRunningRobber(0, robberStreetIndex, robberWaypointNumber);
        RobberEnergy = 0.5f;
        FollowRobber(1);
        Assert.Equal((isExpected, robberWaypointNumber > 2), (RobberEnergy > 0.5f, RobberLead > 25));
    }

    [Theory]
    [InlineData(MissionType.Challenge)] // won by a hit
    [InlineData(MissionType.Catch)] // lost, because the time is up
    public void Robber_keeps_the_bag_until_the_result_of_a_mission_and_loses_it_before_the_next_run(MissionType missionType)
    {
        OpenHomeScreen();
        StartRun(new Mission
        {
            Type = missionType, ChallengeType = ChallengeType.Kick, CatchingMode = CatchingMode.Time, Target = 1, HasRobber = true,
            HeroStartEnergy = 100, RobberStartEnergy = 100, StarCount = -1,
        });
        if (missionType == MissionType.Challenge) Run.MissionProgress.AddProgressTowardsTarget();
        while (!Run.IsOver) StepFrames();
        while (Screens.CurrentScreen is GameScreen.InRun or GameScreen.None)
        {
            Assert.InRange(Vector3.Distance(Town.StolenBag.Model!.Position, Run.Robber.LeftHand!.Position), 0, 0.01f);
            StepFrames();
        }

        StartRun(new Mission { Type = MissionType.None, StarCount = -1 }); // without a robber
        Assert.Null(Scene.Find(Constants.StolenBagObjectName));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(100)]
    public void Robber_keeps_his_lead_and_gets_tired_and_the_player_gets_points_at_every_frame_rate(int framesPerSecond)
    {
        const int pointsPerCoin = 250;
        StartChase();
        Assert.True(Run.Robbery.IsBagSnatched, "the robber has not taken the bag");
        FollowRobber(3);
        int pointsBefore = Run.Score.Points - pointsPerCoin * Run.Score.CoinCount;
        for (int second = 0; second < 75; second++)
        {
            for (int frame = 0; frame < framesPerSecond; frame++)
            {
                ProtectHero();
                Frame.Step(1f / framesPerSecond);
            }
            Assert.InRange(RobberLead, 3.5f, 5.5f);
            Assert.True(Vector3.Distance(Town.StolenBag.Model!.Position, Run.Robber.LeftHand!.Position) < 0.01f, "the bag is not in the robber's hand");
        }
        Assert.InRange(Run.Score.Points - pointsPerCoin * Run.Score.CoinCount - pointsBefore, 25_300, 25_500);
        Assert.InRange(RobberEnergy, 0.02f, 0.2f);
        while (RobberLead > 1) FollowRobber(1);
    }

    [Fact]
    public void Distant_robber_is_drawn_larger_but_is_no_easier_to_hit()
    {
        StartChase();
        FollowRobber(5);
        BoxCollider collider = RobberModel.Get<BoxCollider>()!;
        Assert.InRange(RobberModel.LocalScale.Y, 1.4f, 1.7f);
        Assert.True(Vector3.Distance(new(0.12f, 0.487f, 0.12f), collider.Size * RobberModel.LocalScale.Y) < 0.001f,
            $"the robber's collider measures {collider.Size * RobberModel.LocalScale.Y}");
    }

    [Fact]
    public void Hero_and_robber_keep_their_distance_at_every_junction_and_in_every_lane()
    {
        StartChase();
        int exitCount = 0;
        for (int streetIndex = 0; streetIndex < StreetMap.Town.StreetLines.Length; streetIndex++)
            foreach (bool isReversed in (bool[])[false, true])
                foreach (float laneOffset in streetIndex < StreetMap.FirstAlleyIndex ? (float[])[-0.4f, 0, 0.4f] : [0])
                    exitCount += LeaveStreetAndCountExits(streetIndex, isReversed, laneOffset);
        Assert.True(exitCount > 350, $"only {exitCount} exits were tested");
    }

    // Lets the robber leave a street several times, followed by the hero,
    // until the robber has taken each exit. Returns the number of exits that he has taken.
    private static int LeaveStreetAndCountExits(int streetIndex, bool isReversed, float laneOffset)
    {
        int exitCount = StreetMap.Sides.Count(side => RobberPath.GetNextStreetIndex(streetIndex, isReversed, side) >= 0);
        int lastWaypoint = RobberPath.WaypointCounts[streetIndex] - 1;
        var reachedStreets = new HashSet<int>();
        for (int attempt = 0; attempt < 6 && reachedStreets.Count < exitCount; attempt++)
        {
            Game.PlaceHeroOnStreet(streetIndex, isReversed, Math.Max(0, lastWaypoint - 2));
            PlaceHeroInLane(laneOffset);
            Run.Robber.PlaceOnStreet(streetIndex, isReversed ? Math.Min(lastWaypoint, 1) : Math.Max(0, lastWaypoint - 1), isReversed, laneOffset);
            float leadBefore = LeadOnSameStreet;
            while (!AreOnSameStreet || RobberPath.CurrentStreetIndex == streetIndex) StepAtSameSpeed();
            Assert.True(MathF.Abs(LeadOnSameStreet - leadBefore) < 0.1f,
                $"from {streetIndex} to {RobberPath.CurrentStreetIndex} in lane {laneOffset} the lead becomes {LeadOnSameStreet}, not {leadBefore}");
            reachedStreets.Add(RobberPath.CurrentStreetIndex);
        }
        return reachedStreets.Count;
    }

    private static float LeadOnSameStreet => RobberPath.DistanceOnStreet - Hero.Path.DistanceOnStreet;

    private static bool AreOnSameStreet =>
        RobberPath.CurrentStreetIndex == Hero.Path.CurrentStreetIndex && !RobberPath.IsInJunction && !Hero.Path.IsInJunction;

    private static void StepAtSameSpeed()
    {
        RobberEnergy = 0.04f; // while the robber has so little energy, the game places no obstacles
        Run.Robber.Pace.PauseLeadRecovery();
        Run.Robber.PostponeNextLaneChange();
        RobberPath.Speed = Hero.Path.Speed;
        FollowRobber(FrameSeconds);
    }

    [Fact]
    public void Robber_leans_into_corners_with_the_bag_in_his_hand()
    {
        StartChase();
        for (int corner = 0; corner < 4; corner++)
        {
            while (!Run.Robber.Turns.IsTurning)
            {
                if (RobberEnergy < 0.2f) RobberEnergy = 1; // otherwise a faster hero would catch him before the last corner
                FollowRobber(FrameSeconds);
            }
            float yawBefore = RobberModel.EulerAngles.Y, strongestLean = 0;
            for (; Run.Robber.Turns.IsTurning; FollowRobber(FrameSeconds))
            {
                float lean = GetLeanDegrees(RobberModel);
                if (MathF.Abs(lean) > MathF.Abs(strongestLean)) strongestLean = lean;
                Assert.InRange(Vector3.Distance(Town.StolenBag.Model!.Position, Run.Robber.LeftHand!.Position), 0, 0.01f);
            }
            Assert.InRange(strongestLean * MathF.Sign(Heading.GetShortestTurnDegrees(yawBefore, RobberModel.EulerAngles.Y)), 8, 17);
        }
    }

    [Fact]
    public void Robber_who_turns_round_on_a_junction_does_not_lean()
    {
        StartChase();
        while (MathF.Abs(GetLeanDegrees(RobberModel)) < 8) FollowRobber(FrameSeconds);
        Run.Robber.Turns.ForceUTurn();
        FollowRobber(0.3);
        for (; RobberAnimation == MakingUTurn; FollowRobber(FrameSeconds)) Assert.InRange(GetLeanDegrees(RobberModel), -2, 2);
    }

    [Fact]
    public void Robber_runs_on_after_a_revive_if_the_hero_fell_while_he_turned_round()
    {
        StartChase();
        FollowRobber(3);
        Run.Robber.Turns.ForceUTurn();
        StepSeconds(0.4);
        Run.Falls.LoseRunByFall(FallAnimation.Down);
        while (Screens.CurrentScreen != GameScreen.Revive) StepFrames();
        Run.Revive.BeginRevive(false);
        StepSeconds(3.5);
        float distanceBefore = RobberPath.DistanceRun;
        FollowRobber(2);
        Assert.True(RobberPath.DistanceRun > distanceBefore + 3, "the robber runs on the spot");
    }

    [Fact]
    public void Robber_turns_back_before_he_runs_into_the_hero()
    {
        StartChase();
        Run.Robber.PlaceOnStreet(StreetMap.HomeStreetIndex, RobberPath.WaypointCounts[StreetMap.HomeStreetIndex] - 5, true, 0);
        while (RobberAnimation != MakingUTurn) FollowRobber(FrameSeconds);
        Assert.InRange(RobberLead, 7.7f, 8);
        FollowRobber(2);
        Assert.False(RobberPath.IsStreetReversed);
        Assert.InRange(RobberLead, 2, 8);
        FollowRobber(10);
        Assert.InRange(RobberLead, 3.5f, 5.5f);
    }
}
