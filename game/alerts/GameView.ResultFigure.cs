using System.Numerics;
using Engine;

namespace Game;

// Result screens: the figure of the hero, who is proud after a win and tired after a loss.
public sealed partial class GameView
{
    // Larger than 0.9, the distance between the camera and the hero's figure, so that the panels are behind the figure.
    private const float ResultPanelCameraDistance = 1, EveningStreetCameraDistance = 1.1f;

    private static readonly Vector3 resultFigurePosition = new(0.742f, 0.04f, -69.551f), resultCameraPosition = new(0.743f, 0.582f, -70.45f);

    private static SceneObject? eveningStreetPanel;

    /// <summary>The panel with the confetti that falls while the hero cheers, before the result screen opens.</summary>
    internal static SceneObject? ConfettiPanel { get; private set; }

    /// <summary>Creates a figure for each playable character, and the camera that draws the figures in front of the result screen.</summary>
    private static void CreateResultFigures()
    {
        HasResultFigures = true;
        ResultFigures = [.. Hero.Characters.Profiles.Select(static (_, characterIndex) => CreateResultFigure(characterIndex))];

        FigureCameraObject = new("3duicam") { Position = resultCameraPosition, Angles = new(3.611f, 0, 0), IsActive = false };
        FigureCameraObject.Add(new Camera
        {
            Background = CameraBackground.Nothing, OrthographicHalfHeight = 0.5f, NearDistance = 0.01f, FarDistance = 1.15f,
            LayerMask = GetLayerBit(Constants.ResultFigureLayer) | GetLayerBit("UI"),
        });
        eveningStreetPanel = LoadPanel("EveningStreet");
        DrawBehindFigure(eveningStreetPanel, EveningStreetCameraDistance);
        ConfettiPanel = LoadPanel("Cheer");
    }

    private static int GetLayerBit(string layerName) => 1 << Layers.FindNumber(layerName)!.Value;

    private static SceneObject CreateResultFigure(int characterIndex)
    {
        SceneObject figure = CharacterFigure.Create(GetModelNumber(characterIndex), Constants.ResultFigureControllerPath);
        figure.Name = $"3dGuiChar{characterIndex}";
        CharacterFigure.SetLayerOfChildren(figure, Constants.ResultFigureLayer);
        figure.Position = resultFigurePosition;
        figure.Angles = new(0, 180, 0);
        figure.LocalScale = new(0.8f);
        figure.IsActive = false;
        return figure;
    }

    /// <summary>Draws a panel with the camera of the hero's figure, so that the panel is behind the figure.</summary>
    internal static void DrawBehindFigure(SceneObject panel, float cameraDistance = ResultPanelCameraDistance)
    {
        Canvas canvas = panel.Get<Canvas>()!;
        if (canvas.Camera is not null || FigureCameraObject is not { } figureCamera) return;
        canvas.Camera = figureCamera.Get<Camera>();
        canvas.CameraDistance = cameraDistance;
    }

    private static void ShowResultFigure(bool hasLost)
    {
        if (!HasResultFigures || ResultFigures is not { } figures) return;

        SceneObject figure = figures[Hero.Characters.CurrentIndex];
        SetVisible(FigureCameraObject, true);
        SetVisible(eveningStreetPanel, true);
        if (eveningStreetPanel?.Get<EveningStreet>() is { } background)
        {
            background.HeroFigure = figure;
            background.SetLightAndConfetti(isCelebrating: !hasLost || Hero.IsInChase && ChaseResultScreen.IsBestScore, isDark: hasLost && Hero.IsInMission);
        }
        SetVisible(figure, true);
        if (figure.Get<Animator>() is not { } animator) return;
        animator.Speed = 1;
        animator.SetParameter("Isgameover", hasLost);
        animator.Play(hasLost ? "Tired" : "Proud"); // starts at once, without a transition from the pose at the previous result
    }

    private static void HideResultFigure()
    {
        SetVisible(FigureCameraObject, false);
        SetVisible(eveningStreetPanel, false);
        SetVisible(ConfettiPanel, false);
        foreach (SceneObject figure in ResultFigures ?? []) SetVisible(figure, false);
    }
}
