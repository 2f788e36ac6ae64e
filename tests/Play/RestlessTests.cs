using System.Globalization;
using Engine;
using Game;
using static Game.ScreenModes;

namespace Tests.Play;

/// <summary>
/// A child has the whole game to himself, and now and then the plug is pulled. Whatever he does, it goes on without an error,
/// with music, and with all that he owns; and from everywhere somebody who knows what he wants finds home.
/// `HOURS=3 ./test --filter Restless` plays on with ever new children.
/// </summary>
public sealed class RestlessTests : ScreenGame
{
    private const double Visit = 100, LongestSilence = 12, LongestEnding = 10;

    private static readonly double hours = double.Parse(Environment.GetEnvironmentVariable("HOURS") ?? "0", CultureInfo.InvariantCulture);

    // Where something is sold, or a run is lost.
    private static readonly ScreenModes[] costly = [Screen_PurchaseScreen, Screen_Menu, Screen_CountDownScreen, Screen_MultiPlayer, Screen_GameOverScreen, Screen_MissionCompleted];

    private RestlessPlayer child = null!;
    private double silence;

    private static int[] Owned =>
    [
        Purse.Held(Currency.Coin), Purse.Held(Currency.Key), Purse.Held(Currency.Life), QEL_GameView.pMapObj.getUnlockedLevel(),
        .. QEL_Constants.nUpgrade_CurState, .. QEL_GameView.ready_character_idx, Hero.nLuckyWheel_SpinCount, .. Hero.pQEL_CaughtDet.Select(static robber => robber.nCaughtCount),
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Whatever_a_child_does_the_game_goes_on(int seed)
    {
        double played = 0;
        do
        {
            Start.Fresh();
            Store.Folder = Directory.CreateDirectory(Path.Combine(Store.Folder, $"{seed}")).FullName;
            played += playFor(6 * Visit, seed);
            seed += 4;
        }
        while (played < hours * 3600 / 4);
    }

    private double playFor(double seconds, int seed)
    {
        ComeHome();
        if (seed % 2 == 0) openMuch(seed);
        child = new(seed);
        var dice = new Dice(seed);
        double played = 0;
        while (played < seconds)
        {
            sendOut(dice);
            for (double end = Clock.Running + Visit; Clock.Running < end && !App.Over; played += FrameSeconds) play();
            if (App.Over || dice.Next(0, 2) == 0) pullThePlug();
            else goHome();
            Calendar.Now += TimeSpan.FromHours(dice.Next(-30, 60));
        }
        return played;
    }

    private static void openMuch(int seed)
    {
        Hero.nTutorial = 1;
        QEL_GameView.pMapObj.levUnlockPoints(10 + seed);
        Purse.Give(Currency.Coin, 100_000);
        Purse.Give(Currency.Key, 50);
        QEL_Preference.getInstance()._SaveAll();
    }

    // He would find his way into a run by himself, but seldom.
    private static void sendOut(Dice dice)
    {
        int where = dice.Next(0, 3);
        if (where == 0) return;
        QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
        if (where == 1) QEL_GameView.Chase_ButtonEvents();
        else QEL_GameView.mission_ButtonEvents(dice.Next(0, 60));
    }

    private void play()
    {
        int[] before = Owned;
        child.Play();
        Step();
        holds(Errors.Count == 0, string.Join("\n", Errors.Take(3)));

        holds(child.LongestEnding < LongestEnding, "after a run nothing follows");
        bool away = App.Away || QEL_Hero.bPauseButton || Hero.nMusic == (int)Toggles.Toggle_Off;
        silence = away || Hero._AudioSource.Playing ? 0 : silence + FrameSeconds;
        holds(silence < LongestSilence, "the music doesn't play");

        // A life is held back while he is away from a run.
        int[] now = Owned;
        holds(costly.Contains(QEL_GameView.OnScreen) || now[0] >= before[0] && now[1] >= before[1] && (now[2] >= before[2] || QEL_GameView.Sheet.BelongsToRun),
            $"something was taken from him: {string.Join(' ', before)} became {string.Join(' ', now)}");
    }

    private void pullThePlug()
    {
        (int[] before, bool wheelTurns) = (Owned, QEL_GameView.bLuckyWheel);
        Start.Fresh();
        ComeHome();
        int[] now = Owned;
        // What the wheel was about to pay he has now.
        holds(wheelTurns ? now.Zip(before).All(static each => each.First >= each.Second) : now.SequenceEqual(before),
            $"killed with {string.Join(' ', before)} he begins with {string.Join(' ', now)}");
    }

    // The back key, and where that leads in a circle what else there is to leave by.
    private void goHome()
    {
        App.Return();
        for (int i = 0; i < 60; i++)
        {
            StepSeconds(1.5);
            if (QEL_GameView.OnScreen == Screen_HomeScreen && Cards.Top == QEL_GameView.HomeScreenCanvas) return;
            if (way(i % 3 == 2) is { } button) Tap(button.OnScreen());
            else if (Cards.Top is null && !QEL_GameView.InRun) Tap(new(Screen.Width / 2f, Screen.Height / 2f));
            else Key(global::Engine.Key.Back);
        }
        holds(false, "there is no way home");
    }

    private static Button? way(bool closes) => Cards.Top?.AllBelow<Button>().LastOrDefault(button =>
        Taps.Reaches(button) && (button.Object.Name is "QuitBtn" or "QuitOk" || closes && button.Object.Name.Contains("Close", StringComparison.Ordinal)));

    private void holds(bool sound, string what)
    {
        if (sound) return;
        Errors.Clear();
        Assert.Fail($"{what}\non {QEL_GameView.OnScreen} with {Cards.Top?.Path} on top, after\n{child.Deeds}");
    }
}
