using System.Numerics;
using Engine;

namespace Game;

// A run among others: its points go to the room, and it ends when the room's time is up.
public sealed partial class QEL_Hero
{
    private const float HandsOverAfter = 1, FlightSpeed = 0.5f;

    public float fUpdateTiming;

    private static QEL_MultiplayerData Racer => QEL_GameView.Race;

    /// <summary>Whole seconds that the race still lasts.</summary>
    private static double SecondsOfRaceLeft => Math.Floor(QEL_GameView.pMP_timer is { Gone: false } clock ? clock.dSecondsUntilItsGameTime : 0);

    /// <summary>A key would buy no more than a few steps.</summary>
    internal static bool RaceIsAsGoodAsOver => Racing && QEL_GameView.pMP_timer is { Gone: false, bGameStart: true } && SecondsOfRaceLeft <= 3;

    private static bool TimeIsUp => QEL_GameView.pMP_timer is { Gone: false, bGamefinish: true };

    // ---- Points

    /// <summary>A point for him: "+1" flies from there to his counter, and the others hear of it.</summary>
    internal static void scoreInRace(Vector3 from)
    {
        MP_GameCanvasData display = QEL_GameView.pHero.pMP_GameCanvasData;
        QEL_GameView.pHero.flyInRace("+1", from, display.Head<Widget>("One_Obj/1Obj1_Text"));
        display.Head<ClipPlayer>("One_Obj/1Obj1_Image").Play();
        tellRoom(++Racer.MP_PlayerScore);
    }

    internal static void tellRoom(int score) => QEL_MP_NetworkManager.UpdateLocalPlayerScore(score);

    private void flyInRace(string words, Vector3 from, Widget to)
    {
        Vector3 start = OnDisplay(from), end = OnDisplay(to);
        addFlight(new(start, new(QEL_UIcommonFunc.ScaleX(300), QEL_UIcommonFunc.ScaleY(240), -10), end, 0, FlightSpeed,
            IconSize, IconSize, IconSizeHalfway, IconSizeHalfway, IconSize, IconSize, words, Yellow, 16));
    }

