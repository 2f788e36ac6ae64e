using Engine;

namespace Game;

// The panels of the screens. Each is loaded once and then shown and hidden.
public sealed partial class QEL_GameView
{
    public static SceneObject? HomeScreenCanvas, MapScreenCanvas, MissionInfoCanvas, PauseButtonCanvas, PauseAlertCanvas, ShopScreenCanvas, AchievementAlertCanvas;
    public static SceneObject? NoMoreLivesCanvas, AskFriendsCanvas, CanMultiPlayerGameQuitCanvas, TutorialHandTapCanvas;
    public static Image? HeroFaceImg;

    [Awaited]
    private void InstantiateCanvasPrefabs()
    {
        CountDownCanvas = Panel.Load("CanvasPrefabs/CountDownCanvas");
        PauseButtonCanvas = Panel.Load("CanvasPrefabs/PauseButtonCanvas");
        PauseAlertCanvas = Panel.Load("CanvasPrefabs/PauseAlertCanvas");
        Panel.Load("TapToRun");
        NativeAdDataArray.Add("");
        Inst_Canvas = true;
    }

    [Awaited] public static void DestroyEnergyReducingCanvas() { }

    // The lesson on bringing things back: a light on what is meant, the rest of the screen in grey.
    public static Image? BringBackDemoBlue, GreyLayForDemo, ArrowPicForDemo;

    internal static void hideBringBackDemo()
    {
        if (BringBackDemoBlue is not { Live: true }) return;
        foreach (Image? picture in (Image?[])[BringBackDemoBlue, GreyLayForDemo, ArrowPicForDemo])
            if (picture is not null) picture.On = false;
    }
}

// Which part of the run's display belongs to which screen.
public sealed partial class QEL_Hero
{
    [Awaited]
    public void HandlingCanvasManager() => QEL_GameView.show(QEL_GameView.PauseButtonCanvas, QEL_GameView.InRun);
}
