/*
 * Checks how model files, and the .object files that place them, turn into meshes, bones and
 * vertex data. The tests of rigid meshes save a triangle with SaveTriangleModel, name it in the
 * model lines given to CreateObject, and compare the loaded mesh with values worked out by hand.
 * The skinned test loads its GLB file directly as a prefab. GetFrontDirection derives the visible
 * side from the index order, and GetSkinnedPosition repeats the blending of the bones.
 */
using System.Numerics;
using Engine;
using ModelRoot = SharpGLTF.Schema2.ModelRoot;
using Node = SharpGLTF.Schema2.Node;

namespace Tests.Animation;

public sealed class ModelTests : ModelFileTestBase
{
    private static SceneObject CreateObject(string modelLines)
    {
        string fileName = CreateUnusedName("thing");
        WriteContentFile(fileName + ".object", "object Thing\n" + modelLines);
        return Content.LoadPrefab(fileName)!.CreateObject();
    }

    private static string SaveTriangleModel(string materialName = "Brick_wall", Vector4? color = null, Matrix4x4? transform = null)
    {
        ModelRoot model = ModelRoot.CreateModel();
        Node node = model.UseScene(0).CreateNode("flag");
        node.Mesh = CreateTriangleMesh(model, materialName, color ?? Vector4.One);
        node.LocalMatrix = transform ?? Matrix4x4.Identity;
        return SaveModel(model, "flag");
    }

    /// <summary>
    /// The tip starts at (0, 2, 0) with the normal +z. Scale comes first, then turn, then position:
    /// 2 * 2 + 1 gives the height 5 in the second row, and in the fourth the tip is stretched to y
    /// = 6 before the turn carries it to z = 6. The negative scale in the last row must not turn
    /// the front away.
    /// </summary>
    [Theory]
    [InlineData("", 0, 2, 0, 0, 0, 1)]
    [InlineData("at=5,1,0 scale=2", 5, 5, 0, 0, 0, 1)]
    [InlineData("at=0,0,3 turn=0,90,0", 0, 2, 3, 1, 0, 0)]
    [InlineData("turn=90,0,0 scale=1,3,1", 0, 0, 6, 0, -1, 0)]
    [InlineData("scale=-1,1,1", 0, 2, 0, 0, 0, 1)]
    public void Merged_model_keeps_its_position_and_its_front_side(
        string modelOptions, float tipX, float tipY, float tipZ, float frontX, float frontY, float frontZ)
    {
        string trianglePath = SaveTriangleModel();
        SceneObject mergedObject = CreateObject($"  model {trianglePath} at=9,9,9\n  model {trianglePath} {modelOptions}\n");

        Mesh mesh = Assert.Single(mergedObject.FindAllInChildren<MeshRenderer>()).Mesh!;
        // The first copy fills vertices 0 to 2 and the second one 3 to 5, so vertex 5 is the tip
        // of the copy under test.
        Assert.Equal([0, 1, 2], mesh.TriangleIndices[..3]);
        AssertNear(new(8, 9, 9), mesh.VertexPositions[1]); // loading a model mirrors x
        AssertNear(new(tipX, tipY, tipZ), mesh.VertexPositions[5]);
        AssertNear(new(frontX, frontY, frontZ), mesh.VertexNormals[5]);
        AssertNear(mesh.VertexNormals[5], GetFrontDirection(mesh, 3));
        // Clamping leaves a position unchanged only if it lies within the bounds, edges included.
        Assert.True(mesh.VertexPositions.All(position => Vector3.Clamp(position, mesh.LocalBounds.Low, mesh.LocalBounds.High) == position));
    }

    // Returns the direction in which the front of a triangle points. Seen from the front, the corners run
    // anticlockwise. The cross product has the opposite order than usual, because the coordinate system is left-handed.
    private static Vector3 GetFrontDirection(Mesh mesh, int firstIndex)
    {
        Vector3 GetCorner(int cornerIndex) => mesh.VertexPositions[mesh.TriangleIndices[firstIndex + cornerIndex]];
        return Vector3.Normalize(Vector3.Cross(GetCorner(2) - GetCorner(0), GetCorner(1) - GetCorner(0)));
    }

    [Fact]
    public void Normals_follow_the_surface_under_an_uneven_scale()
    {
        // The normal leans to (0, 1, 1). Stretching y by 3 divides the normal's y by 3, which
        // gives the direction (0, 1, 3); scaling it like a position would give (0, 3, 1).
        string leaningTrianglePath = SaveTriangleModel(transform: Matrix4x4.CreateRotationX(-MathF.PI / 4));
        Mesh mesh = CreateObject($"  model {leaningTrianglePath} scale=1,3,1\n").Get<MeshRenderer>()!.Mesh!;
        AssertNear(GetFrontDirection(mesh, 0), mesh.VertexNormals[0]);
        AssertNear(Vector3.Normalize(new(0, 1, 3)), mesh.VertexNormals[0]);
    }

