/*
 * Puts a few objects on a straight street and asks the game, as if frame by frame, which kind of
 * object the hero has reached. EnterStreetWith replaces the placed objects and announces the
 * street, then GetReachedObjectKind is called with growing distances. These calls are not
 * independent: the game compares a frame with the one before and counts the objects passed, so
 * their order matters. Distances are set by hand, while jumps are played by the hero's real
 * animation.
 */
using Game;
using static Game.StreetObjectKind;

namespace Tests.Placement;

/// <summary>Checks what the hero meets on a street, at high and at low frame rates.</summary>
public sealed class EncounterTests : SmallTown
{
    private const float StreetLength = 60;

    private readonly PelloranGame game;

    public EncounterTests() => game = CreateTown($"0,0 0,{StreetLength}");

    /// <summary>
    /// A pit is static and 0.9 long, so one at 20 reaches from 19.55 to 20.45. The other kinds are
    /// dynamic and only 0.2 long.
    /// </summary>
    private static StreetObject CreateStreetObject(float distance, StreetObjectKind kind, float laneOffset = 0, int streetIndex = 0) => new()
    {
        Placement = kind == Pit ? PlacementKind.Static : PlacementKind.Dynamic, Kind = kind,
        StreetIndex = streetIndex, DistanceFromStreetStart = distance, LaneOffset = laneOffset,
        SizeAcrossStreet = 0.5f, SizeAlongStreet = kind == Pit ? 0.9f : 0.2f, Height = 0.1f,
    };

    /// <summary>Lets the hero enter a street on which only these objects lie.</summary>
    private void EnterStreetWith(params StreetObject[] streetObjects)
    {
        game.Run.PlacedObjects.Clear();
        game.Run.PlacedObjects.Obstacles.AddRange(streetObjects);
        // The street index is taken from the first object, so at least one is needed, and the
        // others should lie on the same street. The list has to be filled before the hero enters.
        game.Run.ObjectsAhead.OnHeroEnteredStreet(streetObjects[0].StreetIndex);
    }

    private StreetObjectKind GetReachedObjectKind(float heroDistance, bool isReversed = false, float laneOffset = 0) =>
        game.Run.ObjectsAhead.FindReachedObjectKind(heroDistance, game.Hero.Model.Position.Y, laneOffset, isReversed, StreetLength);

    /// <summary>
    /// A ball at 20 can be kicked from 4 units before it until 0.15 behind it. A bottle takes
    /// effect from about 0.7 before its centre, a pit only close to its edge.
    /// </summary>
    [Theory]
    [InlineData(Ball, 16, Ball)]
    [InlineData(Ball, 15.9f, Nothing)]
    [InlineData(Ball, 20.15f, Ball)]
    [InlineData(Ball, 20.2f, Nothing)]
    [InlineData(Bottle, 19.2f, Nothing)]
    [InlineData(Bottle, 19.3f, Bottle)]
    [InlineData(Pit, 19.7f, Nothing)]
    [InlineData(Pit, 19.9f, Pit)]
    public void Each_kind_of_object_affects_the_hero_within_its_own_range(StreetObjectKind kind, float heroDistance, StreetObjectKind expectedKind)
    {
        EnterStreetWith(CreateStreetObject(20, kind, laneOffset: 0.4f));
        Assert.Equal(expectedKind, GetReachedObjectKind(heroDistance, laneOffset: 0.4f));

        // Seen from the other end, 40 on a street of 60 is again 20 units away, and the lanes are
        // mirrored.
        EnterStreetWith(CreateStreetObject(40, kind, laneOffset: -0.4f)); // the same object, approached from the other end
        Assert.Equal(expectedKind, GetReachedObjectKind(heroDistance, isReversed: true, laneOffset: 0.4f));
    }

    // "Before" and "after" are two consecutive frames.
    [Theory]
    [InlineData(19.4f, false, 20.6f, false, Pit)] // a long frame
    [InlineData(19.4f, false, 19.9f, true, Nothing)]
    [InlineData(19.9f, true, 20.5f, false, Nothing)] // the hero lands behind the pit
    public void Hero_cannot_run_over_a_pit_in_a_long_frame(
        float distanceBefore, bool isJumpingBefore, float distanceAfter, bool isJumpingAfter, StreetObjectKind expectedKind)
    {
        EnterStreetWith(CreateStreetObject(20, Pit));
        JumpOrLand(isJumpingBefore);
        // This call is the earlier frame. In the first case 19.4 and 20.6 both lie outside the
        // pit, so it is found only if the distance from here is remembered. In the last case the
        // hero lands at 20.5, just behind the edge at 20.45.
        Assert.Equal(Nothing, GetReachedObjectKind(distanceBefore));
        JumpOrLand(isJumpingAfter);
        Assert.Equal(expectedKind, GetReachedObjectKind(distanceAfter));
    }

    // Lets the hero jump, or waits until he runs on the ground.
    private void JumpOrLand(bool isJumping)
    {
        // The comparison of heights is evaluated before the !=, so frames pass until "feet higher
        // than half the hero" equals the requested state.
        if (isJumping) game.Hero.Animate(CharacterAnimation.Jumping);
        while (game.Hero.AnimationControl.FeetHeightAboveGround > Constants.HeroHeight / 2 != isJumping) StepFrames();
    }

    [Theory]
    [InlineData(0.06f)]
    [InlineData(0.21f)]
    [InlineData(0.6f)]
    public void Missed_ball_counts_once_and_does_not_affect_the_next_kick(float stepLength)
    {
        StartMission(game, new() { Type = MissionType.Challenge, ChallengeType = ChallengeType.Kick });
        // Both balls lie at the same distance in different lanes and count as one missed chance.
        EnterStreetWith(CreateStreetObject(20, Ball), CreateStreetObject(20, Ball, laneOffset: 0.4f));
        for (float heroDistance = 14; heroDistance < 24; heroDistance += stepLength)
        {
            GetReachedObjectKind(heroDistance);
            // The request dates from the previous step, because a new one is made only below. It
            // must still be there once the balls are behind the hero.
            if (heroDistance > 21) Assert.True(game.Run.Kicks.IsKickRequested);
            game.Run.Kicks.RequestKick();
        }
        Assert.Equal(1, game.Run.MissionProgress.PassedObjectCount);

        // There is another ball at the same distance on the next street.
        EnterStreetWith(CreateStreetObject(20, Ball, streetIndex: 1));
        for (float heroDistance = 14; heroDistance < 24; heroDistance += stepLength) GetReachedObjectKind(heroDistance);
        Assert.Equal(2, game.Run.MissionProgress.PassedObjectCount);
    }

    [Fact]
    public void Items_side_by_side_count_as_one_opportunity()
    {
        StartMission(game, new() { Type = MissionType.Collection });
        // The two items at 20 are one opportunity and the one at 23 is another, which makes 2.
        EnterStreetWith(CreateStreetObject(20, MissionItem, -0.4f), CreateStreetObject(20, MissionItem, 0.4f), CreateStreetObject(23, MissionItem));
        for (float heroDistance = 14; heroDistance < 30; heroDistance += 0.4f) GetReachedObjectKind(heroDistance);
        Assert.Equal(2, game.Run.MissionProgress.PassedObjectCount);
    }
}
