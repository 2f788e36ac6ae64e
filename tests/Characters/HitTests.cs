/*
 * Hits the robber with a thrown ball or bottle during a chase and checks his energy, speed, lead
 * and animation. The tests note his values after three seconds of running, call ThrowAtRobber,
 * which returns once the hit is counted, and then step through his weakness with FollowRobber
 * calls of chosen lengths.
 */
using Engine;
using Game;
using static Game.CharacterAnimation;

namespace Tests.Characters;

/// <summary>Checks what happens when a ball or a bottle hits the robber.</summary>
public sealed class HitTests : ChaseGame
{
    /// <summary>
    /// The object starts 0.3 behind the robber and flies along his own direction without gravity,
    /// so it catches up with him. The loop ends only when a hit is counted.
    /// </summary>
    private static void ThrowAtRobber(string objectId)
    {
        bool isBall = objectId[0] == '5';
        var thrownObject = new SceneObject(objectId) { Tag = isBall ? Constants.BallTag : Constants.BottleTag };
        thrownObject.Position = RobberModel.Position + 0.25f * WorldSpace.Up - 0.3f * Run.Robber.Runner.Direction;
        thrownObject.Add(new BoxCollider { Size = new(0.1f) });
        thrownObject.Add(new Body { Velocity = 8 * Run.Robber.Runner.Direction, HasGravity = false });
        int hitCountBefore = HitCount;
        while (HitCount == hitCountBefore) StepFrames();
    }

    private static int HitCount => Profile.Records.KickHitCount + Profile.Records.ThrowHitCount;

    // The loss is the force of the object times that of the hero (0.86), divided
    // by 4 for bottles and by 5 for balls. Bottle 700 has a force of 0.6.
    [Theory]
    [InlineData("700", 0.129f)]
    [InlineData("706", 0.214f)]
    [InlineData("500", 0.143f)]
    [InlineData("503", 0.043f)]
    public void Hit_costs_the_robber_energy_and_lead(string objectId, float expectedLoss)
    {
        StartChase();
        FollowRobber(3);
        float energyBefore = RobberEnergy;
        float speedBefore = RobberPath.Speed;
        float leadBefore = Run.Robber.Pace.IntendedLeadDistance;
        ThrowAtRobber(objectId);
        Assert.Equal(Attacked, RobberAnimation);
        Assert.True(RobberPath.Speed < speedBefore);
        // The lead shrinks by whole percents, rounded down: a loss of 0.129 counts as 0.12 and
        // leaves 88 % of the lead.
        Assert.Equal(leadBefore * (1 - MathF.Floor(expectedLoss * 100) / 100), Run.Robber.Pace.IntendedLeadDistance, 3);
        FollowRobber(0.2);
        Assert.True(Run.Robber.AnimationControl!.Animator!.IsInState("Attacked"));
        FollowRobber(2);
        Assert.Equal(energyBefore - expectedLoss, RobberEnergy, 0.01f);
        Assert.NotEqual(Attacked, RobberAnimation);
    }

    [Fact]
    public void Second_hit_prolongs_the_weakness_of_the_robber_and_a_pause_does_not_shorten_it()
    {
        StartChase();
        FollowRobber(3);
        float energyBefore = RobberEnergy;
        ThrowAtRobber("700");
        FollowRobber(0.9);
        ThrowAtRobber("700");
        float speedAfterHit = RobberPath.Speed;
        PauseDialogControl.OpenPauseDialog();
        StepSeconds(10);
        PauseDialogControl.StartResumeCountdown();
        while (Game.Run.IsPaused) StepFrames();
        // Now 2.7 s of running have passed since the first hit but only 1.8 s since the second, so
        // he is still slow only if the second hit restarted his weakness.
        FollowRobber(1.8);
        Assert.Equal(speedAfterHit, RobberPath.Speed); // otherwise the robber has recovered during the pause
        FollowRobber(0.5);
        Assert.True(RobberPath.Speed > speedAfterHit);
        Assert.Equal(energyBefore - 2 * 0.129f, RobberEnergy, 0.01f);
    }
}