    /// <summary>A coin on the way: it is his, but counts for nobody else.</summary>
    internal static void showRaceCoin(Vector3 from)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        SceneObject counter = hero.pMP_GameCanvasData.obj_GameCanvas_Image_Coin;
        if (!counter.Visible) return;
        if (hero.OnMission)
            hero.fly(hero.bCoin_2x ? hero.Coin_2X_Img : hero.bCoin_3x ? hero.Coin_3X_Img : hero.Coin_Img, hero.OnDisplay(from),
                new(QEL_UIcommonFunc.ScaleX(300), QEL_UIcommonFunc.ScaleY(240), -10), OnDisplay(counter.Widget<Widget>("Coin")), FlightSpeed);
        counter.Get<ClipPlayer>()!.Play();
    }

    /// <summary>Puts a letter into the words that the racers look for. False where none wants it.</summary>
    internal static bool findInRace(char letter, Vector3 from) => QEL_GameView.pHero.findLetterInRace(letter, from);

    private bool findLetterInRace(char letter, Vector3 from)
    {
        int first = 0;
        for (int word = 0; word < pMissionData.MP_WordTobeFind.Length; word++)
        {
            int length = pMissionData.MP_WordTobeFind[word].Length;
            for (int i = first; i < Math.Min(first + length, pCharArray.Length); i++)
                if (pCharArray[i].character == letter && !pCharArray[i].isEnable)
                {
                    pCharArray[i].isEnable = true;
                    showFound(word, letter, i - first, from);
                    return true;
                }
            first += length;
        }
        return false;
    }

    private void showFound(int word, char letter, int at, Vector3 from)
    {
        int slot = Enumerable.Range(0, LettersInRow).First(i => letterOfWord(word, i).Words.Length > 0) + at;
        Text shown = letterOfWord(word, slot);
        shown.Color = found;
        Vector3 start = OnDisplay(from), end = OnDisplay(shown);
        flyLetter(letter.ToString(), start, Over(start, end.X), end, 20);
        Racer.nWordFindScore++;
        checkFinishedWords();
        pMP_GameCanvasData.Head<Text>("Word_Text/Word_Score").Words = $"{Racer.nWordFindScore}";
        tellRoom(Racer.nWordFindScore);
    }

    /// <summary>Coins come fast: the room hears of them every three seconds.</summary>
    public void MP_updateCoinScore()
    {
        fUpdateTiming += Clock.Frame;
        if (fUpdateTiming <= TellsRoomEvery) return;
        fUpdateTiming = 0;
        tellRoom(Racer.MP_PlayerScore);
        QEL_MP_NetworkManager.Rooms.Me.AddScore(Racer.MP_PlayerScore);
    }

    /// <summary>A race has no goal that could be reached. Only what he carries wants to be shown.</summary>
    public void MP_MultiplayerCompletionChecking()
    {
        if (Mission == MissionTypes.MT_BringBackHere) _ = bringsBack();
    }

    // ---- The end

    /// <summary>His run is over: by the clock, or by a fall from which he didn't get up. The score is −1 where a mission has failed.</summary>
    private void endRace(int score, bool failed)
    {
        if (Waiting(nameof(MP_GameoverCanvasSet)) || Waiting(nameof(MP_GameoverCanvasSetScore))) return;
        if (TimeIsUp && QEL_GameView.SaveMeAlertCanvas is not { Visible: true }) MP_TimeUpGameOver(!failed);
        else QEL_GameView.MultiplayerGameoverEvent(score, (int)(failed ? MP_GameOverOpt.Level_Failed : MP_GameOverOpt.Times_Up));
    }

    public void MP_TimeUpGameOver(bool _bScore)
    {
        if (State is not (Human_Animation_Types.Human_Anim_Hit or Human_Animation_Types.Human_Anim_Pit)) MP_SetMissionFailedInCatchMode();
        After(HandsOverAfter, _bScore ? MP_GameoverCanvasSetScore : MP_GameoverCanvasSet);
    }

    /// <summary>He stops, and a notice says that time is up.</summary>
    public void MP_SetMissionFailedInCatchMode()
    {
        loseFor(QEL_Constants.TimeUp);
        QEL_GameView.show(Hero_Shadow, false);
    }

    /// <summary>His race has ended another way: he has left, or the line broke.</summary>
    internal void forgetTimeUp()
    {
        Cancel(nameof(MP_GameoverCanvasSet));
        Cancel(nameof(MP_GameoverCanvasSetScore));
    }

    public void MP_GameoverCanvasSetScore() => QEL_GameView.MultiplayerGameoverEvent(nScore_Current, (int)MP_GameOverOpt.Times_Up);

    public void MP_GameoverCanvasSet() => QEL_GameView.MultiplayerGameoverEvent(OnMission ? -1 : nScore_Current, (int)MP_GameOverOpt.Times_Up);

    // ---- Its panels

    /// <summary>Shows what belongs to the race on this screen. True when the screen is the race's own business.</summary>
    private bool showRacePanels(ScreenModes screen)
    {
        QEL_MultiplayerManager race = QEL_GameView.pMultiplayerManager;
        if (race.MP_Leaderboard_canvas is null) return false;

        bool result = screen == ScreenModes.Screen_MultiPlayerGameOver;
        QEL_GameView.show(race.MP_Leaderboard_canvas, screen == ScreenModes.Screen_MultiPlayer);
        QEL_GameView.show(race.MP_GameOver_canvas, result);
        if (!result) QEL_GameView.show(race.MP_ExitAlert_canvas, false);
        if (!Racing) return false;

        QEL_GameView.show(race.MP_Game_canvas, screen == ScreenModes.Screen_GameScreen);
        if (screen == ScreenModes.Screen_LevelupScreen)
        {
            QEL_GameView.setScreenMode(ScreenModes.Screen_None);
            goOnAfterCatch(); // nobody taps: the next robber comes at once
            return true;
        }
        return screen == ScreenModes.Screen_GameScreen;
    }
}
