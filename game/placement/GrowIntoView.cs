using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets a new object grow to its full size, so that it doesn't appear suddenly in the player's view.</summary>
public sealed class GrowIntoView : GameComponent
{
    private const float GrowthSeconds = 0.5f, MinScale = 0.05f;

    private Vector3 fullScale;
    private float elapsedGrowthSeconds = GrowthSeconds;

    /// <summary>The shadow or ring below the object, and its width at full size.</summary>
    private MeshRenderer? shadow;
    private float fullShadowWidth;

    /// <summary>Lets a new object grow into view. At the start of a run, objects have their full size at once.</summary>
    internal static void GrowNewObject(SceneObject sceneObject)
    {
        bool hasRunBegun = Run.Time > Run.StartTime;
        if (hasRunBegun) sceneObject.GetOrAdd<GrowIntoView>().StartGrowing();
    }

    internal void StartGrowing()
    {
        shadow ??= Object.Components.OfType<MeshRenderer>().FirstOrDefault(static renderer => renderer.BlobShadowWidth > 0);
        fullScale = Object.LocalScale;
        fullShadowWidth = shadow?.BlobShadowWidth ?? 0;
        elapsedGrowthSeconds = 0;
        SetScaleFactor(MinScale);
    }

    public override void FrameStep()
    {
        if (elapsedGrowthSeconds >= GrowthSeconds) return;
        elapsedGrowthSeconds += Clock.DeltaTime;
        float progress = Math.Min(1, elapsedGrowthSeconds / GrowthSeconds);
        float easedProgress = progress * progress * (3 - 2 * progress);
        SetScaleFactor(Math.Max(MinScale, easedProgress));
    }

    // Restore the full size, because the object may be hidden and reused before it has finished growing.
    public override void OnHidden() => FinishGrowing();

    internal void FinishGrowing()
    {
        if (elapsedGrowthSeconds < GrowthSeconds) SetScaleFactor(1);
        elapsedGrowthSeconds = GrowthSeconds;
    }

    private void SetScaleFactor(float factor)
    {
        Object.LocalScale = fullScale * factor;
        if (shadow is not null) shadow.BlobShadowWidth = fullShadowWidth * factor;
    }
}
