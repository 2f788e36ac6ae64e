using Engine;

namespace Game;

// Word display: the letters that the hero has to collect in some missions.
public sealed partial class GameView
{
#nullable disable annotations
    internal static SceneObject[] FlyingLetters = new SceneObject[5];
    private static Image wordEnergyBar, wordMissingEnergyBar;
    internal static Widget WordSlotGroup;
    private static Text wordEnergyPercentage, wordNameText, wordTimeText;
    internal static Image[] WordSlotImages = [];
    internal static Text[] WordLetterTexts = [];
#nullable restore annotations

    private static void FindWordWidgets(SceneObject panel)
    {
        for (int slot = 0; slot < 4; slot++) FlyingLetters[slot] = panel.GetWidget($"Char_{slot}");
        wordEnergyBar = panel.GetWidget<Image>("WF_LifeBarHero");
        wordMissingEnergyBar = panel.GetWidget<Image>("WF_LifeBarHeroRed");
        wordEnergyPercentage = panel.GetWidget<Text>("WF_HeroLifePercent");
        wordNameText = panel.GetWidget<Text>("WF_NickName");
        wordTimeText = panel.GetWidget<Text>("WF_TimeCount");

        WordSlotGroup = panel.GetWidget<Widget>("WordDocksGroup");
        WordSlotImages = [.. Enumerable.Range(1, 7).Select(i => panel.GetWidget<Image>($"WordDocksGroup/WordDock{i}"))];
        WordLetterTexts = [.. Enumerable.Range(1, 7).Select(i => panel.GetWidget<Text>($"WordDocksGroup/Word{i}"))];
        foreach (Text letter in WordLetterTexts) letter.Color = missingLetterColor;
    }

    private void UpdateWordDisplay()
    {
        MissionSecondsLeft = Hero.WordSecondsLeft;
        remainingTimeText.ShowIfChanged(wordTimeText, MissionSecondsLeft);
        UpdateHeroNameAndEnergy(wordNameText, wordEnergyPercentage, wordEnergyBar, wordMissingEnergyBar);
        for (int i = 0; i < Math.Min(Hero.Letters.Length, WordLetterTexts.Length); i++)
            WordLetterTexts[i].Color = Hero.Letters[i].IsFound ? foundLetterColor : missingLetterColor;
    }
}
