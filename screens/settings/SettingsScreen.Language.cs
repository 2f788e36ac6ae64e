using Engine;

namespace Game;

// Languages: the list in which the player selects one. The game changes to it when the player presses OK.
public sealed partial class SettingsScreen
{
    private static readonly Color selectedLanguageColor = new(1, 0.92f, 0.016f);

    private SceneObject languageDialog = null!, loadingNotice = null!;
    private Toggle[] languageToggles = []; // in the order of the languages
    private Action languageLoadedHandler = null!;
    private int previousLanguageIndex; // the selected language when the player opened the list

    private void FindLanguageWidgets()
    {
        languageDialog = Object.GetWidget("LanguageTab");
        loadingNotice = languageDialog.GetWidget("LoadingBG");
        languageToggles = [.. languageDialog.GetWidget("BG/LayoutGroup").FindAllInChildren<Toggle>(includeHidden: true)];
        foreach ((int languageIndex, Toggle toggle) in languageToggles.Index()) toggle.OnTap = () => HighlightLanguage(languageIndex);
        languageLoadedHandler = OnLanguageLoaded;
    }

    private void HighlightSelectedLanguage() => HighlightLanguage(Run.Language.Index);

    private void HighlightLanguage(int languageIndex)
    {
        foreach ((int toggleIndex, Toggle toggle) in languageToggles.Index())
        {
            toggle.IsOn = toggleIndex == languageIndex;
            toggle.Object.GetWidget<Text>("Label").Color = toggle.IsOn ? selectedLanguageColor : Color.White;
        }
    }

    public void OpenLanguages()
    {
        previousLanguageIndex = Run.Language.Index;
        ShowLanguageList();
    }

    private void ShowLanguageList()
    {
        HighlightSelectedLanguage();
        languageDialog.IsActive = true;
    }

    public void ConfirmLanguage()
    {
        if (loadingNotice.IsActive) return;
        int chosenIndex = Array.FindIndex(languageToggles, static toggle => toggle.IsOn);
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
        Screens.ShopItems.CreateItems(Hero.Characters.CurrentProfile);
        Profile.OwnedUpgrades.ApplyEffects(Hero.Characters.CurrentProfile); // the new descriptions contain the effects for the current character
        Hero.Characters.LoadNames();
        Screens.HomeScreen.OnLanguageChanged();
        yield return Wait.Seconds(1.5);
        onLoaded();
    }

    /// <summary>Handles the back key: closes the list of languages. If a language is being loaded, the game still changes to it.</summary>
    public void CloseLanguages() => languageDialog.IsActive = false;

    private void OnLanguageLoaded() => languageDialog.IsActive = loadingNotice.IsActive = false;
}
