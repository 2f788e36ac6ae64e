using Engine;

namespace Game;

// Word display: the letters that the hero has to collect in some missions.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject[] WordFindingPickupText = new SceneObject[5];
    public static Image WF_LifeBarHero, WF_LifeBarHeroRed;
    public static Widget WordDocksParentRect;
    public static Text WF_HeroLifePercent, WF_NickName, WF_TimeCount;
    public static Image[] WordDocks = [];
    public static Text[] YellowTextAry = [];
#nullable restore annotations

    private static void FindWordWidgets(SceneObject panel)
    {
        for (int slot = 0; slot < 4; slot++) WordFindingPickupText[slot] = panel.GetWidget($"Char_{slot}");
        WF_LifeBarHero = panel.GetWidget<Image>("WF_LifeBarHero");
        WF_LifeBarHeroRed = panel.GetWidget<Image>("WF_LifeBarHeroRed");
        WF_HeroLifePercent = panel.GetWidget<Text>("WF_HeroLifePercent");
        WF_NickName = panel.GetWidget<Text>("WF_NickName");
        WF_TimeCount = panel.GetWidget<Text>("WF_TimeCount");

        WordDocksParentRect = panel.GetWidget<Widget>("WordDocksGroup");
        WordDocks = [.. Enumerable.Range(1, 7).Select(i => panel.GetWidget<Image>($"WordDocksGroup/WordDock{i}"))];
        YellowTextAry = [.. Enumerable.Range(1, 7).Select(i => panel.GetWidget<Text>($"WordDocksGroup/Word{i}"))];
        foreach (Text letter in YellowTextAry) letter.Color = MissingLetterColor;
    }

    private void UpdateWordDisplay()
    {
        nTimeValueForTimeBasedMsn = pHero.nTimeLeft_in_WordFindingMode;
        remainingTimeText.ShowIfChanged(WF_TimeCount, nTimeValueForTimeBasedMsn);
        UpdateHeroNameAndEnergy(WF_NickName, WF_HeroLifePercent, WF_LifeBarHero, WF_LifeBarHeroRed);
        for (int i = 0; i < Math.Min(pHero.pCharArray.Length, YellowTextAry.Length); i++)
            YellowTextAry[i].Color = pHero.pCharArray[i].isEnable ? FoundLetterColor : MissingLetterColor;
    }
}
