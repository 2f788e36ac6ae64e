using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Characters;

/// <summary>Base class of tests of a chase. Nothing hurts the hero, and he follows the robber automatically.</summary>
public abstract class ChaseGame : TownGame
{
    protected const int LongStreetIndex = 4, FootballId = 501, BottleId = 700;

    protected static RunnerPath RobberPath => Run.Robber.Path;

    protected static SceneObject RobberModel => Run.Robber.Model!;

    protected static CharacterAnimation RobberAnimation => Run.Robber.AnimationControl!.AnimationState;

    protected static float RobberLead => Vector3.Distance(Hero.Model.Position, RobberModel.Position);

    /// <summary>Starts a chase from the home screen and waits until the hero and the robber run.</summary>
    protected static void StartChase()
    {
        OpenHomeScreen();
        RunStarter.StartChase();
        Game.IsAutoSteering = true;
        while (!Run.Robbery.IsOver) StepFrames();
    }

    protected static void FollowRobber(double seconds)
    {
        for (int frameIndex = 0; frameIndex < seconds / FrameSeconds; frameIndex++)
        {
            ProtectHero();
            StepFrames();
        }
    }

    /// <summary>Places an object on the street, a little ahead of the hero.</summary>
    /// <param name="clearsStreets">Whether to remove all other objects first, also from the hero's hand. This ends a pick-up.</param>
    protected static void PlaceObject(int objectId, float laneOffset, float distanceAhead = 3, bool clearsStreets = true)
    {
        RunnerPath pathInfo = Hero.Path;
        float distance = pathInfo.DistanceOnStreet + distanceAhead;
        if (pathInfo.IsStreetReversed) distance = pathInfo.StreetLengths[LongStreetIndex] - distance;
        ObjectTableRow objectRow = ObjectTable.Current.FindById(objectId)!;
        if (clearsStreets) ClearStreets();
        else Town.ShownObstacles.Hide(Run.Throws.HeldObject); // `Show` below would otherwise show the other objects twice
        Run.PlacedObjects.Obstacles.Add(objectRow.CreateStreetObject(LongStreetIndex, distance, laneOffset, StreetMap.Town.GetObjectPose(LongStreetIndex, distance, laneOffset),
            objectRow.MinGapToNextObject, Clock.SceneSeconds));
        Town.ShownObstacles.Show(Run.PlacedObjects.Obstacles, Run.RequestedThrowables);
        Run.ObjectsAhead.OnHeroEnteredStreet(LongStreetIndex);
    }
}
