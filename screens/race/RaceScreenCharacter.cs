using System.Numerics;
using Engine;

namespace Game;

/// <summary>How the player's character is animated on the race screens. Each name is a state in the animation controller.</summary>
internal enum CharacterMood { Proud, Tired, Cheers }

/// <summary>The player's character in the lobby of the races and on the result screen.</summary>
internal sealed class RaceScreenCharacter(ResultScreenCharacters characters)
{
    private const float DistanceFromCamera = 0.9f, UnscaledCharacterHeight = 0.487f;

    private (Vector3 Position, Vector3 Scale, Vector3 Angles)? originalPose;
    private SceneObject? panelBehindCharacter;
    private Widget? feetMarker, headMarker;

    private SceneObject? Character => characters.HeroFigure;

    private Camera Camera => characters.FigureCamera;

    /// <summary>
    /// Draws a race panel with the camera of the player's character, so that the character appears in front of the panel. Also needed if the panel
    /// shows no character.
    /// </summary>
    public void DrawPanelBehindCharacter(SceneObject panel)
    {
        panelBehindCharacter = panel;
        characters.DrawPanelBehindFigure(panel);
        characters.SetCameraActive(true);
    }

    /// <summary>Hides the player's character and its camera, unless another race panel is already using them.</summary>
    public void HideCharacterOfPanel(SceneObject panel)
    {
        if (panelBehindCharacter != panel) return;
        panelBehindCharacter = null;
        HideCharacter();
        characters.SetCameraActive(false);
    }

    /// <summary>Shows the player's character at the position of the panel's widget "Figure".</summary>
    public void ShowCharacter(SceneObject panel, CharacterMood mood = CharacterMood.Proud)
    {
        if (Character is not { } character) return;

        originalPose ??= (character.Position, character.LocalScale, character.EulerAngles);
        feetMarker = panel.GetWidget<Widget>("Figure/Feet");
        headMarker = panel.GetWidget<Widget>("Figure/Head");
        PlaceCharacterBetweenMarkers();
        character.EulerAngles = new(0, mood == CharacterMood.Cheers ? 0 : 180, 0); // the cheering animation itself turns the character round
        character.IsActive = true;
        if (character.Get<Animator>() is not { } animator) return;
        animator.Speed = 1;
        animator.SetParameter("Isgameover", mood == CharacterMood.Tired);
        animator.Play($"{mood}");
    }

    /// <summary>
    /// Places the character between two widgets of the panel that mark its feet and head. Called in each frame, because these widgets move when the
    /// size of the window changes.
    /// </summary>
    public void PlaceCharacterBetweenMarkers()
    {
        if (originalPose is null || Character is not { } character) return;

        Camera camera = Camera;
        Vector2 feetPixel = feetMarker!.GetScreenPosition(), headPixel = headMarker!.GetScreenPosition();
        Ray ray = camera.GetRayThrough(feetPixel);
        character.Position = ray.Origin + DistanceFromCamera * ray.Direction;
        character.LocalScale = new((headPixel.Y - feetPixel.Y) / Screen.Height * 2 * camera.OrthographicHalfHeight / UnscaledCharacterHeight);
    }

    // Hides the character and restores its original position, size and direction, because other screens use the same object.
    private void HideCharacter()
    {
        if (Character is not { } character) return;

        character.IsActive = false;
        if (originalPose is var (position, scale, angles))
        {
            character.Position = position;
            character.LocalScale = scale;
            character.EulerAngles = angles;
        }
        originalPose = null;
    }

    /// <summary>The top of the character's head on the screen, in pixels. Null if no character is shown.</summary>
    public Vector2? HeadPixelPosition
    {
        get
        {
            if (originalPose is null || Character?.FindDescendant("head_end") is not { } headTop) return null;
            Vector3 screenPosition = Camera.WorldToScreen(headTop.Position);
            return new(screenPosition.X, screenPosition.Y);
        }
    }
}
