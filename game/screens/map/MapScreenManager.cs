using System.Numerics;
using Engine;

namespace Game;

/// <summary>What lies over the map: the counters, the way home, and a hand for beginners and for keys.</summary>
public sealed partial class MapScreenManager : Component
{
    // Up on the right of a sign, in its own units: from there the hand covers neither the number nor much of the picture.
    private static readonly Vector3 edge = new(-0.0012f, 0, 0.0036f);

    // The level on which the hand lies that keys move. 0: he plays with a finger.
    private int chosen;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static MapAPI Map => QEL_GameView.pMapObj;

    public override void Created() => Object.Get<Widget>()!.Busy = static () => QEL_GameView.bMapButtonAnim;

    public override void Shown()
    {
        chosen = Taps.ByKeys && Map is not null ? levelToBeginWith() : 0;
        // While it shows the way to the next level, nothing here answers.
        foreach (string way in (ReadOnlySpan<string>)["BackBtn", "LifeIcon/Plus"]) Object.Widget(way).Active = !QEL_GameView.bMapButtonAnim;
    }

    private static int levelToBeginWith() => Math.Clamp(Map.getCurrentClickedBtnPosIdx(), 1, Map.getUnlockedLevel());

    public override void Hidden()
    {
        QEL_GameView.pMapObj?.destroyMapBtnObjs();
        QEL_GameView.show(QEL_GameView.HandTapCanvas, false);
    }

    public override void FrameStep()
    {
        if (!QEL_GameView.MapListens) return;
        if (Input.Touches.Count > 0) chosen = 0;
        else answerKeys();
    }

    public override void AfterStep()
    {
        int pointed = chosen > 0 ? chosen : Map.nBtnUnlockedCnt == 1 ? 1 : 0;
        SceneObject? sign = pointed > 0 && Cards.Rests(Object) ? seen(pointed) : null;
        QEL_GameView.show(QEL_GameView.HandTapCanvas, sign is not null);
        if (sign is null || Camera.Main is not { } eye) return;

        Vector3 at = eye.ToScreen(Vector3.Transform(edge, sign.ToWorld));
        QEL_GameView.HandTapParent.Anchor = new(at.X / Screen.Width, at.Y / Screen.Height);
        QEL_GameView.HandTapParent.Place = Vector2.Zero;
    }

    // ---- Keys, gamepad and wheel go from place to place

    private void answerKeys()
    {
        int on = bit(Key.Up) + bit(Key.Right) - bit(Key.Down) - bit(Key.Left) + Math.Sign(Input.Wheel.Notches);
        bool taps = Input.Pressed(Key.Enter) || Input.Pressed(Key.Space);
        if (on == 0 && !taps || MapLevelCamMove.bMapScreenStartAnim) return;

        // The first key only shows where he is.
        if (chosen == 0) (chosen, on, taps) = (levelInSight(), 0, taps && QEL_GameView.HandTapCanvas.Visible);
        if (taps)
        {
            if (seen(chosen) is not null) Map.choose(chosen, QEL_GameView.inst.buttonClickPoint);
        }
        else Hero.pQelCamControl.pMapCamMove!.TravelTo(chosen = Math.Clamp(chosen + on, 1, Map.nBtnUnlockedCnt));

        static int bit(Key key) => Input.Pressed(key) ? 1 : 0;
    }

    // Where a finger has dragged the map, not back where he was.
    private static int levelInSight()
    {
        int last = levelToBeginWith(), near = Hero.pQelCamControl.pMapCamMove!.Ahead;
        return Math.Abs(last - near) <= 1 ? last : Math.Clamp(near, 1, Map.nBtnUnlockedCnt);
    }

    // On a long way the same signs come again with other levels.
    private static SceneObject? seen(int level) => Map.SignOf(level) is { } sign && Map.levelOf(sign) == level ? sign : null;

    // ---- Its buttons

    public void mapBackButtonEvents(bool sound)
    {
        if (QEL_GameView.bMapButtonAnim) return;
        if (sound) Hero.playSound(SoundIdx.Sound_ButtonClick);
        Object.Active = false;
        QEL_GameView.homeScreenButtonEvents();
    }

    public void HS_AddLife()
    {
        if (QEL_GameView.bMapButtonAnim) return;
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        Hero.post_Analytics_Screen_Button_Datas("HomeScreen", "AddLife", true);
        QEL_GameView.NoMoLiveAlertScreen();
    }
}
