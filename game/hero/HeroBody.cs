using System.Numerics;
using Engine;

namespace Game;

/// <summary>The hero's body: the bones, colliders, animation and material of his model. The player can change the model at any time.</summary>
internal sealed class HeroBody(Hero hero)
{
    private const float PaleAlpha = 0.4f;

    private Material? paleMaterial;
    private MeshRenderer? renderer;

    internal SceneObject? RightHand { get; private set; }
    internal SceneObject? LeftHand { get; private set; }
    internal HeroAnimationControl AnimationControl { get; private set; } = new();

    internal void LoadPaleMaterial() => paleMaterial = Content.LoadMaterial(Constants.TransparentHeroMaterialPath);

    /// <summary>Adds the animation and the colliders that the hero's model needs in a run.</summary>
    internal void PrepareModel()
    {
        SceneObject rightWrist = GetBone(Constants.RightHandEndBonePath);
        RightHand = rightWrist.FindChild(Constants.WristObjectName)
            ?? new(Constants.WristObjectName, rightWrist) { LocalPosition = new(-0.00027f, -0.00037f, 0.00056f) };
        LeftHand = GetBone(Constants.LeftHandEndBonePath);
        renderer = hero.Model.FindInChildren<MeshRenderer>(includeHidden: true);
        renderer?.CastsShadow = true;
        if (hero.Characters.CurrentMaterial is { } clothes) renderer?.Material = clothes.Copy();
        AddAnimationComponents();
        AddColliders();
    }

    internal SceneObject GetBone(string bonePath) =>
        hero.Model.FindChild(bonePath) ?? throw new InvalidDataException($"{hero.Model.Name} has no bone {bonePath}");

    private void AddAnimationComponents()
    {
        SceneObject model = hero.Model;
        Animator animator = model.GetOrAdd<Animator>();
        animator.ControllerPath = Constants.HeroAnimationControllerPath;
        animator.AppliesRootMotion = false;
        animator.PausesWithPhysics = true;
        animator.IsEnabled = true;
        AnimationControl = model.GetOrAdd<HeroAnimationControl>();
        AnimationControl.UseAnimator(animator);
        if (model.Get<RunnerLean>() is null) model.Add(new RunnerLean(() => hero.Path.IsInJunction, () => hero.LaneOffset));
    }

    private void AddColliders()
    {
        AddTriggerToBone(Constants.RightThighBonePath, new(-0.0001321874f, 0.002410851f, 0), new(0.001860363f, 0.004821712f, 0.002f));
        AddTriggerToBone(Constants.LeftThighBonePath, new(-0.0001321874f, 0.002410851f, 0), new(0.001860363f, 0.004821712f, 0.002f));
        AddTriggerToBone(Constants.ChestBonePath, Vector3.Zero, new(0.004f, 0.008f, 0.002f));
        SceneObject bodyBone = GetBone("Body");
        if (bodyBone.Get<Body>() is not null) return;
        bodyBone.Add(new Body { IsKinematic = true, HasGravity = false });
        bodyBone.Add<HeroContactReporter>();
    }

    // Adds a trigger collider to a bone of the hero, unless the bone already has one.
    private void AddTriggerToBone(string bonePath, Vector3 center, Vector3 size)
    {
        SceneObject boneObject = GetBone(bonePath);
        if (boneObject.Get<BoxCollider>() is null) boneObject.Add(new BoxCollider { LocalCenter = center, Size = size, IsTrigger = true });
    }

    // ---- The look

    internal void ShowPaleLook()
    {
        if (paleMaterial is null || renderer is null) return;
        paleMaterial.Color = paleMaterial.Color with { A = PaleAlpha };
        paleMaterial.Picture = hero.Characters.CurrentMaterial?.Picture;
        renderer.Material = paleMaterial;
    }

    internal void ShowNormalLook()
    {
        if (hero.Characters.CurrentMaterial is { } material) renderer?.Material = material;
    }
}
