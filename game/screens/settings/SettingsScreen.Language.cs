using System.Globalization;
using Engine;

namespace Game;

// Languages: the list in which the player selects one. The game changes to it when the player presses OK.
public sealed partial class SettingsScreen
{
    private static readonly Color selectedLanguageColor = new(1, 0.92f, 0.016f);

    private SceneObject languageDialog = null!, loadingNotice = null!;
    private Toggle[] languageToggles = [];
    private Action languageLoadedHandler = null!;
    private int previousLanguageIndex; // the selected language when the player opened the list

    private void FindLanguageWidgets()
    {
        languageDialog = Object.GetWidget("LanguageTab");
        loadingNotice = languageDialog.GetWidget("LoadingBG");
        languageToggles = [.. languageDialog.GetWidget("BG/LayoutGroup").FindAllInChildren<Toggle>(includeHidden: true)];
        languageLoadedHandler = OnLanguageLoaded;
    }

    private void HighlightSelectedLanguage() => HighlightLanguage(Run.Language.Index);

    private void HighlightLanguage(int languageIndex)
    {
        foreach (Toggle toggle in languageToggles)
        {
            toggle.IsOn = GetLanguageIndex(toggle.Object) == languageIndex;
            toggle.Object.GetWidget<Text>("Label").Color = toggle.IsOn ? selectedLanguageColor : Color.White;
        }
    }

    private static int? GetLanguageIndex(SceneObject toggle) =>
        int.TryParse(toggle.Name, CultureInfo.InvariantCulture, out int languageIndex) ? languageIndex : null;

    public void OpenLanguages()
    {
        Sounds.PlayClick();
        previousLanguageIndex = Run.Language.Index;
        ShowLanguageList();
    }

    private void ShowLanguageList()
    {
        HighlightSelectedLanguage();
        languageDialog.IsActive = true;
    }

    public void SelectTappedLanguage()
    {
        if (TapDispatcher.LastTouchedButton is not { } pressedButton || GetLanguageIndex(pressedButton) is not { } languageIndex) return;
        Sounds.PlayClick();
        HighlightLanguage(languageIndex);
    }

    public void ConfirmLanguage()
    {
        if (loadingNotice.IsActive) return;
        Sounds.PlayClick();
        Toggle? selectedToggle = languageToggles.LastOrDefault(static toggle => toggle.IsOn);
        int chosenIndex = selectedToggle is null ? Run.Language.Index : GetLanguageIndex(selectedToggle.Object)!.Value;
        Run.Language.SaveSelection(chosenIndex);
        if (chosenIndex == previousLanguageIndex)
        {
            languageDialog.IsActive = false;
            return;
        }
        loadingNotice.IsActive = true;
        // The coroutine runs outside this panel. Otherwise it would be cancelled if the player closed the settings.
        CoroutineRunner.StartCoroutine(LoadLanguage(languageLoadedHandler));
    }

    /// <summary>Loads all texts of the selected language, including the names of characters and shop items.</summary>
    internal static IEnumerator<Wait> LoadLanguage(Action onLoaded)
    {
        yield return Wait.NextFrame;
        Run.Language.Load();
        Profile.ShopItems.CreateItems(Hero.Characters.CurrentProfile);
        Hero.Characters.LoadNames();
        Screens.HomeScreen.OnLanguageChanged();
        yield return Wait.Seconds(1.5);
        onLoaded();
    }

    /// <summary>Handles the back key: closes the list of languages. If a language is being loaded, the game still changes to it.</summary>
    public void CloseLanguages() => languageDialog.IsActive = false;

    private void OnLanguageLoaded() => languageDialog.IsActive = loadingNotice.IsActive = false;
}
