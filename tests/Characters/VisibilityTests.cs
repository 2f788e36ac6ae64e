/*
 * Compares snapshots of the visible objects, each a dictionary from object to position, and
 * reports a difference only where the player could notice it. DescribeObjectsSeenOnlyIn finds
 * objects that are missing or displaced in the other snapshot, then asks IsPointSeen whether a
 * point of theirs is on the screen, near and not behind a wall. The camera is read at the time of
 * the comparison, so snapshots have to be compared before further frames are played. Streets are
 * judged by points on their houses, gathered once from the town prefab.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Town;

namespace Tests.Characters;

/// <summary>
/// Checks that people, pigeons and houses appear and disappear only where the player can't see them, at any width of the window.
/// </summary>
public sealed class VisibilityTests : ChaseGame
{
    // Beyond this distance, a person is smaller than a word on the display and isn't noticed.
    private const float MaxNoticeableDistance = 20, MaxPointsPerStreet = 400;

    private static readonly Lazy<Dictionary<string, Vector3[]>> housePointsByStreet = new(FindHousePoints);

    private static Vector3 CameraPosition => Camera.Main!.Object.Position;

    [Theory]
    [InlineData(2f / 3)]
    [InlineData(16f / 9)]
    [InlineData(21f / 9)]
    public void Nothing_appears_or_disappears_in_view_during_a_chase(float aspectRatio)
    {
        // Finding the points creates and destroys a whole town, so it is done before the chase and
        // not at the first comparison in its middle.
        _ = housePointsByStreet.Value;
        StartChase();
        // The margin is half of the width that the aspect ratio adds at the same height. On a
        // screen of 600 by 900, 16/9 gives a width of 1600 and so 500 on each side, while 2/3
        // gives 0.
        Screen.SideMargin = (aspectRatio * Screen.Height - Screen.Width) / 2;
        FollowRobber(1);
        List<string> noticedChanges = [];
        Dictionary<SceneObject, Vector3> previousObjects = GetVisibleObjects();
        for (int frameIndex = 0; frameIndex < 150 * 60; frameIndex++)
        {
            // Refilled in time, the energy is not used up during the 9,000 frames.
            if (RobberEnergy < 0.2f) RobberEnergy = 1;
            FollowRobber(FrameSeconds);
            Dictionary<SceneObject, Vector3> currentObjects = GetVisibleObjects();
            // Both directions are judged from the camera of the frame just played. A vanished
            // object is therefore tested at its previous position, but from the new point of view.
            noticedChanges.AddRange(DescribeObjectsSeenOnlyIn(currentObjects, previousObjects)
                .Select(objectText => $"{frameIndex / 60} s: {objectText} appears"));
            noticedChanges.AddRange(DescribeObjectsSeenOnlyIn(previousObjects, currentObjects)
                .Select(objectText => $"{frameIndex / 60} s: {objectText} vanishes"));
            previousObjects = currentObjects;
        }
        Assert.True(noticedChanges.Count == 0, string.Join('\n', noticedChanges));
    }

    [Fact]
    public void All_people_are_there_at_once_when_the_hero_is_moved_to_another_street()
    {
        StartChase();
        FollowRobber(3);
        Game.PlaceHeroOnStreet(LongStreetIndex, false);
        StepFrames(2);
        Dictionary<SceneObject, Vector3> firstObjects = GetVisibleObjects();
        FollowRobber(0.5);
        // Searches only the later snapshot, so people who turn up late are reported, but not those
        // who leave within the half second.
        Assert.Empty(DescribeObjectsSeenOnlyIn(GetVisibleObjects(), firstObjects));
    }

    [Fact]
    public void Same_people_stand_on_the_square_after_a_visit_to_the_shop()
    {
        OpenHomeScreen();
        Dictionary<SceneObject, Vector3> objectsBefore = GetVisibleObjects();
        Screens.ChangeScreen(GameScreen.Shop);
        StepSeconds(1);
        Screens.OpenHomeScreen();
        StepSeconds(1);
        // Here the earlier snapshot is searched: everyone seen from the present camera must still
        // be within 1 unit of the old place. Additional people would not be reported.
        Assert.Empty(DescribeObjectsSeenOnlyIn(objectsBefore, GetVisibleObjects()));
    }

    [Fact]
    public void Widening_the_window_shows_the_streets_beside_the_view_at_once()
    {
        OpenHomeScreen();
        Screens.ResetTownSquare();
        Screen.FitToWindow(16 / 9f);
        StepFrames();
        SceneObject[] visibleStreets = GetVisibleStreets();
        // Resetting the square at the new width gives the expected streets, with which those shown
        // right after the widening are compared.
        Screens.ResetTownSquare();
        Assert.Equal(GetVisibleStreets(), visibleStreets);

        static SceneObject[] GetVisibleStreets() => [.. Town.StreetModels.Streets.Where(static street => street.IsVisible)];
    }

    // Returns the visible people, pigeons and streets with their positions.
    private static Dictionary<SceneObject, Vector3> GetVisibleObjects()
    {
        IEnumerable<SceneObject> sceneObjects = [.. Scene.Find("Townspeople")!.Children, .. Scene.Find("Pigeons")!.Children, .. Town.StreetModels.Streets];
        return sceneObjects.Where(static sceneObject => sceneObject.IsVisible)
            .ToDictionary(static sceneObject => sceneObject, static sceneObject => sceneObject.Position);
    }

    // Returns a text for each object that the player can see, and that is missing or far away in the other collection.
    private static IEnumerable<string> DescribeObjectsSeenOnlyIn(Dictionary<SceneObject, Vector3> objects, Dictionary<SceneObject, Vector3> otherObjects)
    {
        foreach ((SceneObject sceneObject, Vector3 position) in objects)
        {
            // An object that has jumped 1 unit or more counts as missing, which also catches one
            // that is reused elsewhere while it stays visible.
            bool isInBoth = otherObjects.TryGetValue(sceneObject, out Vector3 otherPosition) && Vector3.Distance(otherPosition, position) < 1;
            if (isInBoth) continue;

            // Only streets have an entry under their name. Other objects are judged by a single
            // point 0.3 above their position.
            Vector3[] points = housePointsByStreet.Value.GetValueOrDefault(sceneObject.Name) ?? [position + 0.3f * WorldSpace.Up];
            if (Array.Exists(points, IsPointSeen)) yield return $"{sceneObject.Path}, {Vector3.Distance(position, CameraPosition):0.0} away,";
        }
    }

    /// <summary>
    /// A point 20 or more units away counts as unseen. For one 10 units away, the line of sight
    /// ends 0.3 units before it.
    /// </summary>
    private static bool IsPointSeen(Vector3 point)
    {
        Vector3 screenPosition = Camera.Main!.WorldToScreen(point);
        bool isOnScreen = screenPosition.Z > 0
            && screenPosition.X > -Screen.SideMargin && screenPosition.X < Screen.Width + Screen.SideMargin
            && screenPosition.Y > 0 && screenPosition.Y < Screen.Height;
        if (!isOnScreen || Vector3.Distance(point, CameraPosition) >= MaxNoticeableDistance) return false;

        // The line of sight ends just before the point, because the point itself may lie on a wall.
        return !Walls.Town.HasWallBetween(CameraPosition, Vector3.Lerp(point, CameraPosition, 0.03f));
    }

    // Returns some points on the houses of each street, by the name of the street.
    private static Dictionary<string, Vector3[]> FindHousePoints()
    {
        // This town serves only to read the vertices. ToDictionary computes them at once, so the
        // town can be destroyed before the result is used.
        SceneObject town = Content.LoadPrefab("Scenes/Game/town")!.CreateObject();
        var pointsByStreet = town.Children.Where(static child => child.Name.StartsWith("Street_", StringComparison.Ordinal))
            .ToDictionary(static street => street.Name, SelectHousePoints);
        town.Destroy();
        return pointsByStreet;
    }

    private static Vector3[] SelectHousePoints(SceneObject street)
    {
        // The points are world positions in the temporary town, so they fit the played town only
        // while its streets stand where the prefab has them. Hidden renderers are included, as a
        // street may be hidden at the time.
        Vector3[] points = [.. street.FindAllInChildren<MeshRenderer>(includeHidden: true)
            .SelectMany(static renderer =>
                renderer.Mesh!.VertexPositions.Select(point => Vector3.Transform(point, renderer.Object.LocalToWorldMatrix)))];
        // Rounding down after adding 1 keeps the interval at 1 or more and the result at 400
        // points or fewer. 1,000 points give 3.5, so an interval of 3 and 334 points; 300 points
        // are all kept.
        int interval = (int)(1 + points.Length / MaxPointsPerStreet);
        return [.. points.Where((_, index) => index % interval == 0)];
    }
}
