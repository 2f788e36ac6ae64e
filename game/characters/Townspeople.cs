using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// People who stand beside the streets and turn to the hero when he comes by. Fourteen figures are enough for the whole town, because figures that
/// the hero has passed are moved ahead of him.
/// </summary>
public sealed class Townspeople : Component
{
    private const int MaxFigures = 14, FiguresPerUpdate = 3;
    private const float UpdateIntervalSeconds = 0.2f;
    private const float WatchHeroDistance = 5, TurnDegreesPerSecond = 300;

    // A mood is a number that selects a clip in the animation controller. Moods below FirstWatchingMood are for waiting people, and are defined by
    // the spawn point. The others are for people who watch the hero, and in one of them the person also calls something.
    private const int FirstWatchingMood = 4, WatchingMoodCount = 4, CallingMoodOffset = 2;

    // Figures beyond this distance aren't animated. New figures are always animated for half a second, until they have taken their pose.
    private const float MaxAnimationDistance = 11, MinAnimationSeconds = 0.5f;

    private static readonly string[] modelPaths = [.. Enumerable.Range(0, MaxFigures).Select(static number => $"People/Townsperson{number}")];

    private readonly List<Figure> figures = [];
    private SpawnPoints spawnPoints = null!;
    private Deadline nextUpdate;

    public override void OnStarted()
    {
        spawnPoints = new("Info/Townspeople");
        _ = Content.PreloadPrefabs(modelPaths);
    }

    public override void FrameStep()
    {
        // Pause the people while a screen covers the town.
        if (!GameView.HasGameStarted || Camera.Main is not { LayerMask: not 0 } camera) return;

        if (nextUpdate.HasPassed || spawnPoints.HasCameraJumped(camera)) UpdateFigurePlaces(camera);
        foreach (Figure figure in figures) UpdateFigure(figure);
    }

    private void UpdateFigurePlaces(Camera camera)
    {
        nextUpdate = Deadline.FromNow(UpdateIntervalSeconds);
        spawnPoints.UpdateCamera(camera, spawnsAnywhere: figures.Count < MaxFigures);
        foreach (Figure figure in figures)
            if (figure.SpawnPoint is { } spawnPoint && !spawnPoints.IsInSight(spawnPoint)) HideFigure(figure);

        // Create only a few figures per update, so that no frame takes too long.
        for (int i = 0; i < FiguresPerUpdate && figures.Count < MaxFigures; i++) figures.Add(CreateFigure(figures.Count));
        foreach (Figure figure in figures)
            if (figure.SpawnPoint is null && spawnPoints.FindFreePoint() is { } freePoint) PlaceFigure(figure, freePoint);
    }

    private Figure CreateFigure(int modelIndex)
    {
        SceneObject person = Content.LoadPrefab(modelPaths[modelIndex])!.CreateObject(Object);
        return new(person, person.Get<Animator>()!, modelIndex % WatchingMoodCount);
    }

    private static void PlaceFigure(Figure figure, SpawnPoints.SpawnPoint spawnPoint)
    {
        figure.SpawnPoint = spawnPoint;
        spawnPoint.IsTaken = true;
        figure.Object.Position = spawnPoint.Position;
        figure.Object.Angles = new(0, spawnPoint.HeadingDegrees, 0);
        figure.Object.IsActive = true;
        figure.Animator.SetParameter("Mood", spawnPoint.Mood);
        figure.EarliestAnimationPause = Deadline.FromNow(MinAnimationSeconds);
    }

    private static void HideFigure(Figure figure)
    {
        figure.SpawnPoint!.IsTaken = false;
        figure.SpawnPoint = null;
        figure.Object.IsActive = false;
    }

    private static void UpdateFigure(Figure figure)
    {
        if (figure.SpawnPoint is not { } spawnPoint) return;

        Vector3 toHero = GameView.Hero.Model.Position - spawnPoint.Position;
        figure.Animator.IsPaused = figure.EarliestAnimationPause.HasPassed && toHero.LengthSquared() > MaxAnimationDistance * MaxAnimationDistance;

        bool watchesHero = GameView.Hero.HasRunStarted && toHero.LengthSquared() < WatchHeroDistance * WatchHeroDistance;
        float targetHeading = watchesHero ? MathF.Atan2(toHero.X, toHero.Z) / WorldSpace.RadiansPerDegree : spawnPoint.HeadingDegrees;
        float turn = Heading.GetShortestTurn(figure.Object.Angles.Y, targetHeading), maxTurn = TurnDegreesPerSecond * Clock.DeltaTime;
        if (MathF.Abs(turn) > 0.1f) figure.Object.Rotate(WorldSpace.Up, Math.Clamp(turn, -maxTurn, maxTurn));

        if (watchesHero == figure.IsWatchingHero) return;
        figure.IsWatchingHero = watchesHero;
        figure.Animator.SetParameter("Mood", watchesHero ? FirstWatchingMood + figure.WatchingMoodOffset : spawnPoint.Mood);
        if (watchesHero && figure.WatchingMoodOffset == CallingMoodOffset) TownSound.Instance?.PlayRoadsideCall(figure.Object);
    }

    private sealed record Figure(SceneObject Object, Animator Animator, int WatchingMoodOffset)
    {
        internal SpawnPoints.SpawnPoint? SpawnPoint { get; set; }
        internal bool IsWatchingHero { get; set; }
        internal Deadline EarliestAnimationPause { get; set; }
    }
}
