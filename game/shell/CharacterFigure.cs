using Engine;

namespace Game;

/// <summary>Creates the figures of the playable characters that stand in front of panels.</summary>
internal static class CharacterFigure
{
    public static SceneObject Create(int modelNumber, string animationController)
    {
        SceneObject figure = Content.LoadPrefab(Constants.HeroPrefabPathPrefix + modelNumber)!.CreateObject();
        Animator animator = figure.Get<Animator>()!;
        animator.ControllerPath = animationController;
        animator.HasRootMotion = false;
        return figure;
    }
}
