using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>Makes the robber easy to see: enlarges him at a distance, and shows a bright outline and an arrow above his head.</summary>
internal sealed class RobberHighlight(Robber robber)
{
    // The outline and the arrow are hidden beyond this distance, because the robber is usually on another street there.
    private const float MaxHeroDistanceForOutline = 9, OutlineFadeDistance = 1;

    private const float ArrowHeightAboveHead = 0.16f, ArrowSizeOnScreen = 0.052f, ArrowSwingSize = 0.03f, ArrowSwingsPerSecond = 1.6f;

    private const float HitFlashSeconds = 0.4f;

    private const float TauntIntervalSeconds = 5, MinHeroDistanceForTaunt = 2, MinFreeStreetDistanceForTaunt = 5;

    private static readonly Color outlineColor = new(1, 0.96f, 0.84f), hitOutlineColor = new(1, 0.12f, 0.08f);

    private Deadline hitFlashEnd, nextTaunt;
    private EffectPool? hitBurstEffects;

    private readonly SceneObject? arrow = Content.LoadPrefab("People/Wanted")?.CreateObject();
    private Vector3 originalColliderSize;

    // The meshes of the robber and of his bag.
    private MeshRenderer[] outlinedMeshes = [];
    private SceneObject? outlinedBag;

    private Run Run => robber.Run;
    private Town Town => Run.Town;
    private RunnerPath Path => robber.Path;

    internal void Remove()
    {
        arrow?.Destroy();
        hitBurstEffects?.DestroyCopies();
        SetOutlineColor(default);
    }

    internal void Update()
    {
        UpdateBodyScale();
        float opacity = Math.Clamp((MaxHeroDistanceForOutline - robber.DistanceToHero) / OutlineFadeDistance, 0, 1);
        SetOutlineColor((hitFlashEnd.HasPassed ? outlineColor : hitOutlineColor) with { A = opacity });
        UpdateArrow(opacity);
        UpdateTaunting();
    }

    /// <summary>Enlarges the robber at a distance, but not his collider, so that he isn't hit more easily.</summary>
    internal void UpdateBodyScale()
    {
        float scale = DistanceScaling.ForRobber.GetScale(robber.DistanceToHero);
        robber.Model!.LocalScale = new(scale);
        if (robber.Object.Get<BoxCollider>() is not { } boxCollider) return;
        if (originalColliderSize == default) originalColliderSize = boxCollider.Size;
        boxCollider.Size = originalColliderSize / scale;
        boxCollider.LocalCenter = new(0, originalColliderSize.Y / 2 / scale, 0);
    }

    private void SetOutlineColor(Color color)
    {
        if (outlinedMeshes.Length == 0 || outlinedBag != Town.StolenBag.Model)
        {
            outlinedBag = Town.StolenBag.Model;
            IEnumerable<MeshRenderer> bodyMeshes =
                robber.Object.FindAllInChildren<MeshRenderer>().Where(static mesh => mesh.Mesh?.SkinningData is not null);
            outlinedMeshes = [.. bodyMeshes, .. outlinedBag?.FindAllInChildren<MeshRenderer>() ?? []];
        }
        foreach (MeshRenderer mesh in outlinedMeshes) mesh.OutlineColor = color;
    }

    /// <summary>Shows a burst with sparks and turns the robber's outline red for a moment, so that a hit is visible from a distance.</summary>
    internal void ShowHitEffect(Vector3 hitPosition)
    {
        Vector3 velocity = Path.Speed * robber.Runner.Direction;
        hitBurstEffects ??= new("People/Burst", 2);
        Vector3 burstPosition = Vector3.Lerp(hitPosition, robber.Model!.Position + WorldSpace.Up * 0.4f, 0.5f) - robber.Runner.Direction * 0.2f;
        hitBurstEffects.PlayEffect(burstPosition, velocity);
        Town.StreetEffects.ShowSparks(burstPosition - robber.Runner.Direction * 0.1f, velocity, sizeFactor: 3);
        hitFlashEnd = Deadline.FromNow(HitFlashSeconds);
    }

    // Lets the robber look back, wave and swing the bag from time to time, while no obstacle is ahead.
    private void UpdateTaunting()
    {
        if (robber.AnimationState != Running || !robber.BodyAnimator.IsInState("Running"))
        {
            robber.BodyAnimator.EndLayerState(layerIndex: 1);
            return;
        }
        if (!nextTaunt.HasPassed || robber.DistanceToHero is < MinHeroDistanceForTaunt or > MaxHeroDistanceForOutline || !IsStreetFreeAhead()) return;
        nextTaunt = Deadline.FromNow(TauntIntervalSeconds);
        robber.BodyAnimator.Play("Mock", 1);
    }

    private bool IsStreetFreeAhead()
    {
        RunnerPath path = Path;
        if (path.IsInJunction || path.DistanceToStreetEnd < MinFreeStreetDistanceForTaunt) return false;
        foreach (StreetObject streetObject in robber.Obstacles.StreetObjects)
            if (path.GetDistanceAhead(streetObject) is > 0 and < MinFreeStreetDistanceForTaunt) return false;
        return true;
    }

    // Shows the arrow above the robber's head. Its size on the screen is the same at any distance.
    private void UpdateArrow(float opacity)
    {
        if (arrow is null) return;
        arrow.IsActive = opacity > 0 && !Run.IsOver;
        if (!arrow.IsActive || robber.Head is null || Town.CameraObject is not { } camera) return;

        float cameraDistance = Vector3.Distance(camera.Position, robber.Head.Position);
        float swing = ArrowSwingSize * 0.3f * (float)Math.Sin(Clock.SceneTime * Math.Tau * ArrowSwingsPerSecond);
        float heightAboveHead = ArrowHeightAboveHead * robber.Model!.LocalScale.Y + cameraDistance * (ArrowSizeOnScreen / 2 + swing);
        arrow.Position = robber.Head.Position + heightAboveHead * WorldSpace.Up;
        arrow.Rotation = camera.Rotation;
        arrow.LocalScale = new(ArrowSizeOnScreen * cameraDistance);
        arrow.Get<MeshRenderer>()!.Material.Color = Color.White with { A = opacity };
    }
}
