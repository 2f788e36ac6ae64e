using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// Makes the robber easy to see: he is enlarged at a distance and has a bright outline, and an arrow moves up and down above his head.
public sealed partial class QEL_AIPlayer
{
    // Outline and arrow are hidden beyond this distance, because the robber is usually on another street there. The small map shows the way to him.
    private const float OutlineDistance = 9, FadeDistance = 1;

    private const float ArrowHeight = 0.16f, ArrowSize = 0.052f, ArrowSwing = 0.03f, ArrowSwingsPerSecond = 1.6f;

    private const float FlashSeconds = 0.4f;

    private const float TauntInterval = 5, MinTauntDistance = 2, FreeDistanceForTaunt = 5;

    private static readonly Color outlineColor = new(1, 0.96f, 0.84f), hitOutlineColor = new(1, 0.12f, 0.08f);

    private Deadline flashEnd, nextTaunt;
    private EffectPool? bursts;

    private SceneObject? arrow;
    private Vector3 originalBoxSize;

    // The meshes of the robber and of the bag in his hand.
    private MeshRenderer[] outlinedMeshes = [];
    private SceneObject? outlinedBag;

    private void updateVisibility()
    {
        scaleByDistance(DistanceScaling.Robber.SizeAt(DistanceToHero));
        float opacity = Math.Clamp((OutlineDistance - DistanceToHero) / FadeDistance, 0, 1);
        setOutline((flashEnd.HasPassed ? outlineColor : hitOutlineColor) with { A = opacity });
        point(opacity);
    }

    // Enlarges the robber, but not his collider, so that he isn't hit more easily.
    private void scaleByDistance(float size)
    {
        AI_Player!.LocalScale = new(size);
        if (Object.Get<BoxCollider>() is not { } box) return;
        if (originalBoxSize == default) originalBoxSize = box.Size;
        box.Size = originalBoxSize / size;
        box.Centre = new(0, originalBoxSize.Y / 2 / size, 0);
    }

    private void setOutline(Color line)
    {
        if (outlinedMeshes.Length == 0 || outlinedBag != pHero.Endless_Bag)
        {
            outlinedBag = pHero.Endless_Bag is { IsDestroyed: false } bag ? bag : null;
            IEnumerable<MeshRenderer> bodyMeshes = Object.FindAllInChildren<MeshRenderer>().Where(static mesh => mesh.Mesh?.SkinningData is not null);
            outlinedMeshes = [.. bodyMeshes, .. outlinedBag?.FindAllInChildren<MeshRenderer>() ?? []];
        }
        foreach (MeshRenderer mesh in outlinedMeshes) mesh.OutlineColor = line;
    }

    /// <summary>
    /// Makes a hit visible from a distance: shows a burst as large as the robber
    /// with sparks, and turns his outline red for a moment.
    /// </summary>
    private void showHit(Vector3 position)
    {
        Vector3 velocity = Path.speed * AI_movingDirOfPlayer;
        bursts ??= new("People/Burst", 2);
        Vector3 burstPosition = Vector3.Lerp(position, AI_Player!.Position + WorldSpace.Up * 0.4f, 0.5f) - AI_movingDirOfPlayer * 0.2f;
        bursts.Play(burstPosition, velocity);
        pHero.showSparks(burstPosition - AI_movingDirOfPlayer * 0.1f, velocity, strength: 3);
        flashEnd = Deadline.FromNow(FlashSeconds);
    }

    // From time to time, if no obstacle is ahead, the robber looks back, waves and swings the bag.
    private void taunt()
    {
        if (State != Human_Anim_Running || !BodyAnimator.IsInState("Running"))
        {
            BodyAnimator.EndLayerState(layer: 1);
            return;
        }
        if (!nextTaunt.HasPassed || DistanceToHero is < MinTauntDistance or > OutlineDistance || !isStreetFree()) return;
        nextTaunt = Deadline.FromNow(TauntInterval);
        BodyAnimator.Play("Mock", 1);
    }

    private static bool isStreetFree()
    {
        QEL_PathInfo p = Path;
        float length = p.pathLength[p.currentPathIndex];
        if (p.bMovingFinishdInPath || length - p.fDistFrmStrtPnt < FreeDistanceForTaunt) return false;
        foreach (QEL_ObjInfo thing in ObjListInCurPathOfAIPlayer)
        {
            float objectDistance = p.bTraverseReverse ? length - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt;
            if (objectDistance - p.fDistFrmStrtPnt is > 0 and < FreeDistanceForTaunt) return false;
        }
        return true;
    }

    // Shows the arrow above the robber's head. It is scaled with the distance to the camera, so that it always has the same size on the screen.
    private void point(float clear)
    {
        if (arrow is null) return;
        arrow.IsActive = clear > 0 && !QEL_Hero.bGameOver;
        if (!arrow.IsActive || AI_Head is null || QEL_GameView.pHero._MainCam is not { } camera) return;

        float cameraDistance = Vector3.Distance(camera.Position, AI_Head.Position);
        float swing = ArrowSwing * 0.3f * (float)Math.Sin(Clock.SceneTime * Math.Tau * ArrowSwingsPerSecond);
        float heightAboveHead = ArrowHeight * AI_Player!.LocalScale.Y + cameraDistance * (ArrowSize / 2 + swing);
        arrow.Position = AI_Head.Position + heightAboveHead * WorldSpace.Up;
        arrow.Rotation = camera.Rotation;
        arrow.LocalScale = new(ArrowSize * cameraDistance);
        arrow.Get<MeshRenderer>()!.Material.Color = Color.White with { A = clear };
    }
}
