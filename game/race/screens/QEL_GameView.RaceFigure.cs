using System.Numerics;
using Engine;

namespace Game;

/// <summary>How he stands beside a result. The names are those of his controller's states.</summary>
internal enum RacerMood { Proud, Tired, Cheers }

// The player's own character before the lobby of the races, and before their results.
public sealed partial class QEL_GameView
{
    private const float FigureDistance = 0.9f, BodyHeight = 0.487f;

    private static (Vector3 Position, Vector3 Scale, Vector3 Angles)? figureBefore;
    private static SceneObject? racersStage;
    private static Widget? feetMark, headMark;

    /// <summary>A panel before which he may stand hangs in the picture of his camera, with him or without.</summary>
    internal static void openRacersStage(SceneObject panel)
    {
        racersStage = panel;
        hangBeforeFigureCamera(panel);
        show(pOnGUI_3dObj_Camera, true);
    }

    /// <summary>The next panel may be up already when one leaves.</summary>
    internal static void closeRacersStage(SceneObject panel)
    {
        if (racersStage != panel) return;
        racersStage = null;
        hideRacer();
        show(pOnGUI_3dObj_Camera, false);
    }

    /// <summary>He stands where the panel's widget "Figure" keeps a place free.</summary>
    internal static void showRacer(SceneObject panel, RacerMood mood = RacerMood.Proud)
    {
        if (RacersFigure is not { } figure) return;

        figureBefore ??= (figure.Position, figure.LocalScale, figure.Angles);
        (feetMark, headMark) = (panel.Widget<Widget>("Figure/Feet"), panel.Widget<Widget>("Figure/Head"));
        standRacer();
        figure.Angles = new(0, mood == RacerMood.Cheers ? 0 : 180, 0); // whoever cheers turns round himself
        show(figure, true);
        if (figure.Get<Animator>() is not { } body) return;
        body.Speed = 1;
        body.Set("Isgameover", mood == RacerMood.Tired);
        body.Play($"{mood}");
    }

    // In every frame: the panel's places move with the window.
    private static void standRacer()
    {
        if (figureBefore is null || RacersFigure is not { } figure) return;

        Camera eye = pOnGUI_3dObj_Camera.Get<Camera>()!;
        Vector2 feet = feetMark!.OnScreen(), head = headMark!.OnScreen();
        Ray ray = eye.RayThrough(feet);
        figure.Position = ray.From + FigureDistance * ray.Direction;
        figure.LocalScale = new((head.Y - feet.Y) / Screen.Height * 2 * eye.FlatHalfHeight / BodyHeight);
    }

    /// <summary>Back to where he stood, for the other screens that show him.</summary>
    private static void hideRacer()
    {
        if (RacersFigure is not { } figure) return;

        show(figure, false);
        if (figureBefore is var (position, scale, angles)) (figure.Position, figure.LocalScale, figure.Angles) = (position, scale, angles);
        figureBefore = null;
    }

    /// <summary>Where the top of his head is on the screen, in pixels.</summary>
    internal static Vector2? RacersHead
    {
        get
        {
            if (figureBefore is null || RacersFigure?.Search("head_end") is not { } top) return null;
            Vector3 seen = pOnGUI_3dObj_Camera.Get<Camera>()!.ToScreen(top.Position);
            return new(seen.X, seen.Y);
        }
    }

    private static SceneObject? RacersFigure => is3dObjNeeded ? pOnGui_3dObj_Hero?.ElementAtOrDefault(pHero.nHeroIndex) : null;

    /// <summary>The world's board of race points.</summary>
    internal static void showRaceBoard()
    {
        bLeaderBoardbtnClick = false;
        if (signedInOrTrying()) pLeaderBoard.OnShowLeaderBoard(RaceBoard);
    }
}
