using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The people of the town, who stand at doors, between stalls and beside park roads. A few figures are enough, because those
/// whom the hero has passed are moved to places further ahead. All of them look different. They look up when the hero comes by.
/// </summary>
public sealed class Townspeople : Component
{
    private const int MostFigures = 14, FiguresAtOnce = 3;
    private const float SecondsBetweenLooks = 0.2f;
    private const float WondersFrom = 5, DegreesPerSecond = 300;

    // Moods below Wonder belong to the places. The others are different ways to look up at the hero; in one of them the figure calls out.
    private const int Wonder = 4, WaysToWonder = 4, WayWithCall = 2;

    // Figures further away than this aren't animated, because the player would not see it.
    private const float MovesFrom = 11, SecondsToSettle = 0.5f;

    private static readonly string[] models = [.. Enumerable.Range(0, MostFigures).Select(static number => $"People/Townsperson{number}")];

    private readonly List<Figure> figures = [];
    private SpawnPoints spots = null!;
    private Deadline nextLook;

    public override void OnStarted()
    {
        spots = new("Info/Townspeople");
        _ = Content.Preload(models);
    }

    public override void FrameStep()
    {
        // The people don't move while a screen covers the town.
        if (!QEL_GameView.Ready || Camera.Main is not { Layers: not 0 } camera) return;

        if (nextLook.HasPassed || spots.HasJumped(camera)) LookAround(camera);
        foreach (Figure figure in figures) Watch(figure);
    }

    private void LookAround(Camera camera)
    {
        nextLook = Deadline.In(SecondsBetweenLooks);
        spots.LookFrom(camera, anew: figures.Count < MostFigures);
        foreach (Figure figure in figures)
            if (figure.Spot is { } spot && !spots.Seen(spot)) Leave(figure);

        // Only a few are created at a time, so that no frame has to create them all.
        for (int i = 0; i < FiguresAtOnce && figures.Count < MostFigures; i++) figures.Add(Make(figures.Count));
        foreach (Figure figure in figures)
            if (figure.Spot is null && spots.Free() is { } free) Stand(figure, free);
    }

    private Figure Make(int number)
    {
        SceneObject person = Content.Object(models[number])!.Create(Object);
        return new(person, person.Get<Animator>()!, number % WaysToWonder);
    }

    private static void Stand(Figure figure, SpawnPoints.SpawnPoint spot)
    {
        (figure.Spot, spot.Taken) = (spot, true);
        figure.Object.Position = spot.At;
        figure.Object.Angles = new(0, spot.Heading, 0);
        figure.Object.IsActive = true;
        figure.Body.Set("Mood", spot.Mood);
        figure.Settled = Deadline.In(SecondsToSettle);
    }

    private static void Leave(Figure figure)
    {
        figure.Spot!.Taken = false;
        figure.Spot = null;
        figure.Object.IsActive = false;
    }

    private static void Watch(Figure figure)
    {
        if (figure.Spot is not { } spot) return;

        Vector3 hero = QEL_GameView.pHero.player.Position - spot.At;
        figure.Body.IsPaused = figure.Settled.HasPassed && hero.LengthSquared() > MovesFrom * MovesFrom;
        bool wonders = QEL_Hero.bStrtButton && hero.LengthSquared() < WondersFrom * WondersFrom;
        float wanted = wonders ? MathF.Atan2(hero.X, hero.Z) / WorldSpace.RadiansPerDegree : spot.Heading;
        float way = Heading.Between(figure.Object.Angles.Y, wanted), most = DegreesPerSecond * Clock.Delta;
        if (MathF.Abs(way) > 0.1f) figure.Object.Rotate(WorldSpace.Up, Math.Clamp(way, -most, most));
        if (wonders == figure.Wonders) return;
        figure.Body.Set("Mood", (figure.Wonders = wonders) ? Wonder + figure.Way : spot.Mood);
        if (wonders && figure.Way == WayWithCall) TownSound.Here?.Call(figure.Object);
    }

    private sealed record Figure(SceneObject Object, Animator Body, int Way)
    {
        internal SpawnPoints.SpawnPoint? Spot { get; set; }
        internal bool Wonders { get; set; }
        internal Deadline Settled { get; set; }
    }
}
