using System.Numerics;
using Engine;
using Wire;

namespace Game;

/// <summary>How the player's character is animated on the race screens. Each name is a state in the animation controller.</summary>
internal enum RacerMood { Proud, Tired, Cheers }

// Races: shows the player's character in the lobby and on the result screen.
public sealed partial class GameView
{
    private const float RaceCharacterCameraDistance = 0.9f, UnscaledCharacterHeight = 0.487f;

    private static (Vector3 Position, Vector3 Scale, Vector3 Angles)? originalCharacterPose;
    private static SceneObject? raceCharacterPanel;
    private static Widget? feetMarker, headMarker;

    /// <summary>
    /// Draws a race panel with the camera of the player's character, so that the character appears in front of the panel. Also needed if the panel
    /// shows no character.
    /// </summary>
    internal static void OpenRaceCharacterPanel(SceneObject panel)
    {
        raceCharacterPanel = panel;
        DrawBehindFigure(panel);
        SetVisible(FigureCameraObject, true);
    }

    /// <summary>Hides the player's character and its camera, unless another race panel is already using them.</summary>
    internal static void CloseRaceCharacterPanel(SceneObject panel)
    {
        if (raceCharacterPanel != panel) return;
        raceCharacterPanel = null;
        HideRaceCharacter();
        SetVisible(FigureCameraObject, false);
    }

    /// <summary>Shows the player's character at the position of the panel's widget "Figure".</summary>
    internal static void ShowRaceCharacter(SceneObject panel, RacerMood racerMood = RacerMood.Proud)
    {
        if (RaceCharacter is not { } character) return;

        originalCharacterPose ??= (character.Position, character.LocalScale, character.Angles);
        feetMarker = panel.GetWidget<Widget>("Figure/Feet");
        headMarker = panel.GetWidget<Widget>("Figure/Head");
        PlaceRaceCharacter();
        character.Angles = new(0, racerMood == RacerMood.Cheers ? 0 : 180, 0); // the cheering animation itself turns the character round
        SetVisible(character, true);
        if (character.Get<Animator>() is not { } animator) return;
        animator.Speed = 1;
        animator.SetParameter("Isgameover", racerMood == RacerMood.Tired);
        animator.Play($"{racerMood}");
    }

    // Places the character between two widgets of the panel that mark its feet and head. Called in each frame, because these widgets move when the
    // size of the window changes.
    private static void PlaceRaceCharacter()
    {
        if (originalCharacterPose is null || RaceCharacter is not { } character) return;

        Camera camera = FigureCameraObject.Get<Camera>()!;
        Vector2 feetPixel = feetMarker!.GetScreenPosition(), headPixel = headMarker!.GetScreenPosition();
        Ray ray = camera.GetRayThrough(feetPixel);
        character.Position = ray.Origin + RaceCharacterCameraDistance * ray.Direction;
        character.LocalScale = new((headPixel.Y - feetPixel.Y) / Screen.Height * 2 * camera.OrthographicHalfHeight / UnscaledCharacterHeight);
    }

    // Hides the character and restores its original position, size and direction, because other screens use the same object.
    private static void HideRaceCharacter()
    {
        if (RaceCharacter is not { } character) return;

        SetVisible(character, false);
        if (originalCharacterPose is var (position, scale, angles))
        {
            character.Position = position;
            character.LocalScale = scale;
            character.Angles = angles;
        }
        originalCharacterPose = null;
    }

    /// <summary>The top of the character's head on the screen, in pixels. Null if no character is shown.</summary>
    internal static Vector2? RaceCharacterHeadPixel
    {
        get
        {
            if (originalCharacterPose is null || RaceCharacter?.FindDescendant("head_end") is not { } headTop) return null;
            Vector3 screenPosition = FigureCameraObject.Get<Camera>()!.WorldToScreen(headTop.Position);
            return new(screenPosition.X, screenPosition.Y);
        }
    }

    private static SceneObject? RaceCharacter => HasResultFigures ? ResultFigures?.ElementAtOrDefault(Hero.CharacterIndex) : null;

    internal static void ShowRaceLeaderboard()
    {
        if (TrySignInToGamesService()) GamesService.ShowLeaderboard(LeaderboardIds.Race);
    }
}
