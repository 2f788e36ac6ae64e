using System.Numerics;
using Engine;

namespace Game;

// The robbery scene on the home square before each chase.
public sealed partial class Hero
{
    private static readonly Vector3 victimPosition = new(0.887f, 0.042f, -69.669f);

    /// <summary>Restores the home square to its state before the robbery.</summary>
    internal void ResetHomeSquare()
    {
        if (Model is not { IsDestroyed: false }) return;

        Model.Position = heroStartPosition;
        Model.Angles = new(0, -30, 0);
        Model.LocalScale = Vector3.One;
        if (AnimationControl.Animator is { } animator)
        {
            animator.Speed = 1;
            animator.EndLayerState(layerIndex: 1); // the arm may still be stretched out to grab a robber
            animator.Play("AtHome");
            AnimationState = CharacterAnimation.Idle;
        }
        DestroyRobbers();
        HeroPath.RemoveObjects();
        CreateHeroine(victimPosition, WorldSpace.CreateRotationFromAngles(new(0, 150, 0)));
        Bag?.Destroy();
        if (heroineHand is { } hand) CreateBag(hand);
        ResetRobbery();
        CameraControl?.FollowCamera?.IntroObject?.Get<GameIntro>()?.ReturnToHomeSquare();
        PlaceShadows();
    }

    /// <summary>Creates the victim of the robbery: a woman, or if the hero is a woman, a man with a suitcase.</summary>
    private void CreateHeroine(Vector3 position, Quaternion rotation)
    {
        Heroine?.Destroy();
        Heroine = Content.LoadPrefab(IsHeroFemale ? Constants.HeroPrefabPathPrefix + 0 : VictimPrefabPath)?.CreateObject();
        if (Heroine is null) return;

        Heroine.Name = Constants.HeroineName;
        Heroine.Position = position;
        Heroine.Rotation = rotation;
        Material? clothes = IsHeroFemale ? CharacterMaterials[0] : Content.LoadMaterial("HeroMaterials/Materials/Girl");
        if (clothes is not null)
            foreach (MeshRenderer meshRenderer in Heroine.FindAllInChildren<MeshRenderer>(includeHidden: true)) meshRenderer.Material = clothes.Copy();
        Content.LoadPrefab("People/Shade")?.CreateObject().SetParent(Heroine, keepWorldPlace: false);
        Animator animator = Heroine.GetOrAdd<Animator>();
        animator.ControllerPath = Constants.HeroineControllerPath;
        animator.HasRootMotion = false;
        heroineHand = Heroine.FindChild(Constants.RightHandEndBonePath);
        SetLayerOfChildren(Heroine, Constants.CharacterLayer);
    }

    /// <summary>Creates the bag that the robber snatches, or a suitcase if the hero is a woman.</summary>
    private void CreateBag(SceneObject hand)
    {
        Bag = Content.LoadPrefab(IsHeroFemale ? "Objects/suitcase" : "Objects/Bag")?.CreateObject();
        if (Bag is null) return;
        Bag.Name = Constants.BagName;
        Bag.Tag = Constants.BagTag;
        Bag.Position = hand.Position;
        Bag.Rotation = hand.Rotation;
    }
}
