using System.Numerics;
using System.Text.Json.Nodes;
using Engine;
using Game;

namespace Tests;

/// <summary>
/// Base class of tests of the screens. It loads all panels and the player's data, but leaves out the houses of the town,
/// which halves the loading time.
/// </summary>
public abstract class ScreenGame : TestGame
{
    protected static PelloranGame Game => PelloranGame.Current;
    private protected static Game.Run Run => PelloranGame.Current.Run;
    private protected static Game.Hero Hero => PelloranGame.Current.Hero;
    private protected static Game.Town Town => PelloranGame.Current.Town;
    private protected static Game.Levels Levels => PelloranGame.Current.Levels;
    private protected static Game.Profile Profile => PelloranGame.Current.Profile;
    private protected static Game.Online Online => PelloranGame.Current.Online;
    private protected static Sounds Sounds => PelloranGame.Current.Sounds;

    /// <summary>The energy of the hero and the robber, from 0 to 1.</summary>
    protected static float HeroEnergy { get => Run.Energy.Level; set => Run.Energy.SetStartLevel(value); }
    protected static float RobberEnergy { get => Run.Robber.EnergyLevel; set => Run.Robber.Pace.SetStartEnergy(value); }

    /// <summary>Lets the hero neither fall nor tire in the next frame.</summary>
    protected static void ProtectHero()
    {
        if (Run.ActivePowerUps.ShieldEndTime < Run.Time + 1) Run.ActivePowerUps.Start(PowerUpKind.Shield);
        HeroEnergy = 1;
    }

    /// <summary>Opens the home screen and waits until it is ready.</summary>
    protected static void OpenHomeScreen()
    {
        StartWithoutIntroFlight();
        StepSeconds(1.5);
    }

    /// <summary>Starts the game without the flight to the home square. The home screen has just opened.</summary>
    protected static void StartWithoutIntroFlight()
    {
        OpenScene(Scene.LoadWithoutModels("Game"));
        StepFrames();
        Town.CameraControl.FollowCamera!.IntroCameraTarget!.Get<GameIntro>()!.Path.Speed = 1e5f; // skips the flight
        while (!GameIntro.IsOver) StepFrames();
    }

    /// <summary>Closes the window, and waits until the game has ended. Afterwards, only the saved files are left.</summary>
    protected static void CloseGame()
    {
        App.Quit();
        StepFrames();
        Assert.True(App.ShouldExit);
        Start.ResetGame();
    }

    /// <summary>The component that handles the buttons of the home screen.</summary>
    protected static HomeScreen HomeScreen => Screens.HomeScreen;

    /// <summary>Unlocks the levels up to this one. The map will open there.</summary>
    protected static void UnlockLevel(int level) => Profile.MapProgress.UnlockLevelAfter(level - 1);

    /// <summary>Unlocks chases, races and daily challenges. The dialogs that announce them count as seen.</summary>
    protected static void UnlockAllKindsOfRuns()
    {
        UnlockLevel(UnlockedFeatures.ChallengesUnlockLevel);
        UnlockedFeatures features = Profile.UnlockedFeatures;
        features.UnlockFeatureOnHomeScreen(Run.Kind); // the chase
        features.Chase.MarkAsUsed();
        foreach (UnlockableFeature feature in (UnlockableFeature[])[features.Chase, features.Races, features.DailyChallenges]) feature.MarkAsAnnounced();
    }

    /// <summary>
    /// Changes a remote setting, as if the server had sent it. The other settings remain. Objects that store their settings have to apply it
    /// afterwards, for example by <see cref="SpecialOffers.Update"/>.
    /// </summary>
    protected static void SetRemoteSetting(string key, string value)
    {
        JsonNode settings = JsonNode.Parse(Preferences.GetText(RemoteSettings.PreferenceKey, "{}"))!;
        settings[key] = value;
        Assert.True(Online.RemoteSettings.TryStoreAnswer(settings.ToJsonString()));
    }

    /// <summary>Lets the server offer the second character for 12000 coins instead of 20000.</summary>
    protected static void StartOffers(double hours = 1)
    {
        SetRemoteSetting("offer_avatars", $"{CurrentTime.GetUnixSeconds() + hours * 3600}~1,12000");
        Screens.SpecialOffers.Update();
    }

    /// <summary>Shows the dialog that greets the player on the home screen.</summary>
    protected static void ShowStartupDialog(GreetingDialog dialog)
    {
        Assert.True(Screens.GreetingScreen.TryPrepareDialog(dialog));
        Screens.GreetingScreen.Show();
    }

