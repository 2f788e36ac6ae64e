using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using static Game.CharacterAnimation;
using static Game.AttackKind;

namespace Tests.Characters;

/// <summary>Checks the passers-by who attack the hero.</summary>
public sealed class AttackerTests : TownGame
{
    private static CharacterAnimation AttackerAnimation =>
        (CharacterAnimation)Attacker.Animator!.GetParameter("SurpriseAIstate");

    private static Attacker Attacker => Town.Attackers.Current!;

    private static float DistanceToHero => Vector3.Distance(Hero.Model.Position, Attacker.Model!.Position);

    /// <summary>Lets the hero run towards street 23, where an attacker with this plan waits.</summary>
    private static void RunToAttacker(AttackKind wantedPlan)
    {
        OpenHomeScreen();
        StartRun(new Mission { Type = MissionType.None, StarCount = -1, HeroStartEnergy = 100, AttackerPercent = 100 });
        RunUntilNearEnd(25, false, 12);
        do
        {
            Town.Attackers.RemoveAttacker();
            Game.CallAfter(0, () => Town.Attackers.UpdateAttackerOnNewStreet(Run)); // creates the attacker during a frame, so that he is shown in it
            StepFrames();
        }
        while (Town.Attackers.Current is not { StartStreetIndex: 23 } attacker || attacker.AttackKind != wantedPlan);
    }

    private static void StepWithoutHarm()
    {
        ProtectHero();
        StepFrames();
    }

    [Theory]
    [InlineData(Strike, FightingStance, 1.5f)]
    [InlineData(BottleThrow, Peeking, 6)]
    public void Waiting_attacker_strikes_when_the_hero_comes_close(AttackKind plan, CharacterAnimation waitingAnimation, float attackDistance)
    {
        RunToAttacker(plan);
        Attacker attacker = Attacker;
        Assert.Equal(1.4f, attacker.Object.LocalScale.X); // distant characters are drawn larger, from the first frame on
        while (DistanceToHero > attackDistance + 0.1f)
        {
            StepWithoutHarm();
            Assert.Equal(waitingAnimation, AttackerAnimation);
        }
        while (DistanceToHero > attackDistance - 0.2f) StepWithoutHarm();
        Assert.NotEqual(waitingAnimation, AttackerAnimation);
        if (plan == Strike) return;

        float nearestBottleDistance = float.MaxValue;
        for (int frame = 0; frame < 90; frame++)
        {
            StepWithoutHarm();
            if (attacker.HeldBottle is { IsDestroyed: false } bottle && bottle.Get<Body>() is not null)
                nearestBottleDistance = Math.Min(nearestBottleDistance, Vector3.Distance(bottle.Position, Hero.Model.Position + 0.25f * WorldSpace.Up));
        }
        Assert.InRange(nearestBottleDistance, 0, 0.35f);
    }

    [Fact]
    public void Hero_struck_down_falls_in_front_of_the_attacker_and_not_into_him()
    {
        RunToAttacker(Strike);
        while (DistanceToHero > 0.2f)
        {
            PlaceHeroInLane(-Attacker.LaneOffset);
            StepWithoutHarm();
        }
        Run.EndPowerUps(); // among them the shield
        Run.Contacts.OnContactBegan(Attacker.Model!.Get<Collider>()!);
        Assert.True(Run.IsOver);
        StepSeconds(0.3);
        Assert.InRange(DistanceToHero, 0.4f, 0.6f);
    }

    [Fact]
    public void Running_attacker_takes_the_heros_lane_and_slides_at_his_legs()
    {
        RunToAttacker(SlideTackle);
        PlaceHeroInLane(0.4f);
        while (AttackerAnimation != Sliding) StepWithoutHarm();
        Assert.InRange(DistanceToHero, 1.5f, 2.1f);
        Assert.Equal(-0.4f, Attacker.LaneOffset);
        while (DistanceToHero > 0.3f) StepWithoutHarm();
    }

    [Fact]
    public void Attacker_does_not_jump_sideways_when_he_follows_the_hero_to_another_lane_at_the_last_moment()
    {
        const float laneChangeSeconds = 0.25f;
        StepFrames();
        var laneChange = new LaneChange();
        laneChange.Start(Lane.Left);
        while (!laneChange.Advance(laneChangeSeconds)) { }
        laneChange.Redirect(Lane.Right);
        laneChange.Advance(laneChangeSeconds);
        Assert.Equal(Lane.Left, laneChange.LaneOffset);
    }

    // Objects such as balls and coins are kept in a pool for the next run, so a few additional objects are no leak.
    [Fact]
    public void Robbers_and_attackers_leave_no_objects_behind()
    {
        const int ChaseCount = 40, MaxPooledObjects = 30;
        OpenHomeScreen();
        int objectCountBefore = 0;
        for (int chase = 0; chase < ChaseCount; chase++)
        {
            if (chase == ChaseCount / 4) objectCountBefore = Scene.RootObjects.Count;
            RunStarter.StartChase();
            for (int attacker = 0; attacker < 5; attacker++)
            {
                Town.Attackers.RemoveAttacker();
                Town.Attackers.UpdateAttackerOnNewStreet(Run);
                StepFrames();
            }
            Screens.OpenHomeScreen();
        }
        Assert.InRange(Scene.RootObjects.Count, 0, objectCountBefore + MaxPooledObjects);
    }

    [Fact]
    public void Attacker_finds_a_way_past_obstacles_before_any_robber_has_run()
    {
        OpenHomeScreen();
        StartRun();
        Assert.Equal(0.4f, LaneChooser.GetPassingLaneOffset(0, 0.2f));
    }

    [Theory]
    [InlineData("61", true, SlideTackle, 1)]
    [InlineData("99 70 60", false, Strike, 3)]    // without a street ahead, the attacker can't come running, and the next number is used
    [InlineData("30", false, BottleThrow, 1)]
    public void All_racers_get_the_same_plan_for_an_attacker(
        string randomNumbers, bool hasStreetAhead, AttackKind expectedPlan, int expectedCount)
    {
        var remainingNumbers = new Queue<int>(randomNumbers.Split(' ').Select(int.Parse));
        int usedCount = 0;
        Assert.Equal(expectedPlan, AttackChooser.ChooseAttackKind(hasStreetAhead, (_, _) => { usedCount++; return remainingNumbers.Dequeue(); }));
        Assert.Equal(expectedCount, usedCount);
    }
}
