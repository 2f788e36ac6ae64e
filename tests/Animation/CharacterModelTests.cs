using System.Numerics;
using Engine;

namespace Tests.Animation;

/// <summary>Checks that all characters exist under the paths that the code uses.</summary>
public sealed class CharacterModelTests : TestGame
{
    public static TheoryData<string, string, string> People()
    {
        var people = new TheoryData<string, string, string> { { "HeroMaterials/Girl", "HeroMaterials/Materials/Girl", "" } };
        for (int m = 0; m < 13; m++)
        {
            people.Add($"HeroMaterials/Hero_{m}", $"HeroMaterials/Materials/Hero_{m}", $"HeroMaterials/face/hero{m}");
            people.Add($"HeroMaterials/low/Hero_{m}", $"HeroMaterials/Materials/Hero_{m}", $"HeroMaterials/face/hero{m}");
        }
        for (int i = 0; i < 10; i++) people.Add($"AIPlayer/low/AIPlayer{i}", $"AIPlayer/Materials/AIPlayer{i}", $"AIPlayer/Materials/Faces/AIPlayer{i}");
        for (int i = 1; i < 5; i++) people.Add($"SingleLaneObjects/Characters/Robber{i}", "", "");
        return people;
    }

    [Theory]
    [MemberData(nameof(People))]
    public void Character_has_its_model_bones_and_materials(string path, string material, string face)
    {
        SceneObject person = Content.LoadPrefab(path)!.CreateObject();
        Step();
        bool porter = material.Length == 0;
        Assert.Equal(Layers.FindNumber(porter ? "Default" : "Characters"), person.Layer);
        Assert.NotNull(person.Get<Animator>());
        Assert.Single(MeshRenderer.VisibleRenderers, static view => view.Mesh?.SkinningData is not null);
        Assert.NotNull(person.FindChild("Body/hip/spine/chest/shoulder.L/upper_arm.L/forearm.L/hand.L/hand.L_end"));
        if (!porter) Assert.NotNull(Content.LoadMaterial(material)?.Picture);
        if (face.Length > 0) Assert.Equal((256, 256), (Content.LoadPicture(face)!.Width, Content.LoadPicture(face)!.Height));
    }

    [Fact]
    public void Robbers_have_a_collider_and_materials_for_injuries()
    {
        for (int i = 0; i < 10; i++)
        {
            SceneObject robber = Content.LoadPrefab($"AIPlayer/low/AIPlayer{i}")!.CreateObject();
            Assert.Equal($"AIPlayer{i}", robber.Tag);
            Assert.Equal((new Vector3(0, 0.243f, 0), new Vector3(0.12f, 0.487f, 0.12f)), (robber.Get<BoxCollider>()!.Center, robber.Get<BoxCollider>()!.Size));
            Assert.True(robber.Get<Body>()!.IsKinematic);
            for (int wound = 0; wound < 3; wound++) Assert.NotNull(Content.LoadMaterial($"AIPlayer/Materials/WoundedTextures/AIPlayer{i}_{wound}"));
        }
    }
}
