using Game;
using static Game.Collision_Based_Anim_Type;

namespace Tests.Rules;

public sealed class AutoPlayTests : RulesGame
{
    [Theory]
    [InlineData(Collision_Type_Jump, 0, "Jump", 0)]
    [InlineData(Collision_Type_Pit, 0, "Jump", 0)]
    [InlineData(Collision_Type_Slide, 0, "Sliding", 0)]
    [InlineData(Collision_Type_Slide, 0.4f, "Run", 0)] // beside the hero
    [InlineData(Collision_Type_Vehicle, 0.1f, "Run", -0.4f)]
    [InlineData(Collision_Type_Vehicle, -0.1f, "Run", 0.4f)]
    public void Automatic_hero_passes_the_obstacles_in_his_way(
        Collision_Based_Anim_Type obstacleKind, float obstacleOffset, string expectedClip, float expectedLane)
    {
        OpenHomeScreen();
        BeginMission();
        QEL_PathInfo heroPath = Hero.PlayerObj;
        heroPath.pObj.ObjListInCurPathOfHero.Add(new(0, heroPath.currentPathIndex, heroPath.fDistFrmStrtPnt + 2, obstacleOffset)
        {
            objType = (int)obstacleKind, fLength = 0.5f, fWidth = 0.3f,
        });
        Hero.bAIMode = true;
        StepSeconds(0.45);
        Assert.StartsWith(expectedClip, QEL_AnimStatesCntrler.HeroAnimator!.CurrentStateName, StringComparison.Ordinal);
        Assert.Equal(expectedLane, Hero.offset_Laneoffset);
    }
}
