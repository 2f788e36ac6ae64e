using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The people of the town, who stand at doors, between stalls and beside park roads. A few figures are enough, because those
/// whom the hero has passed are moved to places further ahead. All of them look different. They look up when the hero comes by.
/// </summary>
public sealed class Townspeople : Component
{
    private const int MaxFigures = 14, FiguresPerUpdate = 3;
    private const float UpdateInterval = 0.2f;
    private const float LookUpDistance = 5, TurnDegreesPerSecond = 300;

    // Moods below Wonder belong to the places. The others are different ways to look up at the hero; in one of them the figure calls out.
    private const int FirstLookUpMood = 4, LookUpMoodCount = 4, CallingLookUpMood = 2;

    // Figures further away than this aren't animated, because the player would not see it.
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
        (figure.Spot, spot.IsTaken) = (spot, true);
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

        Vector3 hero = QEL_GameView.pHero.player.Position - spot.Position;
        figure.Body.IsPaused = figure.Settled.HasPassed && hero.LengthSquared() > AnimationDistance * AnimationDistance;
        bool wonders = QEL_Hero.bStrtButton && hero.LengthSquared() < LookUpDistance * LookUpDistance;
        float wanted = wonders ? MathF.Atan2(hero.X, hero.Z) / WorldSpace.RadiansPerDegree : spot.Heading;
        float way = Heading.Difference(figure.Object.Angles.Y, wanted), most = TurnDegreesPerSecond * Clock.DeltaTime;
        if (MathF.Abs(way) > 0.1f) figure.Object.Rotate(WorldSpace.Up, Math.Clamp(way, -most, most));
        if (wonders == figure.IsLookingUp) return;
        figure.Body.SetParameter("Mood", (figure.IsLookingUp = wonders) ? FirstLookUpMood + figure.LookUpMood : spot.Mood);
        if (wonders && figure.LookUpMood == CallingLookUpMood) TownSound.Instance?.PlayRoadsideCall(figure.Object);
    }

    private sealed record Figure(SceneObject Object, Animator Body, int LookUpMood)
    {
        internal SpawnPoints.SpawnPoint? Spot { get; set; }
        internal bool IsLookingUp { get; set; }
        internal Deadline Settled { get; set; }
    }
}
