using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

// The attacker who waits for the hero with a bottle behind his back.
public sealed partial class Attacker
{
    internal const string BottleName = Constants.AttackerTag + Constants.BottleTag;

    private const float BottleScale = 75, BottleLifetimeSeconds = 4, ThrowAngleDegrees = 10, AimLeadSeconds = 0.25f, AimHeightAboveStreet = 0.25f;

    private void CreateBottle()
    {
        rightHand = Object.FindChild(Constants.RightHandBonePath)!;
        HeldBottle = Town.ObjectTemplates.Bottle.Copy();
        HeldBottle.Name = BottleName;
        ShownStreetObject.Link(HeldBottle, new() { Id = ThrowableKind.AttackerBottleId });
        HeldBottle.Tag = "Untagged";
        HeldBottle.LocalScale = new(BottleScale);
        HeldBottle.Get<PickupGlow>()?.Remove();
        HeldBottle.Get<ParticleEffect>()?.Remove();
        foreach (MeshRenderer mesh in HeldBottle.FindAllInChildren<MeshRenderer>(includeHidden: true))
            if (mesh.BlobShadowWidth > 0) mesh.Material = Content.LoadMaterial("Objects/Materials/Bad")!;
        HeldBottle.IsActive = true;
        MoveBottleWithHand();
    }

    public override void OnRemoved() => HeldBottle?.Destroy();

    // Moves the bottle with the attacker's hand until he throws it. Only a thrown bottle has a Body.
    private void MoveBottleWithHand()
    {
        if (HeldBottle is not { IsDestroyed: false } bottle || bottle.Get<Body>() is not null) return;
        bottle.Position = rightHand!.Position;
        bottle.Rotation = rightHand.Rotation;
    }

    private void UpdateBottleAttack()
    {
        FaceHero();
        if (AnimationState != Throwing)
        {
            AnimationState = CanThrowBottle() ? Throwing : Peeking;
            if (AnimationState == Throwing) PlaySound(SoundEffect.Throw);
        }
        MoveBottleWithHand();
    }

    /// <summary>Throws the bottle to the place where the hero will be when it arrives.</summary>
    private void ThrowBottle()
    {
        if (HeldBottle is not { IsDestroyed: false } bottle || bottle.Get<Body>() is not null) return;

        RunnerPath hero = Hero.Path;
        float distance = hero.DistanceOnStreet + hero.Speed * AimLeadSeconds;
        if (hero.IsStreetReversed) distance = hero.StreetLengths[hero.CurrentStreetIndex] - distance;
        PointAhead streetPoint = hero.FindThrowTarget(hero.CurrentStreetIndex, 0, distance, false, Side.Straight);
        float laneOffset = hero.IsStreetReversed ? -Run.Lanes.LaneOffset : Run.Lanes.LaneOffset;
        Vector3 target = streetPoint.GetPositionInLane(laneOffset) + AimHeightAboveStreet * WorldSpace.Up;

        float range = Vector3.Distance(Object.Position, target);
        float speed = MathF.Sqrt(range * -Physics.Gravity.Y / MathF.Sin(2 * ThrowAngleDegrees * WorldSpace.RadiansPerDegree));
        Vector3 targetDirection = (target - rightHand!.Position).Normalized();
        Vector3 rotationAxis = Vector3.Cross(targetDirection, WorldSpace.Up);
        Vector3 direction = Geometry.Rotate(targetDirection, ThrowAngleDegrees, rotationAxis).Normalized();
        bottle.GetOrAdd<BoxCollider>();
        bottle.Add(new Body { Velocity = direction * speed });
        bottle.Destroy(BottleLifetimeSeconds);
    }
}
