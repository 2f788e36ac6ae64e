using System.Numerics;
using Engine;
using static Tests.Town.StreetMap;
using Side = Tests.Town.StreetMap.Side;

namespace Tests.Town;

/// <summary>Checks that everything that code looks for exists in the town of the game scene, and that nothing is in the way.</summary>
public sealed class TownSceneTests : TestGame
{
    public TownSceneTests() => Open("Game");

    private static SceneObject Town => Scene.Find("Terrian")!;

    [Fact]
    public void Every_street_and_every_junction_has_its_mesh()
    {
        // A part that is visible at all is drawn completely, so that it must not have too many triangles.
        foreach (int street in Streets)
        {
            Assert.True(Triangles($"Terrian/Street_{street:00}") > 500, $"street {street}");
            foreach (MeshRenderer part in Meshes($"Terrian/Street_{street:00}"))
                Assert.True(part.Mesh!.TriangleIndices.Length / 3 < 20_000, $"{part.Object.Name} in street {street}");
        }
        Assert.Null(Scene.Find("Terrian/Street_28"));
        foreach (string always in new[] { "Ground", "River", "Skyline" }) Assert.True(Drawn("Terrian/" + always), always);

        // A junction is named after the streets that end there. Only street 23 is missing in the name of its junction with 10, 11 and 12.
        string[] meetings = [.. Ways.Select(static way => string.Join('_', Ways.Where(o => Vector3.Distance(o.End, way.End) < Joined).Select(static o => o.Street).Order().Select(static n => $"{n:00}"))).Distinct()];
        Assert.Equal(31, meetings.Length);
        Assert.All(meetings, static streets => Assert.True(Drawn("Terrian/Joint_" + (streets == "10_11_12_23" ? "10_11_12" : streets)), streets));
    }

    [Theory]
    [InlineData("AI_Shadow"), InlineData("Cube"), InlineData("Luckywheel/Wheel"), InlineData("AvatarSelectCam"), InlineData("MY_Interface")]
    public void Objects_that_the_code_finds_by_name_exist(string path) => Assert.NotNull(Scene.Find(path));

    [Fact]
    public void Gates_close_the_entrances_of_the_alleys()
    {
        foreach ((string gate, int alley) in new[] { ("Temp_Gate1", 30), ("Temp_Gate2", 33) })
            Assert.True(Vector3.Distance(Scene.Find(gate)!.Position, Lines[alley].Points[0]) < 1, gate);
    }

    [Fact]
    public void Pits_have_lids_and_building_sites_are_in_their_places()
    {
        foreach (string[] row in Content.LoadText("Info/objDetails")!.Split('\n').Select(static row => row.Trim().Split('~')).Where(static row => row.Length == 15 && row[0] == "0"))
        {
            (string id, string name, int street) = (row[1], row[3], (int)ParseNumber(row[9]));
            if (id[0] == '3')
            {
                Assert.True(Drawn($"StaticObjects/{name}Cap"), name);
                continue;
            }
            SceneObject site = Scene.Find(name)!;
            Assert.InRange(Lines[street].Distance(site.Position), MathF.Abs(ParseNumber(row[11])) - 0.01f, MathF.Abs(ParseNumber(row[11])) + 0.01f);
            SceneObject obstacle = name is "Brick29" or "BrokenWall29" ? site : site.FindChild(id)!;
            Assert.Equal("Obj", obstacle.Tag);
            Assert.Equal(ParseNumber(row[4]), obstacle.Get<BoxCollider>()!.Size.X);
        }
    }

    [Fact]
    public void Open_pit_is_marked()
    {
        SceneObject lid = Scene.Find("StaticObjects/Pit_01_1Cap")!;
        foreach (bool closed in new[] { true, false, true })
        {
            lid.IsActive = closed;
            Step(2);
            Assert.Equal(!closed, Drawn("OpenPits/Pit_01_1"));
        }
    }

    [Fact]
    public void Alleys_have_room_for_obstacles_and_people()
    {
        var kinds = new Dictionary<int, int[]>();
        foreach (int street in Streets.Where(static n => n >= FirstAlley))
        {
            SceneObject[] carriers = [.. Scene.Find($"Terrian/Street_{street}")!.Children.Where(static c => c.Tag.StartsWith("SingleLane", StringComparison.Ordinal))];
            SceneObject[] obstacles = [.. carriers.Where(static c => c.Tag == "SingleLaneAIObj")], passing = [.. carriers.Except(obstacles)];
            Assert.NotEmpty(obstacles);
            Assert.Contains(passing, static p => p.Name == "PassingObstacle");
            Assert.All(obstacles, o =>
            {
                Assert.Equal(0.4f, Lines[street].Distance(o.Position), 0.01f);
                Assert.True(Lines[street].Distance(o.Position + Up(o, Vector3.UnitY) * 0.1f) > 0.45f, $"{street}: {o.Name} must lean at the wall");
            });
            Assert.All(passing, p =>
            {
                Assert.Equal(0, Lines[street].Distance(p.Position), 0.01f);
                Assert.False(p.IsActive);
                Assert.NotNull(p.FindChild("TriggerAnim")?.Get<BoxCollider>());
            });
            Assert.All(carriers, static c => Assert.True(Up(c, Vector3.UnitZ).Y > 0.999f, $"{c.Name}: its z axis points up"));
            foreach (SceneObject one in carriers) Assert.All(carriers.Where(c => c != one), c => Assert.True(Vector3.Distance(one.Position, c.Position) >= 4.4f));
            kinds[street] = [.. Enumerable.Range(0, 5).Select(kind => obstacles.Count(o => o.Name.Split('_')[kind] == "1"))];
        }

        // The object pools have five objects of a kind for all streets that are visible together.
        foreach (Way way in Ways)
        {
            int[] shown = [way.Street, .. Enum.GetValues<Side>().Select(side => Next(way, side)?.Street ?? -1)];
            Assert.All(Enumerable.Range(0, 5), kind => Assert.InRange(shown.Distinct().Sum(n => kinds.TryGetValue(n, out int[]? count) ? count[kind] : 0), 0, 5));
        }
    }

