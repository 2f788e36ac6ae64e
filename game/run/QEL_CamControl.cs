using Engine;

namespace Game;

/// <summary>Decides what moves the main camera: the level map or the code that follows the hero.</summary>
public sealed class QEL_CamControl : Component
{
    /// <summary>The field of view when the camera has zoomed in on the robbery, as a part of the normal one.</summary>
    private const float RobberyViewFactor = 0.86f;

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
        if (Object.Get<Camera>() is { } lens) lens.FieldOfView = QEL_Hero.FieldOfView(Screen.AspectRatio) * (1 - (1 - RobberyViewFactor) * QEL_GameView.pHero.RobberyZoom);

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
