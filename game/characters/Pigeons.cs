using System.Numerics;
using Engine;

namespace Game;

/// <summary>Pigeons that look for crumbs beside the streets. They fly up when the hero comes by, and land again somewhere ahead of him.</summary>
public sealed class Pigeons : Component
{
    private const int MostFlocks = 4, InFlock = 6;
    private const float SecondsBetweenLooks = 0.25f;

    private readonly List<Flock> flocks = [];
    private SpawnPoints spots = null!;
    private Deadline nextLook;

    public override void OnStarted() => spots = new("Info/Pigeons");

    public override void FrameStep()
    {
        // The pigeons don't move while a screen covers the town.
        if (!QEL_GameView.Ready || Camera.Main is not { Layers: not 0 } camera) return;

        if (nextLook.HasPassed || spots.HasJumped(camera)) Settle(camera);
        SceneObject hero = QEL_GameView.pHero.player;
        foreach (Flock flock in flocks) flock.Step(hero.Position, hero.Forward);
    }

    private void Settle(Camera camera)
    {
        nextLook = Deadline.In(SecondsBetweenLooks);
        spots.LookFrom(camera, anew: flocks.Count < MostFlocks);
        if (flocks.Count < MostFlocks) flocks.Add(new([.. Enumerable.Range(0, InFlock).Select(i => new Pigeon(Content.Object("People/Pigeon")!.Create(Object), i))]));
        foreach (Flock flock in flocks)
        {
            if (flock.Spot is { } spot && (flock.Flies ? flock.Away : !spots.Seen(spot))) flock.Leave();
            if (flock.Spot is null && spots.Free() is { } free) flock.Land(free);
        }
    }

    private sealed class Flock(Pigeon[] birds)
    {
        private const float ScaredFrom = 3.4f, SecondsInSight = 3;

        private double? fled;

        internal SpawnPoints.SpawnPoint? Spot { get; private set; }
        internal bool Flies => fled is not null;
        internal bool Away => Clock.SceneTime - fled > SecondsInSight;

        internal void Land(SpawnPoints.SpawnPoint spot)
        {
            (Spot, spot.Taken, fled) = (spot, true, null);
            foreach (Pigeon bird in birds) bird.Land(spot);
        }

        internal void Leave()
        {
            Spot!.Taken = false;
            Spot = null;
            foreach (Pigeon bird in birds) bird.Hide();
        }

        internal void Step(Vector3 hero, Vector3 ahead)
        {
            if (Spot is null) return;

            if (fled is null && QEL_Hero.bStrtButton && Vector3.Distance(hero, Spot.At) < ScaredFrom) fled = Clock.SceneTime;
            foreach (Pigeon bird in birds)
                if (fled is { } since) bird.Fly((float)(Clock.SceneTime - since), ahead);
                else bird.Peck();
        }
    }

    private sealed class Pigeon(SceneObject body, int number)
    {
        private const float Apart = 0.13f, Beats = 5.5f, WingSwing = 62;

        // Steep enough for the pigeons to leave the picture before the hero reaches them.
        private const float Climb = 0.4f;

        private readonly SceneObject left = body.FindChild("Left")!, right = body.FindChild("Right")!;

        // Makes the movements of each pigeon a little different. They are the same after each landing.
        private readonly float phase = number * 2.4f;
        private Vector3 home, fromWall, velocity;

        internal void Land(SpawnPoints.SpawnPoint spot)
        {
            home = spot.At + new Vector3(MathF.Sin(phase), 0, MathF.Cos(phase)) * (Apart * MathF.Sqrt(number));
            fromWall = Vector3.Transform(WorldSpace.Forward, WorldSpace.Turn(WorldSpace.Up, spot.Heading));
            velocity = Vector3.Zero;
            body.Position = home;
            body.IsActive = true;
            Spread(0);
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
            float time = seconds - 0.05f * number;
            if (time < 0) return;
            if (velocity == Vector3.Zero)
            {
                velocity = (ahead with { Y = 0 }).Normalized() * (4.2f + 0.5f * MathF.Sin(phase)) + fromWall * (0.55f + 0.25f * MathF.Sin(phase * 5))
                    + WorldSpace.Up * (0.95f + 0.25f * MathF.Cos(phase * 3));
            }
            // A pigeon pushes itself off first and then gains speed.
            body.Position = home + velocity * (time * time / (time + 0.3f)) + WorldSpace.Up * (Math.Min(time, 0.35f) + Climb * time * time);
            body.Angles = new(34, MathF.Atan2(velocity.X, velocity.Z) / WorldSpace.RadiansPerDegree, 12 * MathF.Sin(phase));
            Spread(WingSwing * MathF.Cos(time * Beats * MathF.Tau) + 12);
        }

        /// <summary>Sets the angle of the wings. At 0 they are folded on the back, so the spread wings are hidden.</summary>
        private void Spread(float degrees)
        {
            bool flies = degrees != 0;
            left.IsActive = right.IsActive = flies;
            if (!flies) return;
            left.LocalAngles = new(0, 0, -degrees);
            right.LocalAngles = new(0, 0, degrees);
        }
    }
}
