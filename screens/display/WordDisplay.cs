using Engine;

namespace Game;

/// <summary>The display of missions in which the hero collects the letters of a word. Each collected letter flies to its place in the word.</summary>
public sealed class WordDisplay : GoalDisplay
{
    private static readonly Color foundLetterColor = new(1, 0.92f, 0.016f), missingLetterColor = new(0.5f, 0.5f, 0.5f);

    private EnergyBar heroEnergyBar = null!;
    private Text timeLeftText = null!;
    private Widget wordContainer = null!;
    private Image[] letterTiles = [];
    private Text[] letterTexts = [];

    /// <summary>An object pool of letters that fly to their places.</summary>
    internal SceneObject[] FlyingLetters { get; private set; } = [];

    public override void OnCreated()
    {
        heroEnergyBar = new(Object, "WF_NickName", "WF_HeroLifePercent", "WF_LifeBarHero");
        timeLeftText = Object.GetWidget<Text>("WF_TimeCount");
        wordContainer = Object.GetWidget<Widget>("WordDocksGroup");
        letterTiles = [.. Enumerable.Range(1, 7).Select(i => wordContainer.Object.GetWidget<Image>($"WordDock{i}"))];
        letterTexts = [.. Enumerable.Range(1, 7).Select(i => wordContainer.Object.GetWidget<Text>($"Word{i}"))];
        FlyingLetters = [.. Enumerable.Range(0, 4).Select(i => Object.GetWidget($"Char_{i}"))];
    }

    /// <summary>Returns the widget that shows a letter of the word.</summary>
    internal Text GetLetterText(int letterIndex) => letterTexts[letterIndex];

    internal override void PrepareForRun()
    {
        string text = Run.Mission.Word;
        for (int i = 0; i < letterTexts.Length; i++)
        {
            letterTiles[i].IsEnabled = letterTexts[i].IsEnabled = i < text.Length;
            if (i < text.Length) letterTexts[i].Value = text[i].ToString();
        }
        (float scale, float x) = GetScaleAndPositionOfWord(text);
        wordContainer.Object.LocalScale = new(scale);
        wordContainer.AnchoredPosition = new(x, 0);
        Update();
    }

    /// <summary>Returns the scale and the x position of the row of letters. Short words are larger.</summary>
    private static (float Scale, float X) GetScaleAndPositionOfWord(string word) => word.Length switch
    {
        <= 3 => (1.3f, 39),
        4 => (1.3f, 27),
        5 => (1.15f, 17),
        6 => (1, 11),
        _ => (1, 1),
    };

    protected override void OnOpened() => Update();

    protected override void Update()
    {
        heroEnergyBar.ShowHero(Run);
        ShowSecondsLeft(timeLeftText, Run.WordMission.SecondsLeft);
        IReadOnlyList<WordLetter> word = Run.WordMission.Letters;
        for (int i = 0; i < Math.Min(word.Count, letterTexts.Length); i++)
            letterTexts[i].Color = word[i].IsFound ? foundLetterColor : missingLetterColor;
    }
}
