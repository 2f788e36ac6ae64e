using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// People who stand beside the streets and turn to the hero when he comes by. Fourteen figures are enough for the whole town, because figures that
/// the hero has passed are moved ahead of him.
/// </summary>
public sealed class Townspeople : GameComponent
{
    private const int MaxFigures = 14, FiguresPerUpdate = 3;
    private const float FigurePlaceUpdateIntervalSeconds = 0.2f;

    private static readonly string[] modelPaths = [.. Enumerable.Range(0, MaxFigures).Select(static number => $"People/Townsperson{number}")];

    private readonly List<Figure> figures = [];
    private SpawnPoints spawnPoints = null!;
    private Deadline nextFigurePlaceUpdate;

    public override void OnStarted()
    {
        spawnPoints = new("Info/Townspeople", Town.StreetModels);
        _ = Content.PreloadPrefabs(modelPaths);
    }

    public override void FrameStep()
    {
        // Pause the people while a screen covers the town.
        if (Camera.Main is not { LayerMask: not 0 } camera) return;

        if (nextFigurePlaceUpdate.HasPassed || spawnPoints.HasCameraJumped(camera)) UpdateFigurePlaces(camera);
        foreach (Figure figure in figures) figure.Update(camera.Object.Position);
    }

    private void UpdateFigurePlaces(Camera camera)
    {
        nextFigurePlaceUpdate = Deadline.FromNow(FigurePlaceUpdateIntervalSeconds);
        spawnPoints.StoreCameraView(camera, allowsSpawnAnywhere: figures.Count < MaxFigures);
        foreach (Figure figure in figures)
            if (figure.SpawnPoint is { } spawnPoint && !spawnPoints.IsInSight(spawnPoint)) figure.Hide();

        // Create only a few figures per update, so that no frame takes too long.
        for (int i = 0; i < FiguresPerUpdate && figures.Count < MaxFigures; i++) figures.Add(CreateFigure(figures.Count));
        foreach (Figure figure in figures)
            if (figure.SpawnPoint is null && spawnPoints.FindFreeSpawnPoint() is { } freePoint) figure.Appear(freePoint);
    }

    private Figure CreateFigure(int modelIndex) => new(Content.LoadPrefab(modelPaths[modelIndex])!.CreateObject(Object), modelIndex);

    private sealed class Figure(SceneObject person, int figureIndex)
    {
        private const float MaxHeroDistanceToWatch = 5, TurnDegreesPerSecond = 300;

        // Figures beyond this distance from the camera aren't animated. New figures are always animated for half a second, until they have taken their pose.
        private const float MaxAnimationDistance = 12, MinAnimationSeconds = 0.5f;

        // A mood is a number that selects a clip in the animation controller. Moods below FirstWatchingMood are for waiting people, and are defined
        // by the spawn point. All higher moods are for people who watch the hero. In one of these moods, the person also calls something.
        private const int FirstWatchingMood = 4, WatchingMoodCount = 4, CallingMoodOffset = 2;

        private readonly Animator animator = person.Get<Animator>()!;
        private readonly int watchingMoodOffset = figureIndex % WatchingMoodCount;
        private bool isWatchingHero;
        private Deadline earliestAnimationPause;

        /// <summary>Where the figure stands. It is null while the figure is hidden.</summary>
        internal SpawnPoints.SpawnPoint? SpawnPoint { get; private set; }

        internal void Appear(SpawnPoints.SpawnPoint spawnPoint)
        {
            SpawnPoint = spawnPoint;
            spawnPoint.Take();
            person.Position = spawnPoint.Position;
            person.EulerAngles = new(0, spawnPoint.HeadingDegrees, 0);
            person.IsActive = true;
            animator.SetParameter("Mood", spawnPoint.Mood);
            earliestAnimationPause = Deadline.FromNow(MinAnimationSeconds);
        }

        internal void Hide()
        {
            SpawnPoint!.Release();
            SpawnPoint = null;
            person.IsActive = false;
        }

        /// <summary>Turns the figure to the hero while he is near, and otherwise back to its own direction.</summary>
        internal void Update(Vector3 cameraPosition)
        {
            if (SpawnPoint is not { } spawnPoint) return;

            // Measured from the camera, because the hero is far away while the level map is open.
            bool isFarAway = Vector3.DistanceSquared(cameraPosition, spawnPoint.Position) > MaxAnimationDistance * MaxAnimationDistance;
            animator.IsPaused = earliestAnimationPause.HasPassed && isFarAway;

            Vector3 toHero = Hero.Model.Position - spawnPoint.Position;
            bool watchesHero = Run.HasStarted && toHero.LengthSquared() < MaxHeroDistanceToWatch * MaxHeroDistanceToWatch;
            float targetHeading = watchesHero ? MathF.Atan2(toHero.X, toHero.Z) / WorldSpace.RadiansPerDegree : spawnPoint.HeadingDegrees;
            float turn = Heading.GetShortestTurnDegrees(person.EulerAngles.Y, targetHeading), maxTurn = TurnDegreesPerSecond * Clock.DeltaTime;
            if (MathF.Abs(turn) > 0.1f) person.Rotate(WorldSpace.Up, Math.Clamp(turn, -maxTurn, maxTurn));

            if (watchesHero == isWatchingHero) return;
            isWatchingHero = watchesHero;
            animator.SetParameter("Mood", watchesHero ? FirstWatchingMood + watchingMoodOffset : spawnPoint.Mood);
            if (watchesHero && watchingMoodOffset == CallingMoodOffset) Sounds.TownSound?.PlayBystanderShout(person);
        }
    }
}
