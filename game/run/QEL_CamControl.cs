using Engine;

namespace Game;

/// <summary>Decides who moves the main camera: the level map or the follow camera.</summary>
public sealed class QEL_CamControl : Component
{
    /// <summary>How much of the picture is left when the camera draws nearest to the robbery.</summary>
    private const float Nearest = 0.86f;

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
        // The window may change its shape at any time.
        if (Object.Get<Camera>() is { } lens) lens.FieldOfView = QEL_Hero.FieldOfView(Screen.Aspect) * (1 - (1 - Nearest) * QEL_GameView.pHero.Suspense);

        if (QEL_GameView.OnScreen != ScreenModes.Screen_MapScreen)
        {
            bSetPos = false;
            pCamFollow?._LateUpdate();
            return;
        }
        if (QEL_GameView.NoMoreLivesCanvas is { Active: true } || QEL_GameView.AskFriendsCanvas is { Active: true }) return;
        if (!bSetPos)
        {
            pMapCamMove!.setCameraStartPos();
            bSetPos = true;
        }
        pMapCamMove!.checkLateUpdate();
    }
}
