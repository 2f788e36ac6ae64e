using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// Keeps the robber visible to the player: he is enlarged at a distance and has a bright outline, and an arrow moves up and down above his head.
public sealed partial class QEL_AIPlayer
{
    /// <summary>
    /// Up to this distance, outline and arrow are visible. Further away the robber is on another street, and the small map leads there.
    /// </summary>
    private const float OutlineDistance = 9, FadeDistance = 1;

    private const float ArrowHeight = 0.16f, ArrowSize = 0.052f, ArrowSwing = 0.03f, ArrowSwingsPerSecond = 1.6f;

    private const float FlashSeconds = 0.4f;

    private const float TauntInterval = 5, MinTauntDistance = 2, FreeDistanceForTaunt = 5;

    private static readonly Color cream = new(1, 0.96f, 0.84f), red = new(1, 0.12f, 0.08f);

    private Deadline flashEnd, nextTaunt;
    private EffectPool? bursts;

    private SceneObject? arrow;
    private Vector3 originalBoxSize;

    /// <summary>The meshes that get the outline: the robber, and the bag in his hand.</summary>
    private MeshRenderer[] outlinedMeshes = [];
    private SceneObject? outlinedBag;

    private void updateVisibility()
    {
        scaleByDistance(DistanceScaling.Robber.SizeAt(DistanceToHero));
        float clear = Math.Clamp((OutlineDistance - DistanceToHero) / FadeDistance, 0, 1);
        setOutline((flashEnd.HasPassed ? cream : red) with { A = clear });
        point(clear);
    }

    // Enlarges the robber, but not his collider, so that he isn't hit more easily.
    private void scaleByDistance(float size)
    {
        AI_Player!.LocalScale = new(size);
        if (Object.Get<BoxCollider>() is not { } box) return;
        if (originalBoxSize == default) originalBoxSize = box.Size;
        (box.Size, box.Centre) = (originalBoxSize / size, new(0, originalBoxSize.Y / 2 / size, 0));
    }

    private void setOutline(Color line)
    {
        if (outlinedMeshes.Length == 0 || outlinedBag != pHero.Endless_Bag)
        {
            outlinedBag = pHero.Endless_Bag is { IsDestroyed: false } bag ? bag : null;
            outlinedMeshes = [.. Object.FindAllInChildren<MeshRenderer>().Where(static part => part.Mesh?.SkinningData is not null), .. outlinedBag?.FindAllInChildren<MeshRenderer>() ?? []];
        }
        foreach (MeshRenderer part in outlinedMeshes) part.OutlineColor = line;
    }

    /// <summary>Makes a hit visible from the hero's place: shows a burst as large as the robber, and turns his outline red.</summary>
    private void showHit(Vector3 position)
    {
        Vector3 velocity = Path.speed * AI_movingDirOfPlayer;
        bursts ??= new("People/Burst", 2);
        Vector3 before = Vector3.Lerp(position, AI_Player!.Position + WorldSpace.Up * 0.4f, 0.5f) - AI_movingDirOfPlayer * 0.2f;
        bursts.Play(before, velocity);
        pHero.showSparks(before - AI_movingDirOfPlayer * 0.1f, velocity, strength: 3);
        flashEnd = Deadline.FromNow(FlashSeconds);
    }

    // If nothing is in his way, the robber looks back, waves and swings the bag.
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
            if ((p.bTraverseReverse ? length - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt) - p.fDistFrmStrtPnt is > 0 and < FreeDistanceForTaunt) return false;
        return true;
    }

    private void point(float clear)
    {
        if (arrow is null) return;
        arrow.IsActive = clear > 0 && !QEL_Hero.bGameOver;
        if (!arrow.IsActive || AI_Head is null || QEL_GameView.pHero._MainCam is not { } camera) return;

        float away = Vector3.Distance(camera.Position, AI_Head.Position);
        float up = ArrowHeight * AI_Player!.LocalScale.Y + away * (ArrowSize / 2 + ArrowSwing * 0.3f * (float)Math.Sin(Clock.SceneTime * Math.Tau * ArrowSwingsPerSecond));
        (arrow.Position, arrow.Rotation, arrow.LocalScale) = (AI_Head.Position + up * WorldSpace.Up, camera.Rotation, new(ArrowSize * away));
        arrow.Get<MeshRenderer>()!.Material.Color = Color.White with { A = clear };
    }
}
