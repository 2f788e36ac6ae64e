using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// The attacker who waits for the hero with a bottle behind his back.
public sealed partial class QEL_SurpriseAIplayer
{
    private const float BottleSize = 75, BottleLifetime = 4, ThrowAngle = 10, AimLeadSeconds = 0.25f, AimHeight = 0.25f;

    private void takeBottle()
    {
        Wrist = Object.FindChild(QEL_Constants.Path_AIPlayerWrist_Right)!;
        ThrwObj = QEL_ObjPlacing.Throw_Bottle.Copy();
        (ThrwObj.Name, ThrwObj.Tag, ThrwObj.LocalScale) = (QEL_Constants.SurpriseAIplayer + QEL_Constants.Tag_ThrowObj, "Untagged", new(BottleSize));
        ThrwObj.Get<PickupGlow>()?.Remove();
        ThrwObj.Get<ParticleEffect>()?.Remove();
        foreach (MeshRenderer view in ThrwObj.FindAllInChildren<MeshRenderer>(hidden: true))
            if (view.BlobShadowWidth > 0) view.Material = Content.LoadMaterial("Objects/Materials/Bad")!;
        ThrwObj.IsActive = true;
        holdBottle();
    }

    public override void OnRemoved() => ThrwObj?.Destroy();

    private void holdBottle()
    {
        if (ThrwObj is { IsDestroyed: false } bottle && bottle.Get<Body>() is null) (bottle.Position, bottle.Rotation) = (Wrist!.Position, Wrist.Rotation);
    }

    private void waitWithBottle()
    {
        faceHero();
        if (State != Human_Anim_Throw)
        {
            State = bCanThrow() ? Human_Anim_Throw : Human_Anim_Peek;
            if (State == Human_Anim_Throw) sound(SoundIdx.Sound_Throw);
        }
        holdBottle();
    }

    /// <summary>Throws the bottle to the place that the hero will have reached by then. Called when the attacker's hand opens.</summary>
    public void surprisePlayerThrowobj()
    {
        if (ThrwObj is not { IsDestroyed: false } bottle || bottle.Get<Body>() is not null) return;

        QEL_PathInfo hero = phero.PlayerObj;
        float distance = hero.fDistFrmStrtPnt + hero.speed * AimLeadSeconds;
        if (hero.bTraverseReverse) distance = hero.pathLength[hero.currentPathIndex] - distance;
        Vector3[] way = hero.TarPosFindngfrKickThrowObjBasedDist(hero.currentPathIndex, 0, distance, false, 0);
        float lane = hero.bTraverseReverse ? -phero.offset_Laneoffset : phero.offset_Laneoffset;
        Vector3 target = way[0] + QEL_PathInfo.RightOf(way[0] - way[1]) * lane + AimHeight * WorldSpace.Up, from = Wrist!.Position;

        float range = Vector3.Distance(Object.Position, target);
        float speed = MathF.Sqrt(range * -Physics.Gravity.Y / MathF.Sin(2 * ThrowAngle * WorldSpace.RadiansPerDegree));
        Vector3 ahead = (target - from).Normalized();
        Vector3 direction = QEL_Math.RotatePoint_ByAxis(ahead, ThrowAngle, Vector3.Cross(ahead, WorldSpace.Up), Vector3.Zero).Normalized();
        if (bottle.Get<BoxCollider>() is null) bottle.Add<BoxCollider>();
        bottle.Add(new Body { Velocity = direction * speed });
        bottle.Destroy(BottleLifetime);
    }
}
