using Engine;

namespace Game;

/// <summary>Passes the main camera either to the code of the level map or to the code that follows the hero.</summary>
public sealed class QEL_CamControl : Component
{
    /// <summary>The factor by which the field of view becomes smaller during the robbery, so that the camera zooms in.</summary>
    private const float RobberyFieldOfViewFactor = 0.86f;

    public CamFollow? pCamFollow;
    public MapLevelCamMove? pMapCamMove;
    public bool bSetPos;

    public void _Start()
    {
        pCamFollow = new(Object);
        pCamFollow.initCamFollow();
        pMapCamMove = new();
        bSetPos = false;
    }

    public override void AfterStep()
    {
        // Set in each frame, because the shape of the window can change at any time.
        if (Object.Get<Camera>() is { } cameraComponent)
        {
            float zoomFactor = 1 - (1 - RobberyFieldOfViewFactor) * QEL_GameView.pHero.RobberyZoomProgress;
            cameraComponent.FieldOfView = QEL_Hero.GetFieldOfViewDegrees(Screen.AspectRatio) * zoomFactor;
        }

        if (QEL_GameView.CurrentScreen != ScreenModes.Screen_MapScreen)
        {
            bSetPos = false;
            pCamFollow?._LateUpdate();
            return;
        }
        if (QEL_GameView.NoMoreLivesCanvas is { IsActive: true } || QEL_GameView.AskFriendsCanvas is { IsActive: true }) return;
        if (!bSetPos)
        {
            pMapCamMove!.setCameraStartPos();
            bSetPos = true;
        }
        pMapCamMove!.checkLateUpdate();
    }
}
