using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The people who stand beside the streets, for example at doors and between stalls. They turn to the hero when he comes by.
/// Fourteen figures are enough for the whole town, because those that the hero has passed are moved to places further ahead.
/// </summary>
public sealed class Townspeople : Component
{
    private const int MaxFigures = 14, FiguresPerUpdate = 3;
    private const float UpdateInterval = 0.2f;
    private const float LookUpDistance = 5, TurnDegreesPerSecond = 300;

    // A mood is a number that the animation controller uses to choose a clip. The lower moods are those of waiting people, and are
    // defined by the place. The others are different ways to watch the hero. In one of them the person also calls something.
    private const int FirstLookUpMood = 4, LookUpMoodCount = 4, CallingLookUpMood = 2;

    // Figures further away than this aren't animated, because the player would not see it. A new figure
    // is animated for half a second at any distance, until it has taken the pose of its mood.
    private const float AnimationDistance = 11, SettleSeconds = 0.5f;

    private static readonly string[] models = [.. Enumerable.Range(0, MaxFigures).Select(static number => $"People/Townsperson{number}")];

    private readonly List<Figure> figures = [];
    private SpawnPoints spots = null!;
    private Deadline nextUpdate;

    public override void OnStarted()
    {
        spots = new("Info/Townspeople");
        _ = Content.PreloadPrefabs(models);
    }

    public override void FrameStep()
    {
        // The people don't move while a screen covers the town.
        if (!QEL_GameView.Ready || Camera.Main is not { LayerMask: not 0 } camera) return;

        if (nextUpdate.HasPassed || spots.HasJumped(camera)) UpdatePlaces(camera);
        foreach (Figure figure in figures) UpdateFigure(figure);
    }

    private void UpdatePlaces(Camera camera)
    {
        nextUpdate = Deadline.FromNow(UpdateInterval);
        spots.SetCamera(camera, anew: figures.Count < MaxFigures);
        foreach (Figure figure in figures)
            if (figure.Spot is { } spot && !spots.IsInSight(spot)) HideFigure(figure);

        // Only a few are created at a time, so that no frame has to create them all.
        for (int i = 0; i < FiguresPerUpdate && figures.Count < MaxFigures; i++) figures.Add(CreateFigure(figures.Count));
        foreach (Figure figure in figures)
            if (figure.Spot is null && spots.Free() is { } free) PlaceFigure(figure, free);
    }

    private Figure CreateFigure(int number)
    {
        SceneObject person = Content.Prefab(models[number])!.Create(Object);
        return new(person, person.Get<Animator>()!, number % LookUpMoodCount);
    }

    private static void PlaceFigure(Figure figure, SpawnPoints.SpawnPoint spot)
    {
        figure.Spot = spot;
        spot.IsTaken = true;
        figure.Object.Position = spot.Position;
        figure.Object.Angles = new(0, spot.Heading, 0);
        figure.Object.IsActive = true;
        figure.Body.SetParameter("Mood", spot.Mood);
        figure.Settled = Deadline.FromNow(SettleSeconds);
    }

    private static void HideFigure(Figure figure)
    {
        figure.Spot!.IsTaken = false;
        figure.Spot = null;
        figure.Object.IsActive = false;
    }

    private static void UpdateFigure(Figure figure)
    {
        if (figure.Spot is not { } spot) return;

        Vector3 toHero = QEL_GameView.pHero.player.Position - spot.Position;
        figure.Body.IsPaused = figure.Settled.HasPassed && toHero.LengthSquared() > AnimationDistance * AnimationDistance;

        bool watchesHero = QEL_Hero.bStrtButton && toHero.LengthSquared() < LookUpDistance * LookUpDistance;
        float targetHeading = watchesHero ? MathF.Atan2(toHero.X, toHero.Z) / WorldSpace.RadiansPerDegree : spot.Heading;
        float turn = Heading.Difference(figure.Object.Angles.Y, targetHeading), maxTurn = TurnDegreesPerSecond * Clock.DeltaTime;
        if (MathF.Abs(turn) > 0.1f) figure.Object.Rotate(WorldSpace.Up, Math.Clamp(turn, -maxTurn, maxTurn));

        if (watchesHero == figure.IsLookingUp) return;
        figure.IsLookingUp = watchesHero;
        figure.Body.SetParameter("Mood", watchesHero ? FirstLookUpMood + figure.LookUpMood : spot.Mood);
        if (watchesHero && figure.LookUpMood == CallingLookUpMood) TownSound.Instance?.PlayRoadsideCall(figure.Object);
    }

    private sealed record Figure(SceneObject Object, Animator Body, int LookUpMood)
    {
        internal SpawnPoints.SpawnPoint? Spot { get; set; }
        internal bool IsLookingUp { get; set; }
        internal Deadline Settled { get; set; }
    }
}
