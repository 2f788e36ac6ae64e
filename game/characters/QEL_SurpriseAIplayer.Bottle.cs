using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// The attacker who waits for the hero with a bottle behind his back.
public sealed partial class QEL_SurpriseAIplayer
{
    private const float BottleScale = 75, BottleLifetimeSeconds = 4, ThrowAngleDegrees = 10, AimLeadSeconds = 0.25f, AimHeightAboveStreet = 0.25f;

    private void CreateBottle()
    {
        Wrist = Object.FindChild(QEL_Constants.Path_AIPlayerWrist_Right)!;
        ThrwObj = QEL_ObjPlacing.Throw_Bottle.Copy();
        ThrwObj.Name = QEL_Constants.SurpriseAIplayer + QEL_Constants.Tag_ThrowObj;
        ThrwObj.Tag = "Untagged";
        ThrwObj.LocalScale = new(BottleScale);
        ThrwObj.Get<PickupGlow>()?.Remove();
        ThrwObj.Get<ParticleEffect>()?.Remove();
        foreach (MeshRenderer mesh in ThrwObj.FindAllInChildren<MeshRenderer>(includeHidden: true))
            if (mesh.BlobShadowWidth > 0) mesh.Material = Content.LoadMaterial("Objects/Materials/Bad")!;
        ThrwObj.IsActive = true;
        MoveBottleWithHand();
    }

    public override void OnRemoved() => ThrwObj?.Destroy();

    // Moves the bottle with the attacker's hand until he throws it. Only a thrown bottle has a Body.
    private void MoveBottleWithHand()
    {
        if (ThrwObj is not { IsDestroyed: false } bottle || bottle.Get<Body>() is not null) return;
        bottle.Position = Wrist!.Position;
        bottle.Rotation = Wrist.Rotation;
    }

    private void UpdateBottleAttack()
    {
        FaceHero();
        if (AnimationState != Human_Anim_Throw)
        {
            AnimationState = bCanThrow() ? Human_Anim_Throw : Human_Anim_Peek;
            if (AnimationState == Human_Anim_Throw) PlaySound(SoundIdx.Sound_Throw);
        }
        MoveBottleWithHand();
    }

    /// <summary>Throws the bottle to the place where the hero will be when it arrives.</summary>
    public void surprisePlayerThrowobj()
    {
        if (ThrwObj is not { IsDestroyed: false } bottle || bottle.Get<Body>() is not null) return;

        QEL_PathInfo hero = phero.PlayerObj;
        float distance = hero.fDistFrmStrtPnt + hero.speed * AimLeadSeconds;
        if (hero.bTraverseReverse) distance = hero.pathLength[hero.currentPathIndex] - distance;
        PointAhead streetPoint = hero.FindThrowTarget(hero.currentPathIndex, 0, distance, false, Side.Straight);
        float laneOffset = hero.bTraverseReverse ? -phero.offset_Laneoffset : phero.offset_Laneoffset;
        Vector3 target = streetPoint.GetPositionInLane(laneOffset) + AimHeightAboveStreet * WorldSpace.Up;

        float range = Vector3.Distance(Object.Position, target);
        float speed = MathF.Sqrt(range * -Physics.Gravity.Y / MathF.Sin(2 * ThrowAngleDegrees * WorldSpace.RadiansPerDegree));
        Vector3 targetDirection = (target - Wrist!.Position).Normalized();
        Vector3 rotationAxis = Vector3.Cross(targetDirection, WorldSpace.Up);
        Vector3 direction = QEL_Math.RotatePoint_ByAxis(targetDirection, ThrowAngleDegrees, rotationAxis, Vector3.Zero).Normalized();
        bottle.GetOrAdd<BoxCollider>();
        bottle.Add(new Body { Velocity = direction * speed });
        bottle.Destroy(BottleLifetimeSeconds);
    }
}
