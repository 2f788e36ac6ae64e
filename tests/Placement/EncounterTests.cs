using System.Numerics;
using Game;
using static Game.Collision_Based_Anim_Type;

namespace Tests.Placement;

/// <summary>Checks what the hero meets on a street, at high and at low frame rates.</summary>
public sealed class EncounterTests : SmallTown
{
    private static QEL_ObjInfo Thing(float at, Collision_Based_Anim_Type kind, float lane = 0, int path = 0) =>
        new(kind == Collision_Type_Pit ? 0 : 1, path, at, lane) { objType = (int)kind, fLength = 0.5f, fWidth = kind == Collision_Type_Pit ? 0.9f : 0.2f, fHeight = 0.1f };

    private static int CheckAt(QEL_PathInfo p, float at, bool reversed = false, float lane = 0) =>
        p.pObj.CheckCollisions(at, Vector3.Zero, lane, reversed, 60);

    [Theory]
    [InlineData(Collision_Type_Kick, 16, 4)]
    [InlineData(Collision_Type_Kick, 15.9f, 11)]
    [InlineData(Collision_Type_Kick, 20.15f, 4)]
    [InlineData(Collision_Type_Kick, 20.2f, 11)]
    [InlineData(Collision_Type_Throw, 19.2f, 11)]
    [InlineData(Collision_Type_Throw, 19.3f, 6)]
    [InlineData(Collision_Type_Pit, 19.7f, 11)]
    [InlineData(Collision_Type_Pit, 19.9f, 2)]
    public void Each_kind_of_object_has_its_own_range(Collision_Based_Anim_Type kind, float at, int met)
    {
        QEL_PathInfo p = Town("0,0 0,60");
        p.pObj.ObjListInCurPathOfHero = [Thing(20, kind, lane: 0.4f)];
        Assert.Equal(met, CheckAt(p, at, lane: 0.4f));

        p.pObj.ObjListInCurPathOfHero = [Thing(40, kind, lane: -0.4f)]; // the same object, approached from the other end
        Assert.Equal(met, CheckAt(p, at, reversed: true, lane: 0.4f));
    }

    // The hero's position and whether he is in the air, in one frame and in the next.
    [Theory]
    [InlineData(19.4f, false, 20.6f, false, 2)] // a long frame
    [InlineData(19.4f, false, 19.9f, true, 11)]
    [InlineData(19.9f, true, 20.5f, false, 11)] // the hero lands behind the pit
    public void Hero_cannot_run_over_a_pit_in_a_long_frame(float from, bool flying, float to, bool flyingThen, int met)
    {
        QEL_PathInfo p = Town("0,0 0,60");
        p.pObj.ObjListInCurPathOfHero = [Thing(20, Collision_Type_Pit)];
        QEL_AnimStatesCntrler.fjmpFeetPosFrPit = flying ? QEL_Constants.HeroHeight : 0;
        Assert.Equal(11, CheckAt(p, from));
        QEL_AnimStatesCntrler.fjmpFeetPosFrPit = flyingThen ? QEL_Constants.HeroHeight : 0;
        Assert.Equal(met, CheckAt(p, to));
    }

    [Theory]
    [InlineData(0.06f)]
    [InlineData(0.21f)]
    [InlineData(0.6f)]
    public void Missed_ball_counts_once_and_does_not_affect_the_next_kick(float step)
    {
        QEL_PathInfo p = Town("0,0 0,60");
        QEL_Hero hero = QEL_GameView.pHero;
        (hero.nGameMode, hero.pMissionData.nMissionType, hero.pMissionData.nChallengesInnerItemType) =
            ((int)GameModeType.GMT_Missions, (int)MissionTypes.MT_Challenges, (int)ChallengesTypes.CT_Kick);
        p.pObj.ObjListInCurPathOfHero = [Thing(20, Collision_Type_Kick), Thing(20, Collision_Type_Kick, lane: 0.4f)];
        for (float at = 14; at < 24; at += step)
        {
            CheckAt(p, at);
            if (at > 21) Assert.True(QEL_Hero.bKickWithinAnimRange);
            QEL_Hero.bKickWithinAnimRange = true;
        }
        Assert.Equal(1, hero.nNoOfCollectionObjHeroCrossed);

        // There is another ball at the same distance on the next street.
        p.pObj.nPathID = 1;
        p.pObj.ObjListInCurPathOfHero = [Thing(20, Collision_Type_Kick, path: 1)];
        for (float at = 14; at < 24; at += step) CheckAt(p, at);
        Assert.Equal(2, hero.nNoOfCollectionObjHeroCrossed);
    }

    [Fact]
    public void Items_side_by_side_count_as_one_opportunity()
    {
        QEL_PathInfo p = Town("0,0 0,60");
        QEL_Hero hero = QEL_GameView.pHero;
        (hero.nGameMode, hero.pMissionData.nMissionType) = ((int)GameModeType.GMT_Missions, (int)MissionTypes.MT_Collection);
        p.pObj.ObjListInCurPathOfHero = [.. new[] { (20, -0.4f), (20, 0.4f), (23, 0f) }.Select(static item => new QEL_ObjInfo(1, 0, item.Item1, item.Item2) { objType = -1, fWidth = 0.25f })];
        for (float at = 14; at < 30; at += 0.4f) CheckAt(p, at);
        Assert.Equal(2, hero.nNoOfCollectionObjHeroCrossed);
    }
}
