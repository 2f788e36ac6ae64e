/*
 * Checks what the player sees during a run: mission panels, formatted numbers, flying icons and
 * letters, toasts and reward animations. Some tests start a run through the inherited helpers,
 * while others call a formatter or load a panel directly. Animations are checked by stepping the
 * game to moments just before and just after their expected end. Positions are compared in screen
 * pixels, after frames were stepped so that the layout follows the window.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Display;

public sealed class RunDisplayTests : TownGame
{
    /// <summary>
    /// For a challenge the challenge type picks the panel, and for a multiple collection the number
    /// of item kinds does; the zeros and Kick in other rows only fill the parameters.
    /// </summary>
    [Theory]
    [InlineData(MissionType.Collection, ChallengeType.Kick, 0, "SingleCollectionCanvas")]
    [InlineData(MissionType.Challenge, ChallengeType.Throw, 0, "ChaseGameCanvas")]
    [InlineData(MissionType.Challenge, ChallengeType.Slide, 0, "ChallengeMissionCanvas")]
    [InlineData(MissionType.Catch, ChallengeType.Kick, 0, "ChaseGameCanvas")]
    [InlineData(MissionType.Word, ChallengeType.Kick, 0, "WordFindingCanvas")]
    [InlineData(MissionType.BringBack, ChallengeType.Kick, 0, "BringBackMissionCanvas")]
    [InlineData(MissionType.MultipleCollection, ChallengeType.Kick, 2, "DoubleCollectionCanvas")]
    [InlineData(MissionType.MultipleCollection, ChallengeType.Kick, 3, "TripleCollectionCanvas")]
    public void Each_mission_has_one_panel_that_shows_its_goal(MissionType missionType, ChallengeType challengeType, int itemTypeCount, string expectedPanel)
    {
        OpenHomeScreen();
        Game.CreateRun(RunKind.ForMapLevel(20));
        Run.SetMission(new() { Type = missionType, ChallengeType = challengeType, ItemKindCount = itemTypeCount, Target = 10 });

        Screens.ChangeScreen(GameScreen.InRun);
        Assert.Equal($"{expectedPanel} PauseButtonCanvas", VisiblePanels);
        // No frame is stepped after the screen change, so the panels are visible but still fully
        // transparent.
        Assert.All(RunPanels.Panels.Where(static p => p.IsVisible), static p => Assert.Equal(0, p.Get<Widget>()!.Alpha)); // they fade in

        Screens.ChangeScreen(GameScreen.Home);
        Assert.Equal("", VisiblePanels);
    }

    /// <summary>
    /// Joins the names in the order of RunPanels.Panels, so that one comparison finds a missing
    /// panel as well as an extra one.
    /// </summary>
    private static string VisiblePanels => string.Join(' ', RunPanels.Panels.Where(static p => p.IsVisible).Select(static p => p.Name));

    [Theory]
    [InlineData("English", "2.7 m")]
    [InlineData("German", "2,7 m")]
    public void Distances_use_the_decimal_separator_of_the_players_language(string language, string expectedText)
    {
        Texts.Load(language);
        // The number counts tenths of a metre, so 27 becomes 2.7 with the separator of the
        // language just loaded.
        Assert.Equal(expectedText, NumberFormat.FormatTenthsOfMeter(27));
    }

    /// <summary>
    /// The aspect is width divided by height, so the last case is the narrowest window.
    /// </summary>
    [Theory]
    [InlineData(2 / 3f), InlineData(9 / 16f), InlineData(9 / 20f)]
    public void Pause_button_of_a_race_lies_below_the_distance_to_the_robber(float windowAspect)
    {
        Screen.FitToWindow(windowAspect);
        SceneObject panel = Panel.Load("MP_Game_Canvas");
        panel.IsActive = true;
        StepFrames();
        Widget button = panel.GetWidget<Widget>("PauseBtn"), distance = panel.GetWidget<Widget>("AI_MapObj/Text_Dist");
        // The distance between the two centres, less half of both heights converted to pixels.
        // With centres 100 pixels apart and heights of 60 and 40 units at one pixel per unit, the
        // gap is 100 - 50 = 50; below zero they would overlap.
        float gap = distance.GetScreenPosition().Y - button.GetScreenPosition().Y - (distance.Size.Y + button.Size.Y) / 2 * Canvas.PixelsPerUnit;
        Assert.True(gap >= 0, $"{gap}");
    }

    /// <summary>
    /// 75 seconds are one minute and 15 seconds; 65 shows that seconds below ten get a leading
    /// zero.
    /// </summary>
    [Theory]
    [InlineData(75, "1:15")]
    [InlineData(65, "1:05")]
    [InlineData(0, "0:00")]
    public void Clock_shows_minutes_and_seconds(int seconds, string expectedText) => Assert.Equal(expectedText, NumberFormat.FormatMinutesAndSeconds(seconds));

    [Fact]
    public void Collected_item_flies_to_its_counter_and_releases_its_icon()
    {
        OpenHomeScreen();
        StartRun();
        // A copy of the list taken before the first flight, so the same icon objects are checked
        // while flying and afterwards.
        SceneObject[] icons = [.. Screens.PickupIcons.Object.Children];
        for (int i = 0; i < 40; i++)
        {
            // Frames pass between the additions, so many flights are under way at once, each at a
            // different stage.
            Screens.IconFlights.Add(new(new(100, 400, 0), new(50, 300, 0), new(20, 20, 0), 0, 0.5f, 25, 25, 35, 35, 25, 25, Game.Pictures.Coin, false));
            StepFrames();
        }
        Assert.Contains(icons, static icon => icon.IsActive);

        StepSeconds(1.1);
        Assert.Empty(Screens.IconFlights.All);
        Assert.DoesNotContain(icons, static icon => icon.IsActive);
    }

    [Fact]
    public void Letter_flies_to_its_place_even_after_the_window_was_resized()
    {
        OpenHomeScreen();
        StartRun(new()
        {
            Type = MissionType.Word, Word = "TOWN", HeroStartEnergy = 100, SpeedFactor = 1,
            LettersPer20Meters = 1, MissingLetterPercent = 1,
        });
        // The window changes after the run has begun, so a target computed at the start of the run
        // would now be wrong.
        Screen.FitToWindow(0.5f);
        StepFrames();
        var letter = new SceneObject("W") { Tag = Constants.LetterTag, Position = Hero.Model.Position };
        // Reports the contact directly instead of letting the hero run into the letter.
        Run.Contacts.OnContactBegan(letter.Add<BoxCollider>());

        Vector3 target = Assert.Single(Screens.IconFlights.All).EndPosition;
        // W is the letter at index 2 of TOWN. The flight measures its height from the opposite
        // edge of the screen, so it is flipped: at a screen height of 800, a Y of 700 becomes 100.
        // Less than one pixel of difference is allowed.
        Assert.True(Vector2.Distance(Screens.WordDisplay.GetLetterText(2).GetScreenPosition(), new(target.X, Screen.Height - target.Y)) < 1);
    }

    /// <summary>
    /// The second text comes at 2.5 seconds and replaces the first. At 5.3 seconds it must still be
    /// there, although the time of the first ended at 3; at 5.7 it must be gone, as its own time
    /// ended at 5.5.
    /// </summary>
    [Fact]
    public void Each_toast_is_shown_for_three_seconds()
    {
        OpenHomeScreen();
        Screens.Toast.ShowText("first");
        StepSeconds(2.5);
        Screens.Toast.ShowText("second");
        StepSeconds(2.8);
        Assert.Equal("second", ToastText);
        StepSeconds(0.4);
        Assert.Equal("", ToastText);
    }

    [Fact]
    public void Reward_flies_once_and_leaves_no_objects_behind()
    {
        OpenHomeScreen();
        RewardAnimation first = CreateComponent<RewardAnimation>(), second = CreateComponent<RewardAnimation>();
        first.Play(new(300, 500), new(100, 600), new(20, 900), 1, 0.2f, null, new(35), 10, 0);
        StepSeconds(0.5);
        second.Play(new(300, 500), new(100, 600), new(20, 900), 1, 0.2f, null, new(35), 10, 0);
        // Both get the same arguments, and the second still plays 0.9 seconds after its start. The
        // first, only 0.5 seconds old, has therefore been ended by the start of the second.
        Assert.False(first.IsPlaying);

        StepSeconds(0.9);
        Assert.True(second.IsPlaying);
        StepSeconds(0.2);
        Assert.False(second.IsPlaying);
        // The object that holds the flying pictures has to disappear with the animation.
        Assert.Null(Scene.Find("parentCanvas"));
    }
}