    /// <summary>Whether the player is on the home screen, and no dialog is open.</summary>
    protected static bool IsHomeScreenOpen =>
        Screens.CurrentScreen == GameScreen.Home && TopmostDialog == Screens.HomeScreen.Object;

    protected static void AssertHomeScreenIsOpen() =>
        Assert.Equal((GameScreen.Home, Screens.HomeScreen.Object), (Screens.CurrentScreen, TopmostDialog));

    /// <summary>Checks that no text on the screen is cut off.</summary>
    protected static void AssertNoTextIsCutOff(string screenName)
    {
        string[] cutOffTexts = [.. FindCutOffTexts(screenName)];
        Assert.True(cutOffTexts.Length == 0, string.Join('\n', cutOffTexts));
    }

    /// <summary>Returns a message for each text on the screen that is cut off.</summary>
    protected static IEnumerable<string> FindCutOffTexts(string screenName)
    {
        UserInterface.UpdateQuadLists();
        IEnumerable<SceneObject> panels = Scene.RootObjects.Where(static rootObject => rootObject.IsVisible && rootObject.Get<Canvas>() is not null);
        return [.. panels.SelectMany(static panel => panel.FindAllInChildren<Text>())
            .Where(static text => text is { IsEnabled: true, Value.Length: > 0 } && IsCutOff(text) && !IsFlyingLetter(text))
            .Select(text => $"{screenName}: '{text.Value}' in {text.Object.Path}")];
    }

    // A letter that the word doesn't need is larger than its widget while it flies away.
    private static bool IsFlyingLetter(Text text) => RaceManager.Display?.FlyingLetters.Contains(text.Object) == true;

    private static bool IsCutOff(Text text)
    {
        bool isTooWide = text.ShrinksToFit && text.TextSize.X > text.Size.X + 1;
        bool isTooHigh = text.TextSize.Y > text.Size.Y + 4;
        return isTooWide || isTooHigh;
    }

    /// <summary>Checks that the panel's buttons and the figures lie inside the window and don't overlap. Returns the number of buttons.</summary>
    protected static int CheckOverlapsAndCountButtons(SceneObject panel, Camera camera, IEnumerable<SceneObject> figures)
    {
        List<(string Name, Vector2 Low, Vector2 High)> areas = [];
        foreach (Button button in panel.Children.Select(static child => child.Get<Button>()).OfType<Button>().Where(static button => button.IsLive))
        {
            Vector2 halfSize = (button.Size / 2 - new Vector2(2)) * Canvas.PixelsPerUnit; // the images of buttons have transparent edges
            areas.Add((button.Object.Name, button.GetScreenPosition() - halfSize, button.GetScreenPosition() + halfSize));
        }
        int buttonCount = areas.Count;
        foreach (SceneObject figure in figures)
        {
            Vector3 feet = camera.WorldToScreen(figure.Position), head = camera.WorldToScreen(figure.Position + new Vector3(0, 0.5f, 0));
            areas.Add((figure.Name, new(feet.X - 10, feet.Y), new(head.X + 10, head.Y)));
        }
        foreach (var (name, low, high) in areas)
        {
            bool isInsideWindow = low.X >= -Screen.SideMargin && high.X <= Screen.Width + Screen.SideMargin && low.Y >= 0 && high.Y <= Screen.Height;
            Assert.True(isInsideWindow, $"{name} lies outside the window");
            Assert.DoesNotContain(areas, other =>
                other.Name != name && other.Low.X < high.X && low.X < other.High.X && other.Low.Y < high.Y && low.Y < other.High.Y);
        }
        return buttonCount;
    }

    /// <summary>Whether an image is drawn in front of all figures.</summary>
    protected static bool IsInFrontOfFigures(Image image)
    {
        UserInterface.UpdateQuadLists();
        return UserInterface.QuadLists.Any(quadList => quadList.Camera is null && quadList.Quads.ToArray().Any(quad => quad.Picture == image.Picture));
    }

    /// <summary>Taps the middle of the visible widget with this name.</summary>
    protected static void TapWidget(string name) => TapWidget(Scene.Find(name)!);

    /// <summary>Taps the visible widget with this name, and waits until the animations that follow have ended.</summary>
    protected static void TapAndWait(string name)
    {
        TapWidget(name);
        StepSeconds(1.4);
    }
}