    [Fact]
    public void River_flows_only_below_the_bridges()
    {
        const uint water = 13;
        Vector2[][] river = [.. Below(Scene.Find("Terrian/River")!).SelectMany(static o => o.Components.OfType<MeshRenderer>()).SelectMany(static view => view.Mesh!.TriangleIndices.Chunk(3)
            .Where(t => view.Mesh.VertexColors[t[0]] >> 24 == water).Select(t => t.Select(corner => Flat(view.Mesh.Positions[corner])).ToArray()))];

        foreach (int street in Streets)
        {
            bool wet = false;
            foreach ((Vector3 from, Vector3 to) in Lines[street].Stretches)
            {
                Vector2 aside = Vector2.Normalize(new(to.Z - from.Z, from.X - to.X)) * 3.9f;
                Vector2[] places = Lines[street].Field(3) == 3 ? [Flat(from)] : [Flat(from), Flat(from) + aside, Flat(from) - aside];
                wet |= places.Any(place => river.Any(triangle => Covers(triangle, place)));
            }
            Assert.True(wet == (Lines[street].Field(3) == 3), $"{Lines[street].Name}: water {(wet ? "too near" : "missing")}");
        }

        static bool Covers(Vector2[] t, Vector2 p)
        {
            float a = Turn(t[0], t[1], p), b = Turn(t[1], t[2], p), c = Turn(t[2], t[0], p);
            return a >= 0 && b >= 0 && c >= 0 || a <= 0 && b <= 0 && c <= 0;
        }
        static float Turn(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);
    }

    [Fact]
    public void No_part_of_the_scenery_blocks_or_hides_the_hero()
    {
        Assert.All(Below(Town).Where(static o => o.Get<Collider>() is not null), static o => Assert.Equal("SingleLanePassingObj", o.Tag));

        // The carriageways must be free from just above the kerbs to the height of the camera in a jump.
        const float cell = 2;
        var near = new Dictionary<(int, int), HashSet<Line>>();
        foreach (Line line in Streets.Select(static n => Lines[n]))
            foreach (Vector3 point in line.Stretches.SelectMany(static s => new[] { s.From, (s.From + s.To) / 2, s.To }))
                for (int x = -1; x <= 1; x++)
                    for (int z = -1; z <= 1; z++)
                        (near.TryGetValue(Cell(point, x, z), out HashSet<Line>? there) ? there : near[Cell(point, x, z)] = []).Add(line);

        var wrong = new HashSet<string>();
        foreach (MeshRenderer view in Below(Town).SelectMany(static o => o.Components.OfType<MeshRenderer>()))
        {
            foreach (Vector3 point in view.Mesh!.Positions.Distinct().Select(p => Vector3.Transform(p, view.Object.LocalToWorldMatrix)))
            {
                if (point.Y is < 0.09f or > 1.58f || !near.TryGetValue(Cell(point, 0, 0), out HashSet<Line>? lines)) continue;
                Line? blocked = lines.FirstOrDefault(line => line.DistanceToRunners(point) < (line.Alley ? 0.33f : 0.78f));
                if (blocked is not null) wrong.Add($"{view.Object.Name} reaches into {blocked.Name} near {point.X:0},{point.Z:0}");
            }
        }
        Assert.True(wrong.Count == 0, string.Join("; ", wrong));

        static (int, int) Cell(Vector3 point, int x, int z) => ((int)MathF.Floor(point.X / cell) + x, (int)MathF.Floor(point.Z / cell) + z);
    }

    private static Vector3 Up(SceneObject of, Vector3 axis) => Vector3.Normalize(Vector3.TransformNormal(axis, of.LocalToWorldMatrix));

    private static bool Drawn(string path) => Triangles(path) > 0;

    private static int Triangles(string path) =>
        Meshes(path).Sum(static view => view.Mesh!.TriangleIndices.Length / 3);

    private static IEnumerable<MeshRenderer> Meshes(string path) =>
        Scene.Find(path) is { } found ? Below(found).SelectMany(static o => o.Components.OfType<MeshRenderer>()) : [];

    private static IEnumerable<SceneObject> Below(SceneObject top) => top.Children.SelectMany(Below).Prepend(top);
}
