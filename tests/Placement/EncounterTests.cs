using Game;
using static Game.StreetObjectKind;

namespace Tests.Placement;

/// <summary>Checks what the hero meets on a street, at high and at low frame rates.</summary>
public sealed class EncounterTests : SmallTown
{
    private static StreetObject CreateStreetObject(float distance, StreetObjectKind collisionType, float laneOffset = 0, int streetIndex = 0) =>
        new(collisionType == Pit ? 0 : 1, streetIndex, distance, laneOffset)
        {
            Kind = collisionType, SizeAcrossStreet = 0.5f, SizeAlongStreet = collisionType == Pit ? 0.9f : 0.2f, Height = 0.1f,
        };

    private static StreetObjectKind GetCollisionAt(PelloranGame game, float distance, bool isReversed = false, float laneOffset = 0) =>
        game.Run.ObjectsAhead.FindReachedObjectKind(distance, 0, laneOffset, isReversed, 60);

    [Theory]
    [InlineData(Ball, 16, Ball)]
    [InlineData(Ball, 15.9f, Nothing)]
    [InlineData(Ball, 20.15f, Ball)]
    [InlineData(Ball, 20.2f, Nothing)]
    [InlineData(Bottle, 19.2f, Nothing)]
    [InlineData(Bottle, 19.3f, Bottle)]
    [InlineData(Pit, 19.7f, Nothing)]
    [InlineData(Pit, 19.9f, Pit)]
    public void Each_kind_of_object_affects_the_hero_within_its_own_range(StreetObjectKind collisionType, float heroDistance, StreetObjectKind expectedCollision)
    {
        PelloranGame game = CreateTown("0,0 0,60");
        game.Run.ObjectsAhead.Objects = [CreateStreetObject(20, collisionType, laneOffset: 0.4f)];
        Assert.Equal(expectedCollision, GetCollisionAt(game, heroDistance, laneOffset: 0.4f));

        game.Run.ObjectsAhead.Objects = [CreateStreetObject(40, collisionType, laneOffset: -0.4f)]; // the same object, approached from the other end
        Assert.Equal(expectedCollision, GetCollisionAt(game, heroDistance, isReversed: true, laneOffset: 0.4f));
    }

    // "Before" and "after" are two consecutive frames.
    [Theory]
    [InlineData(19.4f, false, 20.6f, false, Pit)] // a long frame
    [InlineData(19.4f, false, 19.9f, true, Nothing)]
    [InlineData(19.9f, true, 20.5f, false, Nothing)] // the hero lands behind the pit
    public void Hero_cannot_run_over_a_pit_in_a_long_frame(
        float distanceBefore, bool isFlyingBefore, float distanceAfter, bool isFlyingAfter, StreetObjectKind expectedCollision)
    {
        PelloranGame game = CreateTown("0,0 0,60");
        game.Run.ObjectsAhead.Objects = [CreateStreetObject(20, Pit)];
        HeroAnimationControl.fjmpFeetPosFrPit = isFlyingBefore ? Constants.HeroHeight : 0;
        Assert.Equal(Nothing, GetCollisionAt(game, distanceBefore));
        HeroAnimationControl.fjmpFeetPosFrPit = isFlyingAfter ? Constants.HeroHeight : 0;
        Assert.Equal(expectedCollision, GetCollisionAt(game, distanceAfter));
    }

    [Theory]
    [InlineData(0.06f)]
    [InlineData(0.21f)]
    [InlineData(0.6f)]
    public void Missed_ball_counts_once_and_does_not_affect_the_next_kick(float stepLength)
    {
        PelloranGame game = CreateTown("0,0 0,60");
        game.RunModeState = RunMode.Mission;
        game.Run.Mission.Type = MissionType.Challenge;
        game.Run.Mission.ChallengeType = ChallengeType.Kick;
        game.Run.ObjectsAhead.Objects = [CreateStreetObject(20, Ball), CreateStreetObject(20, Ball, laneOffset: 0.4f)];
        for (float heroDistance = 14; heroDistance < 24; heroDistance += stepLength)
        {
            GetCollisionAt(game, heroDistance);
            if (heroDistance > 21) Assert.True(game.Run.Kicks.IsBallInReach);
            PelloranGame.bKickWithinAnimRange = true;
        }
        Assert.Equal(1, game.Run.MissionRun.PassedCount);

        // There is another ball at the same distance on the next street.
        game.Run.ObjectsAhead.StreetIndex = 1;
        game.Run.ObjectsAhead.Objects = [CreateStreetObject(20, Ball, streetIndex: 1)];
        for (float heroDistance = 14; heroDistance < 24; heroDistance += stepLength) GetCollisionAt(game, heroDistance);
        Assert.Equal(2, game.Run.MissionRun.PassedCount);
    }

    [Fact]
    public void Items_side_by_side_count_as_one_opportunity()
    {
        PelloranGame game = CreateTown("0,0 0,60");
        game.RunModeState = RunMode.Mission;
        game.Run.Mission.Type = MissionType.Collection;
        game.Run.ObjectsAhead.Objects = [CreateItem(20, -0.4f), CreateItem(20, 0.4f), CreateItem(23, 0)];
        for (float heroDistance = 14; heroDistance < 30; heroDistance += 0.4f) GetCollisionAt(game, heroDistance);
        Assert.Equal(2, game.Run.MissionRun.PassedCount);

        static StreetObject CreateItem(float distance, float laneOffset) =>
            new(1, 0, distance, laneOffset) { Kind = MissionItem, SizeAlongStreet = 0.25f };
    }
}