    [Theory]
    [InlineData("Brick_wall", "", 0xFF, 0xBC, 0x00, (byte)Surface.Brick)]
    [InlineData("Brick_wall", "paint.wall=204060", 0x20, 0x40, 0x60, (byte)Surface.Brick)]
    [InlineData("Brick_wall", "paint.roof=204060", 0xFF, 0xBC, 0x00, (byte)Surface.Brick)]
    [InlineData("Material.001", "", 0xFF, 0xBC, 0x00, (byte)Surface.Plain)]
    public void Vertices_store_the_sRGB_colour_and_the_surface(string materialName, string modelOptions, int red, int green, int blue, byte surface)
    {
        string trianglePath = SaveTriangleModel(materialName, new(1, 0.5f, 0, 1)); // linear 0.5 is about three quarters (0xBC) in sRGB
        uint color = CreateObject($"  model {trianglePath} {modelOptions}\n").Get<MeshRenderer>()!.Mesh!.VertexColors[0];
        // Red takes the lowest byte and the surface the highest. Paint is already sRGB, so 204060
        // is stored unconverted, as 0x604020 in the lower 24 bits.
        Assert.Equal((uint)(red | green << 8 | blue << 16 | surface << 24), color);
    }

    [Fact]
    public void Street_has_one_mesh_per_detail_level_shared_by_its_copies()
    {
        string wallPath = SaveTriangleModel(), roofPath = SaveTriangleModel("Tile_roof");
        // Ten models have an i divisible by 4 and get detail=1. The other 30 are 10 walls and 20
        // roofs, so different materials have to share one mesh.
        SceneObject street = CreateObject(string.Concat(Enumerable.Range(0, 40).Select(i =>
            $"  model {(i % 2 == 0 ? wallPath : roofPath)} at={i},0,0 {(i % 4 == 0 ? "detail=1" : "")}\n")));
        MeshRenderer[] renderers = [.. street.FindAllInChildren<MeshRenderer>()];
        Assert.Equal([(1, 10), (0, 30)],
            renderers.Select(renderer => (renderer.HiddenFromDetailReductionLevel, renderer.Mesh!.TriangleIndices.Length / 3)));
        Assert.Same(renderers[0].Mesh, street.Copy().Get<MeshRenderer>()!.Mesh);
    }

    [Fact]
    public void Skinned_mesh_follows_the_bones_of_its_figure()
    {
        ModelRoot model = ModelRoot.CreateModel();
        Node armature = model.UseScene(0).CreateNode("Armature");
        Node body = armature.CreateNode("Body"), hand = body.CreateNode("hand.L");
        // The hand is placed before BindJoints, which derives the inverse bind matrices from the
        // present positions of the joints.
        hand.LocalMatrix = Matrix4x4.CreateTranslation(1, 2, 0);
        Node clothesNode = armature.CreateNode("Clothes");
        clothesNode.Skin = model.CreateSkin();
        clothesNode.Skin.BindJoints(body, hand);
        // The joints must be bound by now, since their count gives the tip's bone index: 2 - 1 =
        // 1, the hand.
        clothesNode.Mesh = CreateTriangleMesh(model, "Shirt", Vector4.One, clothesNode.Skin);

        SceneObject figure = Content.LoadPrefab(SaveModel(model, "figure"))!.CreateObject();
        SceneObject handBone = figure.FindChild("Body/hand.L")!;
        AssertNear(new(-1, 2, 0), handBone.Position);

        MeshRenderer clothes = figure.FindChild("Clothes")!.Get<MeshRenderer>()!;
        Assert.Equal([figure.FindChild("Body")!, handBone], clothes.Bones);
        figure.Position = new(0, 0, 7);
        handBone.LocalEulerAngles = new(0, 0, 90);
        // The tip is one unit to the right of the hand. Turning the hand lifts the tip above it.
        AssertNear(new(-1, 3, 7), GetSkinnedPosition(clothes, 2));
        // The copied hand has to hang below the copied figure, the newest root object, and not
        // below the first figure.
        Assert.Same(figure.Copy().FindChild("Body/hand.L")!.Parent!.Parent, Scene.RootObjects[^1]);
    }

    /// <summary>Returns the position at which the graphics card draws a vertex of a skinned mesh.</summary>
    private static Vector3 GetSkinnedPosition(MeshRenderer renderer, int vertexIndex)
    {
        SkinningData skinningData = renderer.Mesh!.SkinningData!;
        Vector3 position = Vector3.Zero;
        for (int i = vertexIndex * 4; i < vertexIndex * 4 + 4; i++)
        {
            int boneIndex = skinningData.BoneIndices[i];
            // With row vectors the left matrix acts first: the vertex moves into the space of the
            // bone, then to where the bone is now. Slots of weight 0 add nothing.
            position += skinningData.BoneWeights[i] * Vector3.Transform(renderer.Mesh.VertexPositions[vertexIndex],
                skinningData.InverseBindMatrices[boneIndex] * renderer.Bones[boneIndex].LocalToWorldMatrix);
        }
        return position;
    }
}
