using Engine;

namespace Game;

// Power-ups: shows the active ones and their remaining seconds.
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

    private static void FindPowerWidgets(SceneObject panel)
    {
        (SplPowerIcon1, SplPowerTimeText1) = FindPowerSlot("One");
        (SplPowerIcon2, SplPowerTimeText2) = FindPowerSlot("Two");
        (SplPowerIcon3, SplPowerTimeText3) = FindPowerSlot("Three");
        SplPowerIcon1Rect = SplPowerIcon1;
        SplPowerIcon2Rect = SplPowerIcon2;
        SplPowerIcon3Rect = SplPowerIcon3;

        (Image, Text) FindPowerSlot(string slotName)
        {
            string iconPath = $"ParentObj/{slotName}SplPowerIcon";
            return (panel.GetWidget<Image>(iconPath), panel.GetWidget<Text>(iconPath + "/Seconds"));
        }
    }

    private void UpdatePowerDisplay()
    {
        if (!pHero.bSplPowersActivated) return;

        if (pQelDispProp.Count > 0) powerSecondsText1.ShowIfChanged(SplPowerTimeText1, GetSecondsLeft(pQelDispProp[0]));
        if (pQelDispProp.Count > 1) powerSecondsText2.ShowIfChanged(SplPowerTimeText2, GetSecondsLeft(pQelDispProp[1]));
        if (pQelDispProp.Count > 2) powerSecondsText3.ShowIfChanged(SplPowerTimeText3, GetSecondsLeft(pQelDispProp[2]));

        static int GetSecondsLeft(QEL_DisplayProperties power) => (int)(power.fTotTime - (QEL_Hero.GameTime - power.fStrtTime));
    }
}
