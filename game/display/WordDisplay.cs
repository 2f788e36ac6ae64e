using Engine;

namespace Game;

/// <summary>The display of missions in which the hero collects the letters of a word. Each collected letter flies to its place in the word.</summary>
public sealed class WordDisplay : GoalDisplay
{
    private static readonly Color foundLetterColor = new(1, 0.92f, 0.016f), missingLetterColor = new(0.5f, 0.5f, 0.5f);

    private HeroEnergyBar energyBar = null!;
    private Text timeText = null!;
    private Widget word = null!;
    private Image[] tiles = [];
    private Text[] letters = [];

    /// <summary>An object pool of letters that fly to their places.</summary>
    internal SceneObject[] FlyingLetters { get; private set; } = [];

    public override void OnCreated()
    {
        energyBar = new(Object, "WF");
        timeText = Object.GetWidget<Text>("WF_TimeCount");
        word = Object.GetWidget<Widget>("WordDocksGroup");
        tiles = [.. Enumerable.Range(1, 7).Select(i => word.Object.GetWidget<Image>($"WordDock{i}"))];
        letters = [.. Enumerable.Range(1, 7).Select(i => word.Object.GetWidget<Text>($"Word{i}"))];
        FlyingLetters = [.. Enumerable.Range(0, 4).Select(i => Object.GetWidget($"Char_{i}"))];
    }

    /// <summary>Returns the widget that shows a letter of the word.</summary>
    internal Text GetLetter(int index) => letters[index];

    internal override void PrepareForRun()
    {
        string text = Run.Mission.Word;
        for (int i = 0; i < letters.Length; i++)
        {
            tiles[i].IsEnabled = letters[i].IsEnabled = i < text.Length;
            if (i < text.Length) letters[i].Value = text[i].ToString();
        }
        (float scale, float x) = WordLetters.GetWordLayout(text);
        word.Object.LocalScale = new(scale);
        word.AnchoredPosition = new(x, 0);
        Update();
    }

    protected override void OnOpened() => Update();

    protected override void Update()
    {
        energyBar.Update(Run);
        ShowSecondsLeft(timeText, Run.WordMission.SecondsLeft);
        IReadOnlyList<WordLetter> word = Run.WordMission.Letters;
        for (int i = 0; i < Math.Min(word.Count, letters.Length); i++)
            letters[i].Color = word[i].IsFound ? foundLetterColor : missingLetterColor;
    }
}
