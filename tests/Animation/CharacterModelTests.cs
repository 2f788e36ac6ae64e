/*
 * Creates characters from prefab paths made of a fixed part and a number, then inspects the
 * objects, meshes and materials that come out. The first test takes its rows from
 * GetCharacterPaths, where an empty path switches off the checks that don't apply. The other two
 * loop over number ranges themselves, so a new character needs a higher limit in each place that
 * counts its group.
 */
using System.Numerics;
using Engine;

namespace Tests.Animation;

/// <summary>Checks that all characters exist under the paths that the code uses.</summary>
public sealed class CharacterModelTests : TestGame
{
    /// <summary>
    /// Yields 41 rows: the girl, 13 heroes in two versions, 10 robbers and 4 porters. Both versions
    /// of a hero share one material and one face picture, so only the prefab path differs between
    /// their rows.
    /// </summary>
    public static TheoryData<string, string, string> GetCharacterPaths()
    {
        var paths = new TheoryData<string, string, string> { { "HeroMaterials/Girl", "HeroMaterials/Materials/Girl", "" } };
        for (int heroIndex = 0; heroIndex < 13; heroIndex++)
        {
            paths.Add($"HeroMaterials/Hero_{heroIndex}", $"HeroMaterials/Materials/Hero_{heroIndex}", $"HeroMaterials/face/hero{heroIndex}");
            paths.Add($"HeroMaterials/low/Hero_{heroIndex}", $"HeroMaterials/Materials/Hero_{heroIndex}", $"HeroMaterials/face/hero{heroIndex}");
        }
        for (int i = 0; i < 10; i++) paths.Add($"AIPlayer/low/AIPlayer{i}", $"AIPlayer/Materials/AIPlayer{i}", $"AIPlayer/Materials/Faces/AIPlayer{i}");
        for (int i = 1; i < 5; i++) paths.Add($"SingleLaneObjects/Characters/Robber{i}", "", "");
        return paths;
    }

    [Theory]
    [MemberData(nameof(GetCharacterPaths))]
    public void Character_has_its_model_bones_and_materials(string prefabPath, string materialPath, string facePath)
    {
        SceneObject person = Content.LoadPrefab(prefabPath)!.CreateObject();
        StepFrames();
        // Only the rows of the SingleLaneObjects characters lack a material path, so the empty
        // text also tells which layer to expect.
        bool isPorter = materialPath.Length == 0;
        Assert.Equal(Layers.FindNumber(isPorter ? "Default" : "Characters"), person.Layer);
        Assert.NotNull(person.Get<Animator>());
        // The list covers the whole scene and not just this person, so the test relies on no other
        // skinned mesh being visible.
        Assert.Single(MeshRenderer.VisibleRenderers, static renderer => renderer.Mesh?.SkinningData is not null);
        Assert.NotNull(person.FindChild("Body/hip/spine/chest/shoulder.L/upper_arm.L/forearm.L/hand.L/hand.L_end"));
        if (!isPorter) Assert.NotNull(Content.LoadMaterial(materialPath)?.Picture);
        if (facePath.Length == 0) return;
        Picture face = Content.LoadPicture(facePath)!;
        Assert.Equal((256, 256), (face.Width, face.Height));
        // A pixel takes four bytes with its opacity last, so this reads the opacity of the first
        // 256 pixels, which form one edge row.
        Assert.All(Enumerable.Range(0, face.Width), x => Assert.Equal(0, face.Pixels[4 * x + 3])); // the picture doesn't cut off a tall hat
    }

    [Theory]
    [InlineData("People/Townsperson", 0, 14)]
    [InlineData("HeroMaterials/low/Hero_", 0, 13)]
    [InlineData("AIPlayer/low/AIPlayer", 0, 10)]
    [InlineData("SingleLaneObjects/Characters/Robber", 1, 4)]
    public void Distant_people_have_fewer_triangles_but_the_same_shape(string prefabPath, int firstIndex, int count)
    {
        for (int i = firstIndex; i < firstIndex + count; i++)
        {
            SceneObject person = Content.LoadPrefab($"{prefabPath}{i}")!.CreateObject();
            Mesh mesh = person.FindAllInChildren<MeshRenderer>(includeHidden: true).Select(static r => r.Mesh!).Single(static m => m.SkinningData is not null);
            // Each level is compared with the one before it: with 3000 indices in the full mesh,
            // the first level may have 1800 and the second 60 % of what the first really has.
            int lastIndexCount = mesh.TriangleIndices.Length;
            Assert.Equal(2, mesh.DistantTriangleIndices.Length);
            foreach (int[] triangleIndices in mesh.DistantTriangleIndices)
            {
                Assert.InRange(triangleIndices.Length, 300, 0.6 * lastIndexCount);
                lastIndexCount = triangleIndices.Length;
                // The distant levels index the same vertices as the full mesh. Only vertices that
                // a triangle still uses count here, so a lost hand or hat would shrink the box.
                IEnumerable<Vector3> positions = triangleIndices.Select(vertex => mesh.VertexPositions[vertex]);
                Assert.True(Vector3.Distance(positions.Aggregate(Vector3.Min), mesh.LocalBounds.Low) < 0.03f, person.Name);
                Assert.True(Vector3.Distance(positions.Aggregate(Vector3.Max), mesh.LocalBounds.High) < 0.03f, person.Name);
            }
        }
    }

    [Fact]
    public void Robbers_have_a_collider_and_materials_for_injuries()
    {
        for (int i = 0; i < 10; i++)
        {
            SceneObject robber = Content.LoadPrefab($"AIPlayer/low/AIPlayer{i}")!.CreateObject();
            Assert.Equal($"AIPlayer{i}", robber.Tag);
            // Half the height is 0.2435, so the box starts at the feet, at -0.0005, and ends at
            // 0.4865.
            Assert.Equal(new Vector3(0, 0.243f, 0), robber.Get<BoxCollider>()!.LocalCenter);
            Assert.Equal(new Vector3(0.12f, 0.487f, 0.12f), robber.Get<BoxCollider>()!.Size);
            Assert.True(robber.Get<Body>()!.IsKinematic);
            for (int woundIndex = 0; woundIndex < 3; woundIndex++)
                Assert.NotNull(Content.LoadMaterial($"AIPlayer/Materials/WoundedTextures/AIPlayer{i}_{woundIndex}"));
        }
    }
}
