using Engine;
using Game;
using static Game.Human_Animation_Types;

namespace Tests.Characters;

/// <summary>Checks what happens when a ball or a bottle hits the robber.</summary>
public sealed class HitTests : ChaseGame
{
    private static void ThrowAtRobber(string objectId)
    {
        bool isBall = objectId[0] == '5';
        var thrownObject = new SceneObject(objectId) { Tag = isBall ? QEL_Constants.Tag_KickObj : QEL_Constants.Tag_ThrowObj };
        thrownObject.Position = RobberModel.Position + 0.25f * WorldSpace.Up - 0.3f * QEL_AIPlayer.AI_movingDirOfPlayer;
        thrownObject.Add(new BoxCollider { Size = new(0.1f) });
        thrownObject.Add(new Body { Velocity = 8 * QEL_AIPlayer.AI_movingDirOfPlayer, HasGravity = false });
        while (thrownObject.IsActive && !QEL_AIPlayer.AI_Attacked) StepFrames();
    }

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
        float energyBefore = Robber.nEnergyMeter;
        float speedBefore = Robber.speed;
        float leadBefore = QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY;
        ThrowAtRobber(objectId);
        Assert.Equal(Human_Anim_Attacked, RobberAnimation);
        Assert.True(Robber.speed < speedBefore);
        Assert.Equal(leadBefore * (1 - MathF.Floor(expectedLoss * 100) / 100), QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY, 3);
        FollowRobber(0.2);
        Assert.True(QEL_AIPlayer.pAIPlayerAnimController!.AIHeroAnimator!.IsInState("Attacked"));
        FollowRobber(2);
        Assert.Equal(energyBefore - expectedLoss, Robber.nEnergyMeter, 0.01f);
        Assert.NotEqual(Human_Anim_Attacked, RobberAnimation);
    }

    [Fact]
    public void Second_hit_prolongs_the_weakness_of_the_robber_and_a_pause_does_not_shorten_it()
    {
        StartChase();
        FollowRobber(3);
        float energyBefore = Robber.nEnergyMeter;
        ThrowAtRobber("700");
        FollowRobber(0.9);
        QEL_AIPlayer.AI_Attacked = false;
        ThrowAtRobber("700");
        QEL_GameView.inst.HS_Pause();
        StepSeconds(10);
        QEL_GameView.ResumeButtonEvents();
        while (QEL_Hero.bPauseButton) StepFrames();
        Assert.True(QEL_AIPlayer.bAttacked, "the robber has recovered during the pause");
        FollowRobber(1.8);
        Assert.True(QEL_AIPlayer.bAttacked);
        FollowRobber(0.5);
        Assert.False(QEL_AIPlayer.bAttacked);
        Assert.Equal(energyBefore - 2 * 0.129f, Robber.nEnergyMeter, 0.01f);
    }
}
