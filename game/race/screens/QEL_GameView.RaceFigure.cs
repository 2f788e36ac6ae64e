using System.Numerics;
using Engine;

namespace Game;

/// <summary>The animation of the player's character on a race screen. The names are those of the states in the animation controller.</summary>
internal enum RacerMood { Proud, Tired, Cheers }

// Shows the player's character (the "figure") in front of the race lobby and the race result.
public sealed partial class QEL_GameView
{
    private const float FigureCameraDistance = 0.9f, FigureHeight = 0.487f;

    private static (Vector3 Position, Vector3 Scale, Vector3 Angles)? originalFigurePose;
    private static SceneObject? raceFigurePanel;
    private static Widget? feetMarker, headMarker;

    /// <summary>
    /// Attaches a panel to the camera that draws the character, so that the character appears in front of the panel. Also needed if the panel
    /// shows no character.
    /// </summary>
    internal static void OpenRaceFigurePanel(SceneObject panel)
    {
        raceFigurePanel = panel;
        DrawBehindFigure(panel);
        SetVisible(pOnGUI_3dObj_Camera, true);
    }

    /// <summary>Hides the character and its camera, unless the next panel already uses them.</summary>
    internal static void CloseRaceFigurePanel(SceneObject panel)
    {
        if (raceFigurePanel != panel) return;
        raceFigurePanel = null;
        HideRaceFigure();
        SetVisible(pOnGUI_3dObj_Camera, false);
    }

    /// <summary>Shows the character at the place of the panel's widget "Figure".</summary>
    internal static void ShowRaceFigure(SceneObject panel, RacerMood racerMood = RacerMood.Proud)
    {
        if (RaceFigure is not { } figure) return;

        originalFigurePose ??= (figure.Position, figure.LocalScale, figure.Angles);
        feetMarker = panel.GetWidget<Widget>("Figure/Feet");
        headMarker = panel.GetWidget<Widget>("Figure/Head");
        PlaceRaceFigure();
        figure.Angles = new(0, racerMood == RacerMood.Cheers ? 0 : 180, 0); // the cheering animation itself turns the character round
        SetVisible(figure, true);
        if (figure.Get<Animator>() is not { } animator) return;
        animator.Speed = 1;
        animator.SetParameter("Isgameover", racerMood == RacerMood.Tired);
        animator.Play($"{racerMood}");
    }

    // Places the character between the panel's two widgets that mark the feet and the head. Called in every frame, because these widgets move
    // when the size of the window changes.
    private static void PlaceRaceFigure()
    {
        if (originalFigurePose is null || RaceFigure is not { } figure) return;

        Camera camera = pOnGUI_3dObj_Camera.Get<Camera>()!;
        Vector2 feetPixel = feetMarker!.GetScreenPosition(), headPixel = headMarker!.GetScreenPosition();
        Ray ray = camera.GetRayThrough(feetPixel);
        figure.Position = ray.Origin + FigureCameraDistance * ray.Direction;
        figure.LocalScale = new((headPixel.Y - feetPixel.Y) / Screen.Height * 2 * camera.OrthographicHalfHeight / FigureHeight);
    }

    // Hides the character and restores its original position, size and direction, because other screens use the same object.
    private static void HideRaceFigure()
    {
        if (RaceFigure is not { } figure) return;

        SetVisible(figure, false);
        if (originalFigurePose is var (position, scale, angles))
        {
            figure.Position = position;
            figure.LocalScale = scale;
            figure.Angles = angles;
        }
        originalFigurePose = null;
    }

    /// <summary>The top of the character's head on the screen, in pixels. Null if no character is shown.</summary>
    internal static Vector2? RaceFigureHeadPixel
    {
        get
        {
            if (originalFigurePose is null || RaceFigure?.FindDescendant("head_end") is not { } headTop) return null;
            Vector3 screenPosition = pOnGUI_3dObj_Camera.Get<Camera>()!.WorldToScreen(headTop.Position);
            return new(screenPosition.X, screenPosition.Y);
        }
    }

    private static SceneObject? RaceFigure => is3dObjNeeded ? pOnGui_3dObj_Hero?.ElementAtOrDefault(pHero.nHeroIndex) : null;

    /// <summary>Opens the leaderboard of race points.</summary>
    internal static void ShowRaceLeaderboard()
    {
        bLeaderBoardbtnClick = false;
        if (TrySignInToGamesService()) pLeaderBoard.OnShowLeaderBoard(RaceLeaderboardId);
    }
}
