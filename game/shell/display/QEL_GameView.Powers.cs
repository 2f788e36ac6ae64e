using Engine;

namespace Game;

// Shows the hero's active power-ups, and for how many seconds they still last.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static Image SplPowerIcon1, SplPowerIcon2, SplPowerIcon3;
    public static Text SplPowerTimeText1, SplPowerTimeText2, SplPowerTimeText3;
    public static Widget SplPowerIcon1Rect, SplPowerIcon2Rect, SplPowerIcon3Rect;

    public static List<QEL_DisplayProperties> pQelDispProp = [];
    public static float fUpdateInvisiblePowerValueOnHitonly = 10, fUpdateMagnetPowerOnHitonly = 10, fUpdateCoinTwo_XOnHitonly = 10;
    public static float fUpdateCoinThree_XOnHitonly = 10;
#nullable restore annotations

    private static void findPowerWidgets(SceneObject panel)
    {
        (SplPowerIcon1, SplPowerTimeText1) = slot("One");
        (SplPowerIcon2, SplPowerTimeText2) = slot("Two");
        (SplPowerIcon3, SplPowerTimeText3) = slot("Three");
        SplPowerIcon1Rect = SplPowerIcon1;
        SplPowerIcon2Rect = SplPowerIcon2;
        SplPowerIcon3Rect = SplPowerIcon3;

        (Image, Text) slot(string which)
        {
            SceneObject icon = panel.GetWidget($"ParentObj/{which}SplPowerIcon");
            return (icon.Get<Image>()!, icon.FindInChildren<Text>(hidden: true)!);
        }
    }

    private void updatePowerDisplay()
    {
        if (!pHero.bSplPowersActivated) return;

        if (pQelDispProp.Count > 0) powerSecondsText1.Show(SplPowerTimeText1, left(pQelDispProp[0]));
        if (pQelDispProp.Count > 1) powerSecondsText2.Show(SplPowerTimeText2, left(pQelDispProp[1]));
        if (pQelDispProp.Count > 2) powerSecondsText3.Show(SplPowerTimeText3, left(pQelDispProp[2]));

        static int left(QEL_DisplayProperties power) => (int)(power.fTotTime - (QEL_Hero.Now - power.fStrtTime));
    }
}
