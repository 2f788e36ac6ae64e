using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Flocks of pigeons that peck beside the streets. They fly away when the hero comes near, and reappear on the ground further ahead.
/// </summary>
public sealed class Pigeons : GameComponent
{
    private const int MaxFlocks = 4, PigeonsPerFlock = 6;
    private const float FlockUpdateIntervalSeconds = 0.25f;

    private readonly List<Flock> flocks = [];
    private SpawnPoints spawnPoints = null!;
    private Deadline nextFlockUpdate;

    public override void OnStarted() => spawnPoints = new("Info/Pigeons", Town.StreetModels);

    public override void FrameStep()
    {
        // Pause the pigeons while a screen covers the town.
        if (Camera.Main is not { LayerMask: not 0 } camera) return;

        if (nextFlockUpdate.HasPassed || spawnPoints.HasCameraJumped(camera)) UpdateFlocks(camera);
        SceneObject hero = Hero.Model;
        foreach (Flock flock in flocks) flock.MovePigeons(hero.Position, hero.Forward);
    }

    private void UpdateFlocks(Camera camera)
    {
        nextFlockUpdate = Deadline.FromNow(FlockUpdateIntervalSeconds);
        spawnPoints.StoreCameraView(camera, allowsSpawnAnywhere: flocks.Count < MaxFlocks);
        if (flocks.Count < MaxFlocks) flocks.Add(CreateFlock());
        foreach (Flock flock in flocks)
        {
            if (flock.SpawnPoint is { } spawnPoint)
            {
                bool hasLeft = flock.IsFlying ? flock.HasFlownAway : !spawnPoints.IsInSight(spawnPoint);
                if (hasLeft) flock.HidePigeons();
            }
            if (flock.SpawnPoint is null && spawnPoints.FindFreeSpawnPoint() is { } freePoint) flock.Land(freePoint);
        }
    }

    private Flock CreateFlock() =>
        new([.. Enumerable.Range(0, PigeonsPerFlock).Select(i => new Pigeon(Content.LoadPrefab("People/Pigeon")!.CreateObject(Object), i))]);

    private sealed class Flock(Pigeon[] pigeons)
    {
        private const float ScareDistance = 3.4f, MaxFlightSeconds = 3;

        private double? takeOffTime;

        internal SpawnPoints.SpawnPoint? SpawnPoint { get; private set; }
        internal bool IsFlying => takeOffTime is not null;
        internal bool HasFlownAway => Clock.SceneTime - takeOffTime > MaxFlightSeconds;

        internal void Land(SpawnPoints.SpawnPoint spawnPoint)
        {
            SpawnPoint = spawnPoint;
            spawnPoint.Take();
            takeOffTime = null;
            foreach (Pigeon pigeon in pigeons) pigeon.Land(spawnPoint);
        }

        internal void HidePigeons()
        {
            SpawnPoint!.Release();
            SpawnPoint = null;
            foreach (Pigeon pigeon in pigeons) pigeon.Hide();
        }

        internal void MovePigeons(Vector3 heroPosition, Vector3 heroDirection)
        {
            if (SpawnPoint is null) return;

            bool isHeroNear = Run.HasStarted && Vector3.Distance(heroPosition, SpawnPoint.Position) < ScareDistance;
            if (isHeroNear) takeOffTime ??= Clock.SceneTime;
            foreach (Pigeon pigeon in pigeons)
            {
                if (takeOffTime is { } start) pigeon.Fly((float)(Clock.SceneTime - start), heroDirection);
                else pigeon.Peck();
            }
        }
    }

    private sealed class Pigeon(SceneObject bodyObject, int indexInFlock)
    {
        private const float SpacingOnGround = 0.13f, WingBeatsPerSecond = 5.5f, WingSwingDegrees = 62;

        // The upward acceleration of a pigeon. High enough for the pigeons to leave the picture before the hero reaches them.
        private const float ClimbAcceleration = 0.4f;

        private readonly SceneObject leftWing = bodyObject.FindChild("Left")!, rightWing = bodyObject.FindChild("Right")!;

        // Makes the movements of each pigeon in a flock a little different.
        private readonly float movementPhase = indexInFlock * 2.4f;
        private Vector3 landingPosition, directionFromWall, flightVelocity;

        internal void Land(SpawnPoints.SpawnPoint spawnPoint)
        {
            landingPosition = spawnPoint.Position
                + new Vector3(MathF.Sin(movementPhase), 0, MathF.Cos(movementPhase)) * (SpacingOnGround * MathF.Sqrt(indexInFlock));
            directionFromWall = Vector3.Transform(WorldSpace.Forward, WorldSpace.CreateRotation(WorldSpace.Up, spawnPoint.HeadingDegrees));
            flightVelocity = Vector3.Zero;
            bodyObject.Position = landingPosition;
            bodyObject.IsActive = true;
            SetWingAngle(0);
        }

        internal void Hide() => bodyObject.IsActive = false;

        internal void Peck()
        {
            float headDown = Math.Max(0, (float)Math.Sin(Clock.SceneTime * 3.1 + movementPhase * 3));
            bodyObject.EulerAngles =
                new(38 * MathF.Pow(headDown, 6), movementPhase * 57 + 25 * (float)Math.Sin(Clock.SceneTime * 0.5 + movementPhase), 0);
        }

        /// <summary>Moves the pigeon up and away, over the street ahead of the hero.</summary>
        internal void Fly(float secondsSinceTakeOff, Vector3 heroDirection)
        {
            // The pigeons of a flock take off one shortly after the other.
            float flightSeconds = secondsSinceTakeOff - 0.05f * indexInFlock;
            if (flightSeconds < 0) return;
            if (flightVelocity == Vector3.Zero)
            {
                flightVelocity = (heroDirection with { Y = 0 }).Normalized() * (4.2f + 0.5f * MathF.Sin(movementPhase))
                    + directionFromWall * (0.55f + 0.25f * MathF.Sin(movementPhase * 5))
                    + WorldSpace.Up * (0.95f + 0.25f * MathF.Cos(movementPhase * 3));
            }
            // A pigeon first jumps up, and then gains speed.
            Vector3 climb = WorldSpace.Up * (Math.Min(flightSeconds, 0.35f) + ClimbAcceleration * flightSeconds * flightSeconds);
            bodyObject.Position = landingPosition + flightVelocity * (flightSeconds * flightSeconds / (flightSeconds + 0.3f)) + climb;
            bodyObject.EulerAngles =
                new(34, MathF.Atan2(flightVelocity.X, flightVelocity.Z) / WorldSpace.RadiansPerDegree, 12 * MathF.Sin(movementPhase));
            SetWingAngle(WingSwingDegrees * MathF.Cos(flightSeconds * WingBeatsPerSecond * MathF.Tau) + 12);
        }

        /// <summary>Sets the angle of the spread wings. At 0 they are hidden, because the body model already has folded wings.</summary>
        private void SetWingAngle(float degrees)
        {
            bool isFlying = degrees != 0;
            leftWing.IsActive = rightWing.IsActive = isFlying;
            if (!isFlying) return;
            leftWing.LocalEulerAngles = new(0, 0, -degrees);
            rightWing.LocalEulerAngles = new(0, 0, degrees);
        }
    }
}
