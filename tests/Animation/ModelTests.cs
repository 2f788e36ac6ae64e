using System.Numerics;
using Engine;
using ModelRoot = SharpGLTF.Schema2.ModelRoot;
using Node = SharpGLTF.Schema2.Node;

namespace Tests.Animation;

public sealed class ModelTests : ModelFileTestBase
{
    private static SceneObject Make(string lines)
    {
        string name = Name("thing");
        Write(name + ".object", "object Thing\n" + lines);
        return Content.LoadPrefab(name)!.CreateObject();
    }

    private static string Flag(string material = "Brick_wall", Vector4? color = null, Matrix4x4? place = null)
    {
        ModelRoot model = ModelRoot.CreateModel();
        Node node = model.UseScene(0).CreateNode("flag");
        node.Mesh = Flag(model, material, color ?? Vector4.One);
        node.LocalMatrix = place ?? Matrix4x4.Identity;
        return Save(model, "flag");
    }

    private static void AssertNear(Vector3 wanted, Vector3 found) =>
        Assert.True(Vector3.Distance(wanted, found) < 1e-4f, $"{found} in place of {wanted}");

    [Theory]
    [InlineData("", 0, 2, 0, 0, 0, 1)]
    [InlineData("at=5,1,0 scale=2", 5, 5, 0, 0, 0, 1)]
    [InlineData("at=0,0,3 turn=0,90,0", 0, 2, 3, 1, 0, 0)]
    [InlineData("turn=90,0,0 scale=1,3,1", 0, 0, 6, 0, -1, 0)]
    [InlineData("scale=-1,1,1", 0, 2, 0, 0, 0, 1)]
    public void Merged_model_keeps_its_position_and_its_front_side(
        string how, float tipX, float tipY, float tipZ, float frontX, float frontY, float frontZ)
    {
        string flag = Flag();
        SceneObject thing = Make($"  model {flag} at=9,9,9\n  model {flag} {how}\n");

        Mesh mesh = Assert.Single(thing.FindAllInChildren<MeshRenderer>()).Mesh!;
        Assert.Equal([0, 1, 2], mesh.TriangleIndices[..3]);
        AssertNear(new(8, 9, 9), mesh.Positions[1]); // loading a model mirrors x
        AssertNear(new(tipX, tipY, tipZ), mesh.Positions[5]);
        AssertNear(new(frontX, frontY, frontZ), mesh.Normals[5]);
        AssertNear(mesh.Normals[5], Front(mesh, 3));
        Assert.True(mesh.Positions.All(p => Vector3.Clamp(p, mesh.Bounds.Low, mesh.Bounds.High) == p));
    }

    // Returns the direction of a triangle's front. Its corners run anticlockwise
    // when seen from the front, and x points the other way than usual.
    private static Vector3 Front(Mesh mesh, int corner)
    {
        Vector3 At(int i) => mesh.Positions[mesh.TriangleIndices[corner + i]];
        return Vector3.Normalize(Vector3.Cross(At(2) - At(0), At(1) - At(0)));
    }

    [Fact]
    public void Normals_follow_the_surface_under_an_uneven_scale()
    {
        string leaning = Flag(place: Matrix4x4.CreateRotationX(-MathF.PI / 4));
        Mesh mesh = Make($"  model {leaning} scale=1,3,1\n").Get<MeshRenderer>()!.Mesh!;
        AssertNear(Front(mesh, 0), mesh.Normals[0]);
        AssertNear(Vector3.Normalize(new(0, 1, 3)), mesh.Normals[0]);
    }

    [Theory]
    [InlineData("Brick_wall", "", 0xFF, 0xBC, 0x00, (byte)Surface.Brick)]
    [InlineData("Brick_wall", "paint.wall=204060", 0x20, 0x40, 0x60, (byte)Surface.Brick)]
    [InlineData("Brick_wall", "paint.roof=204060", 0xFF, 0xBC, 0x00, (byte)Surface.Brick)]
    [InlineData("Material.001", "", 0xFF, 0xBC, 0x00, (byte)Surface.Plain)]
    public void Vertices_store_the_sRGB_colour_and_the_surface(string material, string how, int r, int g, int b, byte surface)
    {
        string flag = Flag(material, new(1, 0.5f, 0, 1)); // linear 0.5 is about three quarters (0xBC) in sRGB
        uint color = Make($"  model {flag} {how}\n").Get<MeshRenderer>()!.Mesh!.VertexColors[0];
        Assert.Equal((uint)(r | g << 8 | b << 16 | surface << 24), color);
    }

    [Fact]
    public void Street_has_one_mesh_per_detail_level_shared_by_its_copies()
    {
        string wall = Flag(), roof = Flag("Tile_roof");
        SceneObject street = Make(string.Concat(Enumerable.Range(0, 40).Select(i =>
            $"  model {(i % 2 == 0 ? wall : roof)} at={i},0,0 {(i % 4 == 0 ? "detail=1" : "")}\n")));
        MeshRenderer[] views = [.. street.FindAllInChildren<MeshRenderer>()];
        Assert.Equal([(1, 10), (0, 30)], views.Select(v => (v.DetailLevel, v.Mesh!.TriangleIndices.Length / 3)));
        Assert.Same(views[0].Mesh, street.Copy().Get<MeshRenderer>()!.Mesh);
    }

    [Fact]
    public void Skinned_mesh_follows_the_bones_of_its_figure()
    {
        ModelRoot model = ModelRoot.CreateModel();
        Node top = model.UseScene(0).CreateNode("Armature");
        Node body = top.CreateNode("Body"), hand = body.CreateNode("hand.L");
        hand.LocalMatrix = Matrix4x4.CreateTranslation(1, 2, 0);
        Node skinned = top.CreateNode("Clothes");
        skinned.Skin = model.CreateSkin();
        skinned.Skin.BindJoints(body, hand);
        skinned.Mesh = Flag(model, "Shirt", Vector4.One, skinned.Skin);

        SceneObject figure = Content.LoadPrefab(Save(model, "figure"))!.CreateObject();
        SceneObject bone = figure.FindChild("Body/hand.L")!;
        AssertNear(new(-1, 2, 0), bone.Position);

        MeshRenderer clothes = figure.FindChild("Clothes")!.Get<MeshRenderer>()!;
        Assert.Equal([figure.FindChild("Body")!, bone], clothes.Bones);
        figure.Position = new(0, 0, 7);
        bone.LocalAngles = new(0, 0, 90);
        // The tip is one unit to the right of the hand. Turning the hand lifts the tip above it.
        AssertNear(new(-1, 3, 7), Skinned(clothes, 2));
        Assert.Same(figure.Copy().FindChild("Body/hand.L")!.Parent!.Parent, Scene.RootObjects[^1]);
    }

    /// <summary>Returns the position at which the graphics card draws a vertex of a skinned mesh.</summary>
    private static Vector3 Skinned(MeshRenderer view, int point)
    {
        SkinningData skin = view.Mesh!.SkinningData!;
        Vector3 sum = Vector3.Zero;
        for (int i = point * 4; i < point * 4 + 4; i++)
        {
            int bone = skin.BoneIndices[i];
            sum += skin.BoneWeights[i] * Vector3.Transform(view.Mesh.Positions[point], skin.InverseBindMatrices[bone] * view.Bones[bone].LocalToWorldMatrix);
        }
        return sum;
    }
}
