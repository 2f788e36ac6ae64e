/*
 * Compares the opened game scene with the street layout, the object table and the list of
 * townspeople, so that a change to one of them that doesn't fit the others fails a test. The
 * constructor opens the scene, and the tests then find objects by path or walk through the tree
 * below the town. Geometry tests flatten triangles to the ground plane or slice them at a fixed
 * height, and sort them into cells or rows first so that a point is compared only with what is
 * near it. Two tests ask the cached walls instead, which are read from the town's prefab and not
 * from the opened scene.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Game;
using static Tests.Town.StreetLayout;

namespace Tests.Town;

/// <summary>Checks that everything that code looks for exists in the town of the game scene, and that nothing is in the way.</summary>
public sealed class TownSceneTests : TestGame
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so the scene is opened again
    /// before each one.
    /// </summary>
    public TownSceneTests() => OpenScene("Game");

    /// <summary>
    /// The spelling has to match the object's name in the scene, as in the paths below.
    /// </summary>
    private static SceneObject Town => Scene.Find("Terrian")!;

    [Fact]
    public void Every_street_and_every_junction_has_its_mesh()
    {
        // A part that is visible at all is drawn completely, so that it must not have too many triangles.
        foreach (int street in StreetIndexes)
        {
            // A missing object counts as zero triangles, so this fails with the street's number
            // and not with a null reference.
            Assert.True(CountTriangles($"Terrian/Street_{street:00}") > 500, $"street {street}");
            foreach (MeshRenderer renderer in FindRenderers($"Terrian/Street_{street:00}"))
                Assert.True(renderer.Mesh!.TriangleIndices.Length / 3 < 20_000, $"{renderer.Object.Name} in street {street}");
        }
        Assert.Null(Scene.Find("Terrian/Street_28"));
        foreach (string partName in new[] { "Ground", "River", "Skyline" }) Assert.True(HasTriangles("Terrian/" + partName), partName);

        // A junction is named after the streets that end there. Only street 23 is missing in the name of its junction with 10, 11 and 12.
        string[] junctions =
        [
            .. AllDirections.Select(static way => string.Join('_', AllDirections.Where(o => Vector3.Distance(o.End, way.End) < MaxJunctionSize)
                .Select(static o => o.StreetIndex).Order().Select(static n => $"{n:00}"))).Distinct(),
        ];
        // Each direction collects the directions that end near its own end, itself included.
        // Sorting makes all of them give the same name, such as 10_11_12_23, and Distinct leaves
        // one name for each junction.
        Assert.Equal(31, junctions.Length);
        Assert.All(junctions,
            static streets => Assert.True(HasTriangles("Terrian/Joint_" + (streets == "10_11_12_23" ? "10_11_12" : streets)), streets));
    }

    [Theory]
    [InlineData("AI_Shadow"), InlineData("Cube"), InlineData("Luckywheel/Wheel"), InlineData("AvatarSelectCam"), InlineData("MY_Interface")]
    public void Objects_that_the_code_finds_by_name_exist(string path) => Assert.NotNull(Scene.Find(path));

    [Fact]
    public void Gates_close_the_entrances_of_the_alleys()
    {
        foreach ((string gateName, int alleyIndex) in new[] { ("Temp_Gate1", 30), ("Temp_Gate2", 33) })
            Assert.True(Vector3.Distance(Scene.Find(gateName)!.Position, Streets[alleyIndex].Waypoints[0]) < 1, gateName);
    }

    [Fact]
    public void Pits_have_lids_and_building_sites_are_in_their_places()
    {
        // Trim also removes the carriage return that a Windows line ending leaves behind after the
        // split.
        IEnumerable<string[]> objectRows = Content.LoadText("Info/objDetails")!.Split('\n').Select(static row => row.Trim().Split('~'));
        foreach (string[] row in objectRows.Where(static row => row.Length == 15 && row[0] == "0"))
        {
            string id = row[1];
            string name = row[3];
            int street = (int)ParseNumber(row[9]);
            // Rows whose id begins with 3 are only checked for a lid. They have no site to
            // measure, so the rest of the loop is skipped.
            if (id[0] == '3')
            {
                Assert.True(HasTriangles($"StaticObjects/{name}Cap"), name);
                continue;
            }
            SceneObject site = Scene.Find(name)!;
            // The table gives the offset from the street with a sign, but the distance is compared
            // without it. An entry of -0.5 accepts 0.49 to 0.51.
            Assert.InRange(Streets[street].GetDistance(site.Position), MathF.Abs(ParseNumber(row[11])) - 0.01f, MathF.Abs(ParseNumber(row[11])) + 0.01f);
            // Two sites are obstacles themselves. In the others, the obstacle is a child that is
            // named after the id in the row.
            SceneObject obstacle = name is "Brick29" or "BrokenWall29" ? site : site.FindChild(id)!;
            Assert.Equal("Obj", obstacle.Tag);
            // The width is compared without a tolerance, so the collider must have exactly the
            // number in the table.
            Assert.Equal(ParseNumber(row[4]), obstacle.Get<BoxCollider>()!.Size.X);
        }
    }

    [Fact]
    public void Edges_of_a_pit_are_visible_only_while_it_is_open()
    {
        SceneObject lid = Scene.Find("StaticObjects/Pit_01_1Cap")!;
        // The second closing shows that the edges disappear again, and not only that they are
        // hidden at the start.
        foreach (bool closed in new[] { true, false, true })
        {
            lid.IsActive = closed;
            // The edges follow the lid only when frames run, so the check must come after these
            // steps.
            StepFrames(2);
            // HasTriangles is also false for a path that doesn't exist. Only the pass with the
            // open lid proves that the edges are there.
            Assert.Equal(!closed, HasTriangles("OpenPits/Pit_01_1"));
        }
    }

    [Fact]
    public void Alleys_have_room_for_obstacles_and_people()
    {
        // Holds five counts for each alley, one for each kind of obstacle. It is filled in the
        // first loop and must be complete before the second one adds up neighbouring streets.
        var obstacleCounts = new Dictionary<int, int[]>();
        foreach (int street in StreetIndexes.Where(static n => n >= FirstAlley))
        {
            SceneObject[] carriers = [.. Scene.Find($"Terrian/Street_{street}")!.Children
                .Where(static c => c.Tag.StartsWith("SingleLane", StringComparison.Ordinal))];
            // Everything that isn't tagged as an obstacle counts as passing, so a new tag that
            // begins with SingleLane has to meet the rules for passing objects.
            SceneObject[] obstacles = [.. carriers.Where(static c => c.Tag == "SingleLaneAIObj")], passing = [.. carriers.Except(obstacles)];
            Assert.NotEmpty(obstacles);
            Assert.Contains(passing, static p => p.Name == "PassingObstacle");
            Assert.All(obstacles, o =>
            {
                Assert.Equal(0.4f, Streets[street].GetDistance(o.Position), 0.01f);
                // A step of 0.1 along the object's y axis must lead from 0.4 to beyond 0.45, so
                // about half of the step or more goes sideways, away from the middle of the alley.
                Assert.True(Streets[street].GetDistance(o.Position + TransformAxis(o, Vector3.UnitY) * 0.1f) > 0.45f,
                    $"{street}: {o.Name} must lean at the wall");
            });
            Assert.All(passing, p =>
            {
                // Passing objects wait on the middle line and are inactive in the scene, each with
                // a trigger box in a child.
                Assert.Equal(0, Streets[street].GetDistance(p.Position), 0.01f);
                Assert.False(p.IsActive);
                Assert.NotNull(p.FindChild("TriggerAnim")?.Get<BoxCollider>());
            });
            Assert.All(carriers, static c => Assert.True(TransformAxis(c, Vector3.UnitZ).Y > 0.999f, $"{c.Name}: its z axis points up"));
            // The distance applies between obstacles and passing objects too, not just within one
            // group.
            foreach (SceneObject one in carriers)
                Assert.All(carriers.Where(c => c != one), c => Assert.True(Vector3.Distance(one.Position, c.Position) >= 4.4f));
            // The name of an obstacle is a row of flags separated by underscores. 1_0_0_1_0 counts
            // for kinds 0 and 3, and a name with fewer than five parts throws an exception.
            obstacleCounts[street] = [.. Enumerable.Range(0, 5).Select(kind => obstacles.Count(o => o.Name.Split('_')[kind] == "1"))];
        }

        // The object pools have five objects of a kind for all streets that are visible together.
        foreach (StreetDirection direction in AllDirections)
        {
            // A side without a next street gives -1, which has no counts and adds nothing.
            // Distinct below keeps a street that is reached on two sides from being counted twice.
            int[] visibleStreets = [direction.StreetIndex, .. StreetMap.Sides
                .Select(side => FindNextStreet(direction, side)?.StreetIndex ?? -1)];
            Assert.All(Enumerable.Range(0, 5),
                kind => Assert.InRange(visibleStreets.Distinct().Sum(n => obstacleCounts.TryGetValue(n, out int[]? count) ? count[kind] : 0), 0, 5));
        }
    }

    [Fact]
    public void River_flows_only_below_the_bridges()
    {
        const uint water = 13;
        // The first corner decides whether a triangle is water. Positions are used without the
        // object's matrix, so the river's vertices must already be in the coordinates of the town.
        Vector2[][] waterTriangles = [.. GetSubtree(Scene.Find("Terrian/River")!).SelectMany(static o => o.Components.OfType<MeshRenderer>())
            .SelectMany(static view => view.Mesh!.TriangleIndices.Chunk(3)
            .Where(t => view.Mesh.VertexColors[t[0]] >> 24 == water)
                .Select(t => t.Select(corner => ToPlane(view.Mesh.VertexPositions[corner])).ToArray()))];

        foreach (int street in StreetIndexes)
        {
            bool hasWater = false;
            foreach ((Vector3 from, Vector3 to) in Streets[street].Segments)
            {
                // Turns the segment by a right angle in the ground plane. A segment that runs
                // along z gives an offset of 3.9 along x.
                Vector2 sideOffset = Vector2.Normalize(new(to.Z - from.Z, from.X - to.X)) * 3.9f;
                // A bridge needs water below its middle line only, while other streets must be dry
                // in the middle and on both sides.
                Vector2[] points = Streets[street].IsBridge ? [ToPlane(from)] : [ToPlane(from), ToPlane(from) + sideOffset, ToPlane(from) - sideOffset];
                hasWater |= points.Any(place => waterTriangles.Any(triangle => ContainsPoint(triangle, place)));
            }
            // One wet point is enough for a bridge, and one is too many for any other street.
            Assert.True(hasWater == Streets[street].IsBridge, $"{Streets[street].Name}: water {(hasWater ? "too near" : "missing")}");
        }
    }

    [Fact]
    public void Lawn_and_water_have_no_holes_beside_the_streets()
    {
        const float cellSize = 4;
        var trianglesByCell = new Dictionary<(int, int), List<Vector2[]>>();
        foreach (MeshRenderer renderer in FindRenderers("Terrian/Ground").Concat(FindRenderers("Terrian/River")))
            foreach (int[] corners in renderer.Mesh!.TriangleIndices.Chunk(3))
            {
                Vector2[] triangle = [.. corners.Select(corner => ToPlane(renderer.Mesh.VertexPositions[corner]))];
                // A triangle is entered in each cell that its bounding box touches, so a point has
                // to look into its own cell only.
                for (int x = GetCell(triangle.Min(static p => p.X)); x <= GetCell(triangle.Max(static p => p.X)); x++)
                    for (int z = GetCell(triangle.Min(static p => p.Y)); z <= GetCell(triangle.Max(static p => p.Y)); z++)
                        (trianglesByCell.TryGetValue((x, z), out var triangles) ? triangles : trianglesByCell[(x, z)] = []).Add(triangle);
            }

        foreach (Street street in StreetIndexes.Select(static n => Streets[n]).Where(static street => !street.IsAlley))
            foreach ((Vector3 from, Vector3 to) in street.Segments)
                foreach (float distance in new[] { -9, -6, -3, 3, 6, 9 })
                {
                    // Negative distances lie on the other side of the street. The middle line
                    // itself isn't tested.
                    Vector2 point = ToPlane(from) + distance * Vector2.Normalize(new(to.Z - from.Z, from.X - to.X));
                    // A cell without triangles gives an empty list, which is then reported as a
                    // hole.
                    List<Vector2[]> triangles = trianglesByCell.GetValueOrDefault((GetCell(point.X), GetCell(point.Y)), []);
                    Assert.True(triangles.Exists(triangle => ContainsPoint(triangle, point)), $"there is a hole at {point} beside {street.Name}");
                }

        // A plain cast would round towards zero and put -1 and 1 into the same cell. Floor gives
        // -1 and 0.
        static int GetCell(float coordinate) => (int)MathF.Floor(coordinate / cellSize);
    }

    private static bool ContainsPoint(Vector2[] t, Vector2 p)
    {
        // The point is inside if it lies on the same side of all three edges. Both signs are
        // accepted because triangles may run either way round, and a point on an edge counts as
        // inside.
        float a = GetTurn(t[0], t[1], p), b = GetTurn(t[1], t[2], p), c = GetTurn(t[2], t[0], p);
        return a >= 0 && b >= 0 && c >= 0 || a <= 0 && b <= 0 && c <= 0;
    }

    /// <summary>
    /// Twice the signed area of the triangle a, b, p. It is zero if p lies on the line through a
    /// and b, and its sign tells the side.
    /// </summary>
    private static float GetTurn(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);

    [Fact]
    public void Arch_has_no_gap_beside_the_walls_of_a_passage_in_the_rock() =>
        Assert.True(Walls.Town.HasWallBetween(new(-125.04f, 0.8f, -76.45f), new(-124.2f, 0.8f, -75.77f)));

    [Fact]
    public void No_part_of_the_scenery_blocks_or_hides_the_hero()
    {
        // Only passing objects may have a collider, since any other one in the scenery could stop
        // the hero.
        Assert.All(GetSubtree(Town).Where(static o => o.Get<Collider>() is not null), static o => Assert.Equal("SingleLanePassingObj", o.Tag));

        // The carriageways must be free from just above the kerbs to the height of the camera in a jump.
        const float cellSize = 2;
        // A street is entered in the nine cells around the start, middle and end of each segment,
        // so a vertex finds the streets near it by looking up a single cell.
        var streetsByCell = new Dictionary<(int, int), HashSet<Street>>();
        foreach (Street line in StreetIndexes.Select(static n => Streets[n]))
            foreach (Vector3 point in line.Segments.SelectMany(static s => new[] { s.From, (s.From + s.To) / 2, s.To }))
                for (int x = -1; x <= 1; x++)
                    for (int z = -1; z <= 1; z++)
                        (streetsByCell.TryGetValue(GetCell(point, x, z), out HashSet<Street>? streets) ? streets : streetsByCell[GetCell(point, x, z)] = []).Add(line);

        // Places are rounded to whole units and kept in a set, so many vertices of one object at
        // the same spot give one message.
        var faults = new HashSet<string>();
        foreach (MeshRenderer renderer in GetSubtree(Town).SelectMany(static o => o.Components.OfType<MeshRenderer>()))
        {
            foreach (Vector3 point in renderer.Mesh!.VertexPositions.Distinct().Select(p => Vector3.Transform(p, renderer.Object.LocalToWorldMatrix)))
            {
                if (point.Y is < 0.09f or > 1.58f || !streetsByCell.TryGetValue(GetCell(point, 0, 0), out HashSet<Street>? lines)) continue;
                // Alleys need less free width on each side than other streets, 0.33 instead of
                // 0.78.
                Street? blockedStreet = lines.FirstOrDefault(line => line.GetDistanceToRunningCurve(point) < (line.IsAlley ? 0.33f : 0.78f));
                if (blockedStreet is not null) faults.Add($"{renderer.Object.Name} reaches into {blockedStreet.Name} near {point.X:0},{point.Z:0}");
            }
        }
        Assert.True(faults.Count == 0, string.Join("; ", faults));

        static (int, int) GetCell(Vector3 point, int x, int z) =>
            ((int)MathF.Floor(point.X / cellSize) + x, (int)MathF.Floor(point.Z / cellSize) + z);
    }

    [Fact]
    public void Trees_on_pavements_end_below_oriels_and_balconies()
    {
        // Only trees with this exact scale are matched, and the factor 0.6 below has to agree with
        // it.
        MatchCollection trees = Regex.Matches(File.ReadAllText(Path.Combine(Content.FolderPath, "Scenes/Game/town.object")), @"model (Town/tree_\d+) at=(\S+) .*scale=0\.600");
        // Without this, a changed file format would leave the loop empty and the test would pass.
        Assert.NotEmpty(trees);
        foreach (Match tree in trees)
        {
            float[] position = [.. tree.Groups[2].Value.Split(',').Select(ParseNumber)];
            float height = 0.6f * Content.LoadPrefab(tree.Groups[1].Value)!.CreateObject().Get<MeshRenderer>()!.Mesh!.LocalBounds.High.Y;
            Vector3 foot = new(position[0], position[1], position[2]);
            // Tests the upper part of the crown. A model 3 units high ends at 1.8, and the line
            // runs from 1.35 to 1.62. Being vertical, it meets undersides and floors but not
            // upright walls.
            Assert.False(Walls.Town.HasWallBetween(foot + new Vector3(0, 0.75f * height, 0), foot + new Vector3(0, 0.9f * height, 0)), $"tree at {foot}");
        }
    }

    [Fact]
    public void Townspeople_who_talk_to_each_other_keep_a_distance()
    {
        Vector2[] places = [.. Content.LoadText("Info/Townspeople")!.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static person => person.Split(' ')).Select(static fields => new Vector2(ParseNumber(fields[1]), ParseNumber(fields[3])))];
        // Only neighbouring lines of the file are compared, so people who talk to each other must
        // follow one another there.
        for (int i = 1; i < places.Length; i++)
            Assert.True(Vector2.Distance(places[i - 1], places[i]) > 0.24f, $"two people stand in the same place near {places[i]}");
    }

    [Fact]
    public void Townspeople_stand_outside_of_walls()
    {
        const float height = 0.3f;
        var facesByRow = new Dictionary<int, List<(Vector3 A, Vector3 B, Vector3 C)>>();
        foreach (MeshRenderer renderer in GetSubtree(Town).SelectMany(static o => o.Components.OfType<MeshRenderer>()))
        {
            Vector3[] points = [.. renderer.Mesh!.VertexPositions.Select(p => Vector3.Transform(p, renderer.Object.LocalToWorldMatrix))];
            foreach (int[] t in renderer.Mesh.TriangleIndices.Chunk(3))
            {
                (Vector3 a, Vector3 b, Vector3 c) = (points[t[0]], points[t[1]], points[t[2]]);
                if (Math.Min(a.Y, Math.Min(b.Y, c.Y)) > height || Math.Max(a.Y, Math.Max(b.Y, c.Y)) < height) continue;
                // Rows are one unit deep in z. A face from -0.5 to 1.2 is entered in rows -1, 0
                // and 1, so a search along x needs only the row of its own position.
                for (int row = (int)MathF.Floor(Math.Min(a.Z, Math.Min(b.Z, c.Z))); row <= Math.Max(a.Z, Math.Max(b.Z, c.Z)); row++)
                    (facesByRow.TryGetValue(row, out var faces) ? faces : facesByRow[row] = []).Add((a, b, c));
            }
        }

        string[] people = Content.LoadText("Info/Townspeople")!.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.DoesNotContain(people, person =>
        {
            string[] fields = person.Split(' ');
            var position = new Vector3(ParseNumber(fields[1]), height, ParseNumber(fields[3]));
            return SeesBackFace(position, 1) && SeesBackFace(position, -1);
        });

        // Whether the nearest face to the west (-1) or east (1) is seen from behind. Inside a wall, this is the case in both directions.
        bool SeesBackFace(Vector3 position, int direction)
        {
            (float Distance, bool IsBack) nearest = (float.MaxValue, false);
            // With no face in the row, the result stays false and the person counts as standing
            // outside.
            foreach ((Vector3 a, Vector3 b, Vector3 c) in facesByRow.GetValueOrDefault((int)MathF.Floor(position.Z), []))
            {
                Vector3 normal = Vector3.Cross(c - a, b - a);
                // Finds where a line along x through the position meets the plane of the face.
                // Only the x parts of the cross products matter, because a shift along x doesn't
                // change them.
                float u = Vector3.Cross(c - a, position - a).X / normal.X, v = Vector3.Cross(position - a, b - a).X / normal.X;
                // Written as a negation so that a face parallel to the x axis is skipped too.
                // Dividing by its zero normal.X gives NaN or infinity, which fails the
                // comparisons.
                if (!(u >= 0 && v >= 0 && u + v <= 1)) continue;
                float distance = (a.X + u * (b.X - a.X) + v * (c.X - a.X) - position.X) * direction;
                // The normal points to the visible side. If it points the same way as the search,
                // the face is seen from behind.
                if (distance > 0 && distance < nearest.Distance) nearest = (distance, normal.X * direction > 0);
            }
            return nearest.IsBack;
        }
    }

    /// <summary>
    /// TransformNormal leaves out the object's position, and normalizing removes its scale, so only
    /// the direction remains.
    /// </summary>
    private static Vector3 TransformAxis(SceneObject sceneObject, Vector3 axis) =>
        Vector3.Normalize(Vector3.TransformNormal(axis, sceneObject.LocalToWorldMatrix));

    private static bool HasTriangles(string path) => CountTriangles(path) > 0;

    private static int CountTriangles(string path) =>
        FindRenderers(path).Sum(static view => view.Mesh!.TriangleIndices.Length / 3);

    /// <summary>
    /// An unknown path gives an empty sequence, so the callers count zero triangles.
    /// </summary>
    private static IEnumerable<MeshRenderer> FindRenderers(string path) =>
        Scene.Find(path) is { } found ? GetSubtree(found).SelectMany(static o => o.Components.OfType<MeshRenderer>()) : [];

    private static IEnumerable<SceneObject> GetSubtree(SceneObject root) => root.Children.SelectMany(GetSubtree).Prepend(root);
}
