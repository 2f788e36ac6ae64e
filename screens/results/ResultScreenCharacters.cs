using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The figures of all playable characters, and the camera that draws them in front of a result screen. The hero's figure is proud after a win and tired
/// after a loss. The race screens show the same figures.
/// </summary>
internal sealed class ResultScreenCharacters(PlayableCharacters characters)
{
    // Larger than 0.9, the distance between the camera and the hero's figure, so that the panels are behind the figure.
    private const float ResultPanelDistanceFromCamera = 1, BackgroundDistanceFromCamera = 1.1f;

    private static readonly Vector3 figurePosition = new(0.742f, 0.04f, -69.551f), cameraPosition = new(0.743f, 0.582f, -70.45f);

    private SceneObject[]? figures;
    private SceneObject? cameraObject, backgroundPanel, confettiPanel;
    private bool areFiguresCreated;

    /// <summary>The figure of the character with whom the player plays.</summary>
    public SceneObject? HeroFigure => areFiguresCreated ? figures?.ElementAtOrDefault(characters.CurrentIndex) : null;

    public Camera FigureCamera => cameraObject!.Get<Camera>()!;

    /// <summary>Creates a figure for each playable character, the camera, and the panels behind the figures.</summary>
    public void CreateFiguresAndPanels()
    {
        areFiguresCreated = true;
        figures = [.. characters.Profiles.Select((_, characterIndex) => CreateFigure(characterIndex))];

        cameraObject = new("3duicam") { Position = cameraPosition, EulerAngles = new(3.611f, 0, 0), IsActive = false };
        cameraObject.Add(new Camera
        {
            Background = CameraBackground.Nothing, OrthographicHalfHeight = 0.5f, NearPlaneDistance = 0.01f, FarPlaneDistance = 1.15f,
            LayerMask = CharacterFigure.GetLayerBit(ScreenConstants.ResultScreenCharacterLayerName) | CharacterFigure.GetLayerBit("UI"),
        });
        backgroundPanel = Screens.LoadPanel("EveningStreet");
        DrawPanelBehindFigure(backgroundPanel, BackgroundDistanceFromCamera);
        confettiPanel = Screens.LoadPanel("Cheer");
    }

    private SceneObject CreateFigure(int characterIndex)
    {
        SceneObject figure = CharacterFigure.Create(
            characters.GetModelNumber(characterIndex), ScreenConstants.ResultScreenCharacterAnimationControllerPath);
        figure.Name = $"3dGuiChar{characterIndex}";
        CharacterFigure.SetLayerOfChildren(figure, ScreenConstants.ResultScreenCharacterLayerName);
        figure.Position = figurePosition;
        figure.EulerAngles = new(0, 180, 0);
        figure.LocalScale = new(0.8f);
        figure.IsActive = false;
        return figure;
    }

    /// <summary>Draws a panel with the camera of the figures, so that the panel is behind the hero's figure.</summary>
    public void DrawPanelBehindFigure(SceneObject panel, float distanceFromCamera = ResultPanelDistanceFromCamera)
    {
        Canvas canvas = panel.Get<Canvas>()!;
        if (canvas.Camera is not null || cameraObject is null) return;
        canvas.Camera = FigureCamera;
        canvas.DistanceFromCamera = distanceFromCamera;
    }

    /// <summary>Shows the hero's figure in front of a street in the evening.</summary>
    public void ShowHeroFigure(Run run, bool hasLost)
    {
        if (HeroFigure is not { } figure) return;

        SetCameraActive(true);
        backgroundPanel?.IsActive = true;
        if (backgroundPanel?.Get<ResultScreenBackground>() is { } background)
        {
            background.HeroFigure = figure;
            background.SetLightAndConfetti(
                hasRaysAndConfetti: !hasLost || run.IsChase && ChaseResultScreen.IsNewBestScore, isStreetDark: hasLost && run.IsMission);
        }
        figure.IsActive = true;
        if (figure.Get<Animator>() is not { } animator) return;
        animator.Speed = 1;
        animator.SetParameter("Isgameover", hasLost);
        animator.Play(hasLost ? "Tired" : "Proud"); // starts at once, without a transition from the pose at the previous result
    }

    /// <summary>Shows the confetti that falls while the hero cheers, before the result screen opens.</summary>
    public void ShowConfetti() => confettiPanel?.IsActive = true;

    public void SetCameraActive(bool isActive) => cameraObject?.IsActive = isActive;

    public void HideFiguresAndPanels()
    {
        SetCameraActive(false);
        backgroundPanel?.IsActive = false;
        confettiPanel?.IsActive = false;
        foreach (SceneObject figure in figures ?? []) figure.IsActive = false;
    }
}
