using System.Numerics;
using Engine;

namespace Game;

// The robbery scene on the home square before each chase.
public sealed partial class QEL_Hero
{
    private static readonly Vector3 victimPosition = new(0.887f, 0.042f, -69.669f);

    /// <summary>Restores the home square to its state before the robbery.</summary>
    public void Chase_RobbScene_DataSel()
    {
        if (player is not { IsDestroyed: false }) return;

        player.Position = heroStartPosition;
        player.Angles = new(0, -30, 0);
        player.LocalScale = Vector3.One;
        if (QEL_AnimStatesCntrler.HeroAnimator is { } animator)
        {
            animator.Speed = 1;
            animator.EndLayerState(layerIndex: 1); // the arm may still be stretched out to grab a robber
            animator.Play("AtHome");
            AnimationState = Human_Animation_Types.Human_Anim_Idle;
        }
        DestroyAllAIPlayersUsingTags();
        PlayerObj.DestroyAllTypesofObjects(false, false);
        heroine_DataSel(victimPosition, WorldSpace.CreateRotationFromAngles(new(0, 150, 0)));
        Endless_Bag?.Destroy();
        if (Heroine_Wrist is { } hand) EndlessBag_Creation(hand);
        ResetRobbery();
        pQelCamControl?.pCamFollow?._Go_CamIntro?.Get<GameIntro>()?.resetAll();
        AdjustShadowPosition();
    }

    /// <summary>Creates the victim of the robbery: a woman, or if the hero is a woman, a man with a suitcase.</summary>
    public void heroine_DataSel(Vector3 position, Quaternion rotation)
    {
        Heroine?.Destroy();
        Heroine = Content.LoadPrefab(IsHeroFemale ? QEL_Constants.Path_Hero_Prefab + 0 : VictimPrefabPath)?.CreateObject();
        if (Heroine is null) return;

        Heroine.Name = QEL_Constants.Heroine_String;
        Heroine.Position = position;
        Heroine.Rotation = rotation;
        Material? clothes = IsHeroFemale ? pHeroMaterials[0] : Content.LoadMaterial("HeroMaterials/Materials/Girl");
        if (clothes is not null)
            foreach (MeshRenderer meshRenderer in Heroine.FindAllInChildren<MeshRenderer>(includeHidden: true)) meshRenderer.Material = clothes.Copy();
        Content.LoadPrefab("People/Shade")?.CreateObject().SetParent(Heroine, keepWorldPlace: false);
        Animator animator = Heroine.GetOrAdd<Animator>();
        animator.ControllerPath = QEL_Constants.Path_Controller_Heroine;
        animator.HasRootMotion = false;
        Heroine_Wrist = Heroine.FindChild(QEL_Constants.Path_Hero_Wrist);
        setLayerToAllChildrens(Heroine, QEL_Constants.layer_Characters);
    }

    /// <summary>Creates the bag that the robber snatches, or a suitcase if the hero is a woman.</summary>
    public void EndlessBag_Creation(SceneObject transform)
    {
        Endless_Bag = Content.LoadPrefab(IsHeroFemale ? "Objects/suitcase" : "Objects/Bag")?.CreateObject();
        if (Endless_Bag is null) return;
        Endless_Bag.Name = QEL_Constants.EndlessBag;
        Endless_Bag.Tag = QEL_Constants.Tag_Bag;
        Endless_Bag.Position = transform.Position;
        Endless_Bag.Rotation = transform.Rotation;
    }
}
