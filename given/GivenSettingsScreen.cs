/*
 * Offers the widgets, language list and buttons of the settings panel under a second set of names.
 * Instance members work on the given screen; static ones have no receiver, so they find the panel
 * through Current or Screens, or call a static method of SettingsScreen. Button members pass the
 * action to ButtonHandler instead of running it themselves. Confirming a language is the one
 * action with a step of its own, because it first makes sure that a choice exists.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenSettingsScreen
{
    /// <summary>
    /// Used for widget lookups. Unlike gameViewObj, it goes through CurrentOrUnused rather than
    /// giving null when there is no current game.
    /// </summary>
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(SettingsScreen screen)
    {
        internal static ref int previousLanguageIdx => ref Private.previousLanguageIndex(Current);

        // Paths are relative to the panel's Object and are looked up again on each read. A widget
        // renamed or moved in the scene must be changed here too, since the compiler can't check
        // the strings.
        public static ClipPlayer SettingAnim => Screens.SettingsScreen.Object.GetWidget<ClipPlayer>("MasterObj");
        public ClipPlayer currAnim => SettingsScreen.SettingAnim;
        // Gives null when there is no current game. The ! only silences the compiler, so callers
        // must test the result themselves.
        public static Screens gameViewObj => PelloranGame.Current?.Screens!;
        public static Text musicTxt => Screens.SettingsScreen.Object.GetWidget<Text>("MasterObj/BG/LayoutGroup/Music/Text");
        public static Text soundTxt => Screens.SettingsScreen.Object.GetWidget<Text>("MasterObj/BG/LayoutGroup/Sound/Text");
        public static Text notificationTxt => Screens.SettingsScreen.Object.GetWidget<Text>("MasterObj/BG/LayoutGroup/Notification/Text");
        public static Text editnameText => Screens.SettingsScreen.Object.GetWidget<Text>("MasterObj/BG/LayoutGroup/EditName/Text");
        public static Text connectTxt => Screens.SettingsScreen.Object.GetWidget<Text>("MasterObj/BG/LayoutGroup/FB/Text");
        public static Text languagesTxt => Screens.SettingsScreen.Object.GetWidget<Text>("MasterObj/BG/LayoutGroup/Languages/Text");
        public static Text settingsTxt => Screens.SettingsScreen.Object.GetWidget<Text>("MasterObj/BG/Settings");
        public static Text languageTxt => Screens.SettingsScreen.Object.GetWidget<Text>("LanguageTab/BG/Heading");
        public static Text okTxt => Screens.SettingsScreen.Object.GetWidget<Text>("LanguageTab/OkButton/Label");

        // ---- screens/settings/SettingsScreen.Language.cs

        public static ref SceneObject LanguageTab => ref Private.languageDialog(Current);
        // Refers to the notice of the panel that Current finds, whereas OnLanguageOkay reads the
        // notice of its own receiver.
        public static ref SceneObject loadingBG => ref Private.loadingNotice(Current);
        public ref Toggle[] langToggles => ref Private.languageToggles(screen);
        public ref Action loadingCompleted => ref Private.languageLoadedHandler(screen);
        public void HS_Language() => ButtonHandler.Call(screen.OpenLanguages);
        public void OnLanguageTabOpen() => Private.ShowLanguageList(screen);
        public void OnLanguageSelected() => TouchedRows.HandleTap(screen);
        public void OnLanguageOkay()
        {
            // An empty toggle array also counts as no choice, because Array.Exists then returns
            // false. This has to come before ConfirmLanguage, so that a toggle can be set by the
            // time the choice is confirmed.
            if (!Array.Exists(screen.langToggles, static toggle => toggle.IsOn)) screen.OnLanguageTabOpen(); // chooses the current language
            // The flag is computed before the handler runs: it is false while the loading notice
            // is showing and true otherwise.
            ButtonHandler.Call(screen.ConfirmLanguage, !Private.loadingNotice(screen).IsActive);
        }
        // Only hands on the enumerator. The caller has to step it for the loading to advance.
        public static IEnumerator<Wait> LoadLangugaeDatas(Action IsLoaded) => SettingsScreen.LoadLanguage(IsLoaded);
        // Calls the panel's own completion step directly, without going through the delegate in
        // loadingCompleted.
        public void OnLanguageLoadSuccess() => Private.OnLanguageLoaded(screen);

        // ---- screens/settings/SettingsScreen.cs

        public static ref Image musicImg => ref Private.musicSwitch(Current);
        public static ref Image soundImg => ref Private.soundSwitch(Current);
        public static ref Image notificationImg => ref Private.remindersSwitch(Current);
        public static ref SceneObject heartImgOBJ => ref Private.friendsHeartIcon(Current);
        // Assigning a picture here replaces the one held by this screen, because the property
        // returns a ref and not a copy.
        public ref Picture? ToggleOnIMG => ref screen.SwitchOnPicture;
        public ref Picture? ToggleOffIMG => ref screen.SwitchOffPicture;
        public ref Text playerName => ref Private.playerNameText(screen);

        public void HS_MusicBtn() => ButtonHandler.Call(screen.ToggleMusic);
        public void HS_SoundBtn() => ButtonHandler.Call(screen.ToggleSound);
        public void HS_NotificationBtn() => ButtonHandler.Call(screen.ToggleReminders);
        // Static, as OpenFriendsList needs no panel instance.
        public static void HS_FB() => ButtonHandler.Call(SettingsScreen.OpenFriendsList);
        public void HS_EditNickName() => ButtonHandler.Call(screen.OpenNameDialog);
        public void HS_CloseSettings(bool sound) => ButtonHandler.CallToClose(screen.Close, sound);
        // Hides the panel directly, so no ButtonHandler is involved as it is in HS_CloseSettings.
        public void closeAlertAfterTime() => screen.Hide();
    }

    /// <summary>
    /// Evaluated on each use, so static members follow a change of panel.
    /// </summary>
    private static SettingsScreen Current => UnusedComponents.PanelOrUnused<SettingsScreen>();

    /// <summary>
    /// Field accessors return refs, and Method accessors run the panel's method. Names, owner types
    /// and return types must match SettingsScreen exactly, because the runtime binds them at the
    /// first call and does not search base classes.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject friendsHeartIcon(SettingsScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject languageDialog(SettingsScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Action languageLoadedHandler(SettingsScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Toggle[] languageToggles(SettingsScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject loadingNotice(SettingsScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Image musicSwitch(SettingsScreen owner);
        [UnsafeAccessor(Method)] public static extern void OnLanguageLoaded(SettingsScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text playerNameText(SettingsScreen owner);
        [UnsafeAccessor(Field)] public static extern ref int previousLanguageIndex(SettingsScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Image remindersSwitch(SettingsScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowLanguageList(SettingsScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Image soundSwitch(SettingsScreen owner);
    }
}
