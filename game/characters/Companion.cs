using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The woman whom the hero helps. She is the victim of the robbery, and in some missions she waits for a lost item. If the hero is a woman, the
/// companion is a man.
/// </summary>
internal sealed class Companion(PlayableCharacters characters)
{
    internal const string WomanPrefabPath = "HeroMaterials/Girl";

    private SceneObject? model;

    internal SceneObject? Model => model is { IsDestroyed: false } ? model : null;
    internal SceneObject? RightHand { get; private set; }

    /// <summary>Creates the companion at a new place. Removes the model at the old one.</summary>
    internal void Appear(Vector3 position, Quaternion rotation)
    {
        model?.Destroy();
        model = Content.LoadPrefab(characters.IsCurrentFemale ? Constants.HeroPrefabPathPrefix + 0 : WomanPrefabPath)?.CreateObject();
        if (model is null) return;

        model.Name = Constants.CompanionObjectName;
        model.Position = position;
        model.Rotation = rotation;
        Material? clothes = characters.IsCurrentFemale ? characters.MaleCompanionMaterial : Content.LoadMaterial("HeroMaterials/Materials/Girl");
        if (clothes is not null)
            foreach (MeshRenderer meshRenderer in model.FindAllInChildren<MeshRenderer>(includeHidden: true)) meshRenderer.Material = clothes.Copy();
        Content.LoadPrefab("People/Shade")?.CreateObject().SetParent(model, keepWorldTransform: false);
        Animator animator = model.GetOrAdd<Animator>();
        animator.ControllerPath = Constants.CompanionAnimationControllerPath;
        animator.AppliesRootMotion = false;
        animator.PausesWithPhysics = true;
        RightHand = model.FindChild(Constants.RightHandEndBonePath);
        CharacterFigure.SetLayerOfChildren(model, Constants.CharacterLayerName);
    }
}
