using System.Globalization;
using Engine;

namespace Game;

// Languages: the list in which the player selects one. The game changes to it when the player presses OK.
public sealed partial class SettingsScreenManager
{
    private static readonly Color yellow = new(1, 0.92f, 0.016f);

    public static SceneObject LanguageTab = null!, loadingBG = null!;

    public Toggle[] langToggles = [];
    public Action loadingCompleted = null!;

    private void FindLanguageWidgets()
    {
        LanguageTab = Object.GetWidget("LanguageTab");
        loadingBG = LanguageTab.GetWidget("LoadingBG");
        langToggles = [.. LanguageTab.GetWidget("BG/LayoutGroup").FindAllInChildren<Toggle>(includeHidden: true)];
        loadingCompleted = OnLanguageLoadSuccess;
    }

    private void HighlightSelectedLanguage() => HighlightLanguage(QEL_GameView.selectedLanguage);

    private void HighlightLanguage(int languageIndex)
    {
        foreach (Toggle toggle in langToggles)
        {
            toggle.IsOn = GetLanguageIndex(toggle.Object) == languageIndex;
            toggle.Object.GetWidget<Text>("Label").Color = toggle.IsOn ? yellow : Color.White;
        }
    }

    private static int? GetLanguageIndex(SceneObject toggle) =>
        int.TryParse(toggle.Name, CultureInfo.InvariantCulture, out int languageIndex) ? languageIndex : null;

    public void HS_Language()
    {
        Hero.PlayClickSound();
        QEL_GameView.previousLanguageIdx = QEL_GameView.selectedLanguage;
        OnLanguageTabOpen();
    }

    public void OnLanguageTabOpen()
    {
        HighlightSelectedLanguage();
        LanguageTab.IsActive = true;
    }

    public void OnLanguageSelected()
    {
        if (TapDispatcher.LastTouchedButton is not { } pressedButton || GetLanguageIndex(pressedButton) is not { } languageIndex) return;
        Hero.PlayClickSound();
        HighlightLanguage(languageIndex);
    }

    public void OnLanguageOkay()
    {
        if (loadingBG.IsActive) return;
        Hero.PlayClickSound();
        Toggle? selectedToggle = langToggles.LastOrDefault(static toggle => toggle.IsOn);
        int chosenIndex = selectedToggle is null ? QEL_GameView.selectedLanguage : GetLanguageIndex(selectedToggle.Object)!.Value;
        QEL_GameView.selectedLanguage = chosenIndex;
        StoredPreferences._Set(QEL_Constants.playerPref_Language_Idx, chosenIndex.ToString(CultureInfo.InvariantCulture));
        StoredPreferences._SaveAll();
        if (chosenIndex == QEL_GameView.previousLanguageIdx)
        {
            LanguageTab.IsActive = false;
            return;
        }
        loadingBG.IsActive = true;
        // The coroutine runs outside this panel. Otherwise it would be cancelled if the player closed the settings.
        Coroutiner.StartCoroutine(LoadLangugaeDatas(loadingCompleted));
    }

    /// <summary>Loads all texts of the selected language, including the names of characters and shop items.</summary>
    public static IEnumerator<Wait> LoadLangugaeDatas(Action IsLoaded)
    {
        yield return Wait.NextFrame;
        Hero.MultiLanguageDataSel();
        Hero.PurchaseItemsDataSelectionFromFile();
        QEL_GameView.SetCharacterNames();
        yield return Wait.Seconds(1.5);
        IsLoaded();
    }

    /// <summary>Handles the back key: closes the list of languages. If a language is being loaded, the game still changes to it.</summary>
    public void CloseLanguages() => LanguageTab.IsActive = false;

    public void OnLanguageLoadSuccess() => LanguageTab.IsActive = loadingBG.IsActive = false;
}
