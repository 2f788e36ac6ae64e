using Engine;

namespace Game;

/// <summary>Creates the figures of the playable characters that stand in front of panels.</summary>
internal static class CharacterFigure
{
    public static SceneObject Create(int modelNumber, string animationControllerPath)
    {
        SceneObject figure = Content.LoadPrefab(Constants.HeroPrefabPathPrefix + modelNumber)!.CreateObject();
        Animator animator = figure.Get<Animator>()!;
        animator.ControllerPath = animationControllerPath;
        animator.AppliesRootMotion = false;
        return figure;
    }

    /// <summary>Sets the layer of the direct children of a figure, but not of the figure itself.</summary>
    public static void SetLayerOfChildren(SceneObject figure, string layerName)
    {
        foreach (SceneObject child in figure.Children) child.Layer = Layers.FindNumberOrDefault(layerName);
    }

    /// <summary>Returns the bit of a layer in <see cref="Camera.LayerMask"/>.</summary>
    public static int GetLayerBit(string layerName) => 1 << Layers.FindNumber(layerName)!.Value;
}
