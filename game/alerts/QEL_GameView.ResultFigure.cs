using System.Numerics;
using Engine;

namespace Game;

// Shows the hero's figure on the result screens, proud or tired, with a street at dusk as its background.
public sealed partial class QEL_GameView
{
    // Distances from the camera. The figure is 0.9 away, so it is in front of both.
    private const float PanelDistance = 1, EveningStreetDistance = 1.1f;

    private static readonly Vector3 figurePlace = new(0.742f, 0.04f, -69.551f), figureCameraPlace = new(0.743f, 0.582f, -70.45f);

    private static SceneObject? eveningStreet;

    /// <summary>A panel with confetti that falls over the street when a mission is won.</summary>
    internal static SceneObject? ConfettiPanel { get; private set; }

    /// <summary>Creates a figure for each playable character, and the camera that draws the figures in front of the result screen.</summary>
    public static void Instantiate_3DGUIcharacters()
    {
        is3dObjNeeded = true;
        pOnGui_3dObj_Hero = [.. pHero.pHeroData.Select(static (_, slot) => createFigure(slot))];

        pOnGUI_3dObj_Camera = new("3duicam") { Position = figureCameraPlace, Angles = new(3.611f, 0, 0), IsActive = false };
        pOnGUI_3dObj_Camera.Add(new Camera
        {
            Background = CameraBackground.Nothing, OrthographicHalfHeight = 0.5f, Near = 0.01f, Far = 1.15f,
            LayerMask = bit(QEL_Constants.layer_3DUI) | bit("UI"),
        });
        eveningStreet = loadPanel("EveningStreet");
        attachToFigureCamera(eveningStreet, EveningStreetDistance);
        ConfettiPanel = loadPanel("Cheer");

        static int bit(string layer) => 1 << Layers.FindNumber(layer)!.Value;
    }

    private static SceneObject createFigure(int slot)
    {
        SceneObject made = Content.Prefab(QEL_Constants.Path_Hero_Prefab + QEL_Hero.charDisplayMapping(slot))!.Create();
        made.Name = $"3dGuiChar{slot}";
        QEL_Hero.setLayerToAllChildrens(made, QEL_Constants.layer_3DUI);
        made.Position = figurePlace;
        made.Angles = new(0, 180, 0);
        made.LocalScale = new(0.8f);
        Animator body = made.Get<Animator>()!;
        body.ControllerPath = QEL_Constants.Path_Controller_3DUI;
        body.HasRootMotion = false;
        made.IsActive = false;
        return made;
    }

    /// <summary>Draws a panel with the camera of the figures, so that it is behind the figure. Has no effect if that camera doesn't exist.</summary>
    internal static void attachToFigureCamera(SceneObject panel, float distance = PanelDistance)
    {
        Canvas canvas = panel.Get<Canvas>()!;
        if (canvas.Camera is not null || pOnGUI_3dObj_Camera is not { } figureCamera) return;
        canvas.Camera = figureCamera.Get<Camera>();
        canvas.Distance = distance;
    }

    private static void showFigure(bool beaten)
    {
        if (!is3dObjNeeded || pOnGui_3dObj_Hero is not { } figures) return;

        SceneObject figure = figures[pHero.nHeroIndex];
        show(pOnGUI_3dObj_Camera, true);
        show(eveningStreet, true);
        if (eveningStreet?.Get<EveningStreet>() is { } background)
        {
            background.Figure = figure;
            background.SetMood(celebrates: !beaten || pHero.IsChase && ChaseEndManager.IsBestScore, dark: beaten && pHero.OnMission);
        }
        show(figure, true);
        if (figure.Get<Animator>() is not { } body) return;
        body.Speed = 1;
        body.SetParameter("Isgameover", beaten);
        body.Play(beaten ? "Tired" : "Proud"); // starts at once, without a transition from the pose at the previous result
    }

    private static void hideFigure()
    {
        show(pOnGUI_3dObj_Camera, false);
        show(eveningStreet, false);
        show(ConfettiPanel, false);
        foreach (SceneObject figure in pOnGui_3dObj_Hero ?? []) show(figure, false);
    }
}
