using System.Numerics;
using Engine;

namespace Game;

/// <summary>How the player's character is animated on the race screens. Each name is a state in the animation controller.</summary>
internal enum RacerMood { Proud, Tired, Cheers }

// Races: shows the player's character in the lobby and on the result screen.
public sealed partial class QEL_GameView
{
    private const float FigureCameraDistance = 0.9f, FigureHeight = 0.487f;

    private static (Vector3 Position, Vector3 Scale, Vector3 Angles)? originalFigurePose;
    private static SceneObject? raceFigurePanel;
    private static Widget? feetMarker, headMarker;

    /// <summary>Prepares a race panel, so that the player's character appears in front of it.</summary>
    internal static void OpenRaceFigurePanel(SceneObject panel)
    {
        raceFigurePanel = panel;
        DrawBehindFigure(panel);
        SetVisible(pOnGUI_3dObj_Camera, true);
    }

    /// <summary>Hides the player's character, unless another race panel is already using it.</summary>
    internal static void CloseRaceFigurePanel(SceneObject panel)
    {
        if (raceFigurePanel != panel) return;
        raceFigurePanel = null;
        HideRaceFigure();
        SetVisible(pOnGUI_3dObj_Camera, false);
    }

    /// <summary>Shows the player's character at the position of the panel's widget "Figure".</summary>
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

    // Places the character between two widgets of the panel that mark its feet and head. They move when the window changes.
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

    internal static void ShowRaceLeaderboard()
    {
        bLeaderBoardbtnClick = false;
        if (TrySignInToGamesService()) pLeaderBoard.OnShowLeaderBoard(RaceLeaderboardId);
    }
}
