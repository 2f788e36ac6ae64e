/*
 * Opens a catch mission, whose robber is already shown behind the dialog, and checks his pose and
 * his place. OpenCatchMission stores the data of the level before it starts the mission, then runs
 * two frames; StartMissionAfterDialog begins the run itself.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Characters;

/// <summary>Checks the robber whom the player already sees behind the dialog of a mission.</summary>
public sealed class RobberStartTests : TownGame
{
    /// <summary>
    /// Asks the present run for its model on each use, so it also finds the robber after another
    /// mission has been opened.
    /// </summary>
    private static SceneObject Robber => Run.Robber.Model!;

    private static void OpenCatchMission(int streetIndex)
    {
        Levels.PlayedLevels.Store(PlainLevel, new()
        {
            Type = MissionType.Catch, CatchingMode = CatchingMode.EnergyLeft, HasRobber = true, RobberStartEnergy = 90, HeroStartEnergy = 90,
            StarCount = -1, SpeedFactor = 1, StartStreetIndex = streetIndex, StartWaypointNumber = 2,
        });
        RunStarter.StartMission(PlainLevel);
        StepFrames(2);
    }

    [Fact]
    public void Robber_neither_turns_nor_grows_suddenly_when_the_run_starts()
    {
        OpenHomeScreen();
        OpenCatchMission(StreetMap.BlossomStreetIndex);
        (Vector3 direction, float scale) = (Robber.Forward, Robber.LocalScale.Y);
        RunStarter.StartMissionAfterDialog();
        StepFrames(2);
        // For directions of length 1, a product of 0.95 allows a turn of about 18 degrees; 1.01
        // leaves room for rounding.
        Assert.InRange(Vector3.Dot(Robber.Forward, direction), 0.95f, 1.01f);
        Assert.Equal(scale, Robber.LocalScale.Y, 0.05f);
    }

    [Fact]
    public void Robber_never_starts_inside_an_obstacle()
    {
        OpenHomeScreen();
        for (int streetIndex = 0; streetIndex < StreetMap.IntroPathIndex; streetIndex++)
        {
            OpenCatchMission(streetIndex);
            Assert.DoesNotContain(Run.PlacedObjects.Obstacles, static obstacle => Vector3.Distance(obstacle.Position, Robber.Position) < 0.3f);
        }
    }
}
