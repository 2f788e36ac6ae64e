using Engine;

namespace Game;

/// <summary>Moves the main camera, both on the level map and in the town.</summary>
public sealed class QEL_CamControl : Component
{
    /// <summary>Reduces the field of view during the robbery, so that the camera zooms in.</summary>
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
        // Set the field of view in each frame, because the player can resize the window at any time.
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
