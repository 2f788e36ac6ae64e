using System.Globalization;
using Engine;
using Game;
using static Engine.Key;

namespace Tests.Screens;

/// <summary>Tests the settings, with the dialogs for the language and the nickname.</summary>
public sealed class SettingsTests : ScreenGame
{
    [Theory]
    [InlineData("Music")]
    [InlineData("Sound")]
    [InlineData("Notification")]
    public void Switch_in_the_settings_shows_its_new_state_and_keeps_it_after_a_restart(string pressedSetting)
    {
        OpenHomeScreen();
        TapAndWait("SettingsBtn");
        string[] settings = ["Music", "Sound", "Notification"];
        Image FindToggle(string row) => TopmostDialog!.GetWidget<Image>($"BG/LayoutGroup/{row}/Toggle");
        Picture?[] picturesBefore = [.. settings.Select(row => FindToggle(row).Picture)];
        TapWidget(FindToggle(pressedSetting).Object);
        StepFrames();
        Assert.Equal([pressedSetting], settings.Where((row, i) => FindToggle(row).Picture != picturesBefore[i]));
        AssertOnlyPressedSettingIsOff();
        Start.ResetGame();
        OpenHomeScreen();
        AssertOnlyPressedSettingIsOff();

        void AssertOnlyPressedSettingIsOff() =>
            Assert.Equal((pressedSetting == "Music", pressedSetting == "Sound", pressedSetting == "Notification"),
                (!Profile.Settings.IsMusicOn, !Profile.Settings.IsSoundOn, !Profile.Settings.AreRemindersOn));
    }

    [Fact]
    public void New_language_is_applied_and_kept_even_if_the_player_leaves_at_once()
    {
        OpenHomeScreen();
        TapAndWait("SettingsBtn");
        TapAndWait("Languages");
        Toggle[] languages = [.. Screens.SettingsScreen.Object.GetWidget("LanguageTab").FindAllInChildren<Toggle>()];
        Assert.Equal(Device.Languages.Count(), languages.Length);
        foreach (Toggle language in languages)
        {
            TapWidget(language.Object);
            Assert.True(language.IsOn, $"a tap doesn't reach language {language.Object.Name}");
        }
        TapAndWait("4");
        TapWidget("OkButton");
        Assert.Equal("4", SaveData.Get(Constants.LanguageIndexKey, ""));
        PressKey(Back);
        StepSeconds(0.3);
        PressKey(Back);
        StepSeconds(3);
        AssertHomeScreenIsOpen();
        Assert.Equal("MISSIONEN", Screens.HomeScreen.Object.GetWidget<Text>("Missions/Label").Value.ToUpper(CultureInfo.InvariantCulture));
        TapAndWait("SettingsBtn");
        SceneObject languageDialog = Screens.SettingsScreen.Object.GetWidget("LanguageTab");
        Assert.False(languageDialog.IsActive || languageDialog.GetWidget("LoadingBG").IsActive);
    }

    [Fact]
    public void Offers_beside_the_settings_are_translated_when_the_language_changes()
    {
        Screen.FitToWindow(16 / 9f);
        OpenHomeScreen();
        StartOffers(hours: 30);
        StepSeconds(1);
        SceneObject timeLeft = HomeScreen.Object.GetWidget("OffersNow/TimeVal");
        Assert.Equal((true, "2 days"), (timeLeft.IsVisible, timeLeft.Get<Text>()!.Value));
        TapAndWait("SettingsBtn");
        TapAndWait("Languages");
        TapAndWait("4");
        TapWidget("OkButton");
        StepSeconds(3);
        Assert.Equal((true, "2 Tagen"), (timeLeft.IsVisible, timeLeft.Get<Text>()!.Value));
    }

    [Theory]
    [InlineData("Anna", false)]
    [InlineData("Annab", true)]
    public void Back_key_closes_the_nickname_dialog_only_if_the_name_is_unchanged(string typedName, bool staysOpen)
    {
        OpenHomeScreen();
        Profile.NickName.SaveChosenName("Anna");
        Screens.NickNameDialog.Show();
        StepSeconds(0.5);
        Screens.NickNameDialog.Object.GetWidget<InputField>("MasterObj/InputField").Value = typedName;
        PressKey(Back);
        StepFrames();
        Assert.Equal(staysOpen, Screens.NickNameDialog.IsVisible);
    }

    [Fact]
    public void Nickname_is_kept_when_its_field_is_emptied()
    {
        OpenHomeScreen();
        Profile.NickName.SaveChosenName("Anna");
        TapAndWait("SettingsBtn");
        TapAndWait("EditName");
        var inputField = Screens.NickNameDialog.Object.GetWidget<InputField>("MasterObj/InputField");
        inputField.Value = "";
        PressKey(Back);
        StepSeconds(0.3);
        Assert.Equal(("Anna", false), (Profile.NickName.ChosenName, Screens.NickNameDialog.IsVisible));

        TapAndWait("EditName");
        inputField.Value = "";
        inputField.BeginInput();
        foreach (char character in "<~") Input.TypeCharacter(character); // not allowed in names
        StepFrames();
        TapAndWait("Button");
        Assert.Equal("Anna", Profile.NickName.ChosenName);

        TapAndWait("EditName");
        inputField.Value = "B o";
        TapAndWait("Button");
        Assert.Equal(("Bo", "Bo"), (Profile.NickName.ChosenName, NickName.StoredName));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Typed_nickname_replaces_the_random_one(bool tapsField)
    {
        OpenHomeScreen();
        TapAndWait("SettingsBtn");
        TapAndWait("EditName");
        Assert.Equal(Profile.NickName.DefaultName, Screens.NickNameDialog.Object.GetWidget<InputField>("MasterObj/InputField").Value);
        if (tapsField) TapAndWait("InputField");
        else
        {
            Input.PressKey(Key.Down); // on the number pad
            Input.TypeCharacter('2');
            StepFrames();
        }
        foreach (char letter in "Anna")
        {
            Input.TypeCharacter(letter);
            StepFrames();
        }
        PressKey(Key.Enter);
        Assert.Equal("Anna", Profile.NickName.ChosenName);
    }
}
