/*
 * Lets the game steer the hero and checks how he copes with obstacles, alleys and lessons. Each
 * test starts a mission, switches IsAutoPlaying on once the situation is set up, plays for a
 * while, and then reads the animation, lane or distance that results.
 */
using Game;
using Tests.Rules;
using static Game.StreetObjectKind;

namespace Tests.Debug;

public sealed class AutoPlayTests : RulesGame
{
    /// <summary>
    /// The hero dodges to the side away from a vehicle: an offset of 0.1 sends him to -0.4, and
    /// -0.1 to 0.4.
    /// </summary>
    [Theory]
    [InlineData(JumpObstacle, 0, "Jump", 0)]
    [InlineData(Pit, 0, "Jump", 0)]
    [InlineData(SlideObstacle, 0, "Sliding", 0)]
    [InlineData(SlideObstacle, 0.4f, "Run", 0)] // beside the hero
    [InlineData(Blocker, 0, "Run", 0.4f)]
    [InlineData(Vehicle, 0.1f, "Run", -0.4f)]
    [InlineData(Vehicle, -0.1f, "Run", 0.4f)]
    public void Automatic_hero_passes_the_obstacles_in_his_way(
        StreetObjectKind obstacleKind, float obstacleOffset, string expectedClip, float expectedLane)
    {
        OpenHomeScreen();
        BeginMission();
        RunnerPath heroPath = Hero.Path;
        // The obstacle lies 2 units ahead on the hero's present street, so he must react within
        // the 0.45 seconds played.
        Run.ObjectsAhead.StreetObjects.Add(new(0, heroPath.CurrentStreetIndex, heroPath.DistanceOnStreet + 2, obstacleOffset)
        {
            Kind = obstacleKind, SizeAcrossStreet = 0.5f, SizeAlongStreet = 0.3f,
        });
        Game.IsAutoPlaying = true;
        StepSeconds(0.45);
        Assert.StartsWith(expectedClip, Hero.AnimationControl.Animator!.CurrentStateName, StringComparison.Ordinal);
        Assert.Equal(expectedLane, Run.Lanes.LaneOffset);
    }

    [Fact]
    public void Automatic_hero_runs_in_the_middle_of_an_alley()
    {
        OpenHomeScreen();
        BeginMission();
        Game.PlaceHeroOnStreet(StreetMap.FirstVaultIndex, false);
        // Starting in the left lane makes sure that the middle is reached by steering.
        Run.Lanes.LaneChange.PlaceInLane(Lane.Left);
        Game.IsAutoPlaying = true;
        StepSeconds(0.45);
        Assert.Equal(Lane.Middle, Run.Lanes.LaneOffset);
    }

    [Theory]
    [InlineData(Lesson.ChaseLevelIndex)]
    [InlineData(Lesson.KickLevelIndex)]
    public void Automatic_hero_does_not_wait_for_gestures_in_a_lesson(int lessonIndex)
    {
        OpenHomeScreen();
        RunStarter.StartMission(lessonIndex);
        RunStarter.StartMissionAfterDialog();
        Game.IsAutoPlaying = true;
        StepSeconds(20);
        // A hero who stopped to wait for a gesture would fall short of 30 units.
        Assert.InRange(Hero.Path.DistanceRun, 30, float.MaxValue);
    }
}
