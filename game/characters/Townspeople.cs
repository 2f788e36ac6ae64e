using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The people of the town, at doors, between stalls, beside park roads. A few figures are always where the camera looks:
/// whom the hero has passed stands further ahead next time. They look up when he comes by.
/// </summary>
public sealed class Townspeople : Component
{
    private const int Figures = 14, FiguresAtOnce = 3, Kinds = 4;
    private const float Sight = 32, Behind = 1, SecondsBetweenLooks = 0.2f;

    // Nearer than this nobody appears, unless the whole picture has changed.
    private const float Unseen = 23, Cut = 6;

    private const float WondersFrom = 5, DegreesPerSecond = 300;

    // Further away nobody sees whether they breathe.
    private const float MovesFrom = 11, SecondsToSettle = 0.5f;

    private readonly List<Figure> figures = [];
    private Spot[] spots = [];
    private Deadline nextLook;
    private Vector3 lastEye;

    private enum Mood { Idle, Talk, Proud, Watch, Wonder }

    public override void Started() => spots = Read(Content.Text("Info/Townspeople") ?? "");

    public override void FrameStep()
    {
        if (!QEL_GameView.Ready || Camera.Main is not { } camera) return;

        if (nextLook.Passed) LookAround(camera.Object);
        foreach (Figure figure in figures) Watch(figure);
    }

    private void LookAround(SceneObject camera)
    {
        nextLook = Deadline.In(SecondsBetweenLooks);
        Vector3 eye = camera.Position, ahead = camera.Ahead;
        bool cut = Vector3.Distance(eye, lastEye) > Cut || figures.Count < Figures;
        lastEye = eye;
        foreach (Figure figure in figures)
            if (figure.Spot is { } spot && !Seen(spot, eye, ahead)) Leave(figure);

        // A few at a time, so that no frame has to make them all.
        for (int i = 0; i < FiguresAtOnce && figures.Count < Figures; i++) figures.Add(Make(figures.Count));
        foreach (Figure figure in figures)
            if (figure.Spot is null && Next(eye, ahead, cut ? 0 : Unseen) is { } free) Stand(figure, free);
    }

    private Spot? Next(Vector3 eye, Vector3 ahead, float from)
    {
        Spot? nearest = null;
        float smallest = Sight;
        foreach (Spot spot in spots)
        {
            float away = Vector3.Distance(spot.At, eye);
            if (away < from || away > smallest || spot.Taken || !Seen(spot, eye, ahead)) continue;
            (nearest, smallest) = (spot, away);
        }
        return nearest;
    }

    private static bool Seen(Spot spot, Vector3 eye, Vector3 ahead)
    {
        Vector3 way = spot.At - eye;
        return way.LengthSquared() < Sight * Sight && Vector3.Dot(way, ahead) > -Behind
            && QEL_GameView.pHero.PlayerObj.pStreets is { Length: > 0 } streets && streets[spot.Street].Shown;
    }

    private Figure Make(int number)
    {
        SceneObject made = Content.Object($"People/Townsperson{number % Kinds + 1}")!.Make(Object);
        return new(made, made.Get<Animator>()!);
    }

    private static void Stand(Figure figure, Spot spot)
    {
        (figure.Spot, spot.Taken) = (spot, true);
        figure.Object.Position = spot.At;
        figure.Object.Angles = new(0, spot.Heading, 0);
        figure.Object.Active = true;
        figure.Body.Set("Mood", (int)spot.Mood);
        figure.Settled = Deadline.In(SecondsToSettle);
    }

    private static void Leave(Figure figure)
    {
        figure.Spot!.Taken = false;
        figure.Spot = null;
        figure.Object.Active = false;
    }

    private static void Watch(Figure figure)
    {
        if (figure.Spot is not { } spot) return;

        Vector3 hero = QEL_GameView.pHero.player.Position - spot.At;
        figure.Body.Held = figure.Settled.Passed && hero.LengthSquared() > MovesFrom * MovesFrom;
        bool wonders = QEL_Hero.bStrtButton && hero.LengthSquared() < WondersFrom * WondersFrom;
        float wanted = wonders ? MathF.Atan2(hero.X, hero.Z) / Space.RadiansPerDegree : spot.Heading;
        float way = Heading.Between(figure.Object.Angles.Y, wanted), most = DegreesPerSecond * Clock.Frame;
        if (MathF.Abs(way) > 0.1f) figure.Object.Turn(Space.Up, Math.Clamp(way, -most, most));
        if (wonders != figure.Wonders) figure.Body.Set("Mood", (int)((figure.Wonders = wonders) ? Mood.Wonder : spot.Mood));
    }

    /// <summary>One line a person: street, place, heading and mood.</summary>
    private static Spot[] Read(string text) =>
        [.. text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static line =>
        {
            float[] n = Array.ConvertAll(line.Split(' '), static word => float.Parse(word, CultureInfo.InvariantCulture));
            return new Spot((int)n[0], new(n[1], n[2], n[3]), n[4], (Mood)n[5]);
        })];

    private sealed record Spot(int Street, Vector3 At, float Heading, Mood Mood)
    {
        internal bool Taken { get; set; }
    }

    private sealed record Figure(SceneObject Object, Animator Body)
    {
        internal Spot? Spot { get; set; }
        internal bool Wonders { get; set; }
        internal Deadline Settled { get; set; }
    }
}
