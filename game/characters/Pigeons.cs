using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Flocks of pigeons that peck beside the streets. They fly away when the hero
/// comes near, and reappear on the ground further ahead.
/// </summary>
public sealed class Pigeons : Component
{
    private const int MaxFlocks = 4, PigeonsPerFlock = 6;
    private const float UpdateInterval = 0.25f;

    private readonly List<Flock> flocks = [];
    private SpawnPoints spots = null!;
    private Deadline nextUpdate;

    public override void OnStarted() => spots = new("Info/Pigeons");

    public override void FrameStep()
    {
        // The pigeons don't move while a screen covers the town.
        if (!QEL_GameView.Ready || Camera.Main is not { LayerMask: not 0 } camera) return;

        if (nextUpdate.HasPassed || spots.HasJumped(camera)) UpdateFlocks(camera);
        SceneObject hero = QEL_GameView.pHero.player;
        foreach (Flock flock in flocks) flock.Step(hero.Position, hero.Forward);
    }

    private void UpdateFlocks(Camera camera)
    {
        nextUpdate = Deadline.FromNow(UpdateInterval);
        spots.SetCamera(camera, anew: flocks.Count < MaxFlocks);
        if (flocks.Count < MaxFlocks) flocks.Add(CreateFlock());
        foreach (Flock flock in flocks)
        {
            if (flock.Spot is { } spot)
            {
                bool hasLeft = flock.IsFlying ? flock.IsGone : !spots.IsInSight(spot);
                if (hasLeft) flock.Leave();
            }
            if (flock.Spot is null && spots.Free() is { } free) flock.Land(free);
        }
    }

    private Flock CreateFlock() =>
        new([.. Enumerable.Range(0, PigeonsPerFlock).Select(i => new Pigeon(Content.Prefab("People/Pigeon")!.Create(Object), i))]);

    private sealed class Flock(Pigeon[] birds)
    {
        private const float ScareDistance = 3.4f, SecondsInSight = 3;

        private double? fledTime;

        internal SpawnPoints.SpawnPoint? Spot { get; private set; }
        internal bool IsFlying => fledTime is not null;
        internal bool IsGone => Clock.SceneTime - fledTime > SecondsInSight;

        internal void Land(SpawnPoints.SpawnPoint spot)
        {
            Spot = spot;
            spot.IsTaken = true;
            fledTime = null;
            foreach (Pigeon bird in birds) bird.Land(spot);
        }

        internal void Leave()
        {
            Spot!.IsTaken = false;
            Spot = null;
            foreach (Pigeon bird in birds) bird.Hide();
        }

        internal void Step(Vector3 hero, Vector3 ahead)
        {
            if (Spot is null) return;

            if (fledTime is null && QEL_Hero.bStrtButton && Vector3.Distance(hero, Spot.Position) < ScareDistance) fledTime = Clock.SceneTime;
            foreach (Pigeon bird in birds)
            {
                if (fledTime is { } start) bird.Fly((float)(Clock.SceneTime - start), ahead);
                else bird.Peck();
            }
        }
    }

    private sealed class Pigeon(SceneObject body, int number)
    {
        private const float Spacing = 0.13f, WingBeatsPerSecond = 5.5f, WingSwingDegrees = 62;

        // High enough for the pigeons to leave the picture before the hero reaches them.
        private const float ClimbAcceleration = 0.4f;

        private readonly SceneObject left = body.FindChild("Left")!, right = body.FindChild("Right")!;

        // Makes the movements of each pigeon in a flock a little different.
        private readonly float phase = number * 2.4f;
        private Vector3 home, fromWall, velocity;

        internal void Land(SpawnPoints.SpawnPoint spot)
        {
            home = spot.Position + new Vector3(MathF.Sin(phase), 0, MathF.Cos(phase)) * (Spacing * MathF.Sqrt(number));
            fromWall = Vector3.Transform(WorldSpace.Forward, WorldSpace.CreateRotation(WorldSpace.Up, spot.Heading));
            velocity = Vector3.Zero;
            body.Position = home;
            body.IsActive = true;
            SpreadWings(0);
        }

        internal void Hide() => body.IsActive = false;

        internal void Peck()
        {
            float down = Math.Max(0, (float)Math.Sin(Clock.SceneTime * 3.1 + phase * 3));
            body.Angles = new(38 * MathF.Pow(down, 6), phase * 57 + 25 * (float)Math.Sin(Clock.SceneTime * 0.5 + phase), 0);
        }

        /// <summary>Moves the pigeon up and away, over the street ahead of the hero.</summary>
        internal void Fly(float seconds, Vector3 ahead)
        {
            // The pigeons of a flock take off shortly after each other.
            float time = seconds - 0.05f * number;
            if (time < 0) return;
            if (velocity == Vector3.Zero)
            {
                velocity = (ahead with { Y = 0 }).Normalized() * (4.2f + 0.5f * MathF.Sin(phase))
                    + fromWall * (0.55f + 0.25f * MathF.Sin(phase * 5))
                    + WorldSpace.Up * (0.95f + 0.25f * MathF.Cos(phase * 3));
            }
            // A pigeon first jumps up, and then gains speed.
            Vector3 climb = WorldSpace.Up * (Math.Min(time, 0.35f) + ClimbAcceleration * time * time);
            body.Position = home + velocity * (time * time / (time + 0.3f)) + climb;
            body.Angles = new(34, MathF.Atan2(velocity.X, velocity.Z) / WorldSpace.RadiansPerDegree, 12 * MathF.Sin(phase));
            SpreadWings(WingSwingDegrees * MathF.Cos(time * WingBeatsPerSecond * MathF.Tau) + 12);
        }

        /// <summary>Sets the angle of the spread wings. At 0 they are hidden, because the body's model has folded wings.</summary>
        private void SpreadWings(float degrees)
        {
            bool isFlying = degrees != 0;
            left.IsActive = right.IsActive = isFlying;
            if (!isFlying) return;
            left.LocalAngles = new(0, 0, -degrees);
            right.LocalAngles = new(0, 0, degrees);
        }
    }
}
