/*
 * Compares which people, pigeons and streets are visible at two moments and reports those that
 * came or went where the camera could see them. VisibleObjects takes a snapshot with positions,
 * SeenOnlyIn finds the differences between two snapshots, and IsSeen decides whether a point is in
 * view, near enough and not hidden by a wall. Because IsSeen uses the present camera and margins,
 * a comparison must follow directly after the later snapshot.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Characters;

/// <summary>
/// Checks that people, pigeons and houses appear and disappear only where the player can't see it, at any width of the window.
/// </summary>
public sealed class InSightTests : ChaseGame
{
    // Beyond this distance, a person is smaller than a word on the display and isn't noticed.
    private const float Noticed = 20, PointsOfStreet = 400;

    /// <summary>
    /// Maps the name of a street to points on its houses. The points come from a town that is
    /// created and destroyed again, so they are found once and shared by the tests.
    /// </summary>
    private static readonly Lazy<Dictionary<string, Vector3[]>> houses = new(FindHouses);

    private static Vector3 Eye => Camera.Main!.Object.Position;

    [Theory]
    [InlineData(2f / 3)]
    [InlineData(16f / 9)]
    [InlineData(21f / 9)]
    public void Nothing_appears_or_disappears_in_view_during_a_chase(float shape)
    {
        // Finds the houses before the chase begins, so that the additional town doesn't exist
        // during the frames that are compared.
        _ = houses.Value;
        BeginChase();
        // The margin is what the window shows on either side beyond Screen.Width. With a height of
        // 900 and a width of 600, a shape of 16/9 gives (1600 - 600) / 2 = 500.
        Screen.SideMargin = (shape * Screen.Height - Screen.Width) / 2;
        Follow(1);
        List<string> noticed = [];
        Dictionary<SceneObject, Vector3> before = VisibleObjects();
        for (int frame = 0; frame < 150 * 60; frame++)
        {
            if (Robber.nEnergyMeter < 0.2f) Robber.nEnergyMeter = 1;
            Follow(FrameSeconds);
            Dictionary<SceneObject, Vector3> now = VisibleObjects();
            noticed.AddRange(SeenOnlyIn(now, before).Select(what => $"{frame / 60} s: {what} appears"));
            noticed.AddRange(SeenOnlyIn(before, now).Select(what => $"{frame / 60} s: {what} vanishes"));
            before = now;
        }
        Assert.True(noticed.Count == 0, string.Join('\n', noticed));
    }

    [Fact]
    public void All_people_are_there_at_once_when_the_hero_is_moved_to_another_street()
    {
        BeginChase();
        Follow(3);
        Hero.PlaceHeroOnStreet(Street, false);
        // The first snapshot is taken after two frames only. Whoever is added in view during the
        // next half second is therefore reported as missing at first.
        Step(2);
        Dictionary<SceneObject, Vector3> first = VisibleObjects();
        Follow(0.5);
        Assert.Empty(SeenOnlyIn(VisibleObjects(), first));
    }

    [Fact]
    public void Same_people_stand_on_the_square_after_a_visit_to_the_shop()
    {
        OpenHomeScreen();
        Dictionary<SceneObject, Vector3> before = VisibleObjects();
        QEL_GameView.setScreenMode(ScreenModes.Screen_PurchaseScreen);
        StepSeconds(1);
        QEL_GameView.homeScreenButtonEvents();
        StepSeconds(1);
        Assert.Empty(SeenOnlyIn(before, VisibleObjects()));
    }

    [Fact]
    public void Widening_the_window_shows_the_streets_beside_the_view_at_once()
    {
        OpenHomeScreen();
        QEL_GameView.ResetHomeSquare();
        Screen.FitToWindow(16 / 9f);
        Step();
        SceneObject[] seen = Streets();
        QEL_GameView.ResetHomeSquare();
        // The reset chooses the streets anew for the wide window. The ones shown before it, right
        // after widening, must already be the same.
        Assert.Equal(Streets(), seen);

        static SceneObject[] Streets() => [.. Hero.PlayerObj.pStreets.Where(static street => street.IsVisible)];
    }

    private static Dictionary<SceneObject, Vector3> VisibleObjects() => Scene.Find("Townspeople")!.Children.Concat(Scene.Find("Pigeons")!.Children)
        .Concat(Hero.PlayerObj.pStreets).Where(static one => one.IsVisible).ToDictionary(static one => one, static one => one.Position);

    /// <summary>
    /// An object also counts as new if it has moved by 1 or more, so a jump is reported both as
    /// vanishing and as appearing. A street is judged by the points on its houses, anything else by
    /// one point 0.3 above its position.
    /// </summary>
    private static IEnumerable<string> SeenOnlyIn(Dictionary<SceneObject, Vector3> these, Dictionary<SceneObject, Vector3> others) =>
        from one in these
        where !(others.TryGetValue(one.Key, out Vector3 there) && Vector3.Distance(there, one.Value) < 1)
        let points = houses.Value.GetValueOrDefault(one.Key.Name) ?? [one.Value + 0.3f * WorldSpace.Up]
        where Array.Exists(points, IsSeen)
        select $"{one.Key.Path}, {Vector3.Distance(one.Value, Eye):0.0} away,";

    private static bool IsSeen(Vector3 point)
    {
        Vector3 at = Camera.Main!.WorldToScreen(point);
        // The line of sight ends 3 % before the point, otherwise the wall on which a point of a
        // house lies would hide it.
        return at.Z > 0 && at.X > -Screen.SideMargin && at.X < Screen.Width + Screen.SideMargin && at.Y > 0 && at.Y < Screen.Height
            && Vector3.Distance(point, Eye) < Noticed && !Walls.OfTown.Between(Eye, Vector3.Lerp(point, Eye, 0.03f));
    }

    // Returns some points on the houses of each street.
    private static Dictionary<string, Vector3[]> FindHouses()
    {
        SceneObject town = Content.LoadPrefab("Scenes/Game/town")!.CreateObject();
        var found = town.Children.Where(static part => part.Name.StartsWith("Street_", StringComparison.Ordinal)).ToDictionary(static street => street.Name, static street =>
        {
            Vector3[] corners = [.. street.FindAllInChildren<MeshRenderer>(includeHidden: true).SelectMany(static view => view.Mesh!.Positions.Select(point => Vector3.Transform(point, view.Object.LocalToWorldMatrix)))];
            // Keeps every n-th corner, which leaves at most 400: for 1000 corners, 1 + 2.5 is cut
            // to 3, and 334 remain.
            return corners.Where((_, i) => i % (int)(1 + corners.Length / PointsOfStreet) == 0).ToArray();
        });
        town.Destroy();
        return found;
    }
}
