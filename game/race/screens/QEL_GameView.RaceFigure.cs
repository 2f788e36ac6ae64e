using System.Numerics;
using Engine;

namespace Game;

/// <summary>The animation of the player's character on a race screen. The names are those of the states in the animation controller.</summary>
internal enum RacerMood { Proud, Tired, Cheers }

// Shows the player's character (the "figure") in front of the race lobby and the race result.
public sealed partial class QEL_GameView
{
    private const float FigureDistance = 0.9f, BodyHeight = 0.487f;

    private static (Vector3 Position, Vector3 Scale, Vector3 Angles)? originalFigurePose;
    private static SceneObject? raceFigurePanel;
    private static Widget? feetMark, headMark;

    /// <summary>
    /// Attaches a panel to the camera that draws the character, so that the character appears in front of the panel. Also needed if the panel
    /// shows no character.
    /// </summary>
    internal static void openRaceFigurePanel(SceneObject panel)
    {
        raceFigurePanel = panel;
        attachToFigureCamera(panel);
        show(pOnGUI_3dObj_Camera, true);
    }

    /// <summary>Hides the character and its camera, unless the next panel already uses them.</summary>
    internal static void closeRaceFigurePanel(SceneObject panel)
    {
        if (raceFigurePanel != panel) return;
        raceFigurePanel = null;
        hideRaceFigure();
        show(pOnGUI_3dObj_Camera, false);
    }

    /// <summary>Shows the character at the place of the panel's widget "Figure".</summary>
    internal static void showRaceFigure(SceneObject panel, RacerMood mood = RacerMood.Proud)
    {
        if (RaceFigure is not { } figure) return;

        originalFigurePose ??= (figure.Position, figure.LocalScale, figure.Angles);
        feetMark = panel.GetWidget<Widget>("Figure/Feet");
        headMark = panel.GetWidget<Widget>("Figure/Head");
        placeRaceFigure();
        figure.Angles = new(0, mood == RacerMood.Cheers ? 0 : 180, 0); // the cheering animation itself turns the character round
        show(figure, true);
        if (figure.Get<Animator>() is not { } body) return;
        body.Speed = 1;
        body.SetParameter("Isgameover", mood == RacerMood.Tired);
        body.Play($"{mood}");
    }

    // Places the character between the panel's two widgets that mark the feet and the head. Called in every frame, because these widgets move
    // when the size of the window changes.
    private static void placeRaceFigure()
    {
        if (originalFigurePose is null || RaceFigure is not { } figure) return;

        Camera eye = pOnGUI_3dObj_Camera.Get<Camera>()!;
        Vector2 feet = feetMark!.GetScreenPosition(), head = headMark!.GetScreenPosition();
        Ray ray = eye.GetRayThrough(feet);
        figure.Position = ray.Origin + FigureDistance * ray.Direction;
        figure.LocalScale = new((head.Y - feet.Y) / Screen.Height * 2 * eye.OrthographicHalfHeight / BodyHeight);
    }

    // Hides the character and restores its original position, size and direction, because other screens use the same object.
    private static void hideRaceFigure()
    {
        if (RaceFigure is not { } figure) return;

        show(figure, false);
        if (originalFigurePose is var (position, scale, angles))
        {
            figure.Position = position;
            figure.LocalScale = scale;
            figure.Angles = angles;
        }
        originalFigurePose = null;
    }

    /// <summary>The top of the character's head on the screen, in pixels. Null if no character is shown.</summary>
    internal static Vector2? RaceFigureHead
    {
        get
        {
            if (originalFigurePose is null || RaceFigure?.FindDescendant("head_end") is not { } top) return null;
            Vector3 seen = pOnGUI_3dObj_Camera.Get<Camera>()!.WorldToScreen(top.Position);
            return new(seen.X, seen.Y);
        }
    }

    private static SceneObject? RaceFigure => is3dObjNeeded ? pOnGui_3dObj_Hero?.ElementAtOrDefault(pHero.nHeroIndex) : null;

    /// <summary>Opens the leaderboard of race points.</summary>
    internal static void showRaceLeaderboard()
    {
        bLeaderBoardbtnClick = false;
        if (trySignIn()) pLeaderBoard.OnShowLeaderBoard(RaceBoardId);
    }
}
