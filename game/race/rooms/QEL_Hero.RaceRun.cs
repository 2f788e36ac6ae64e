using System.Numerics;
using Engine;

namespace Game;

// The hero's run during a race. The player's points are sent to the room, and the run ends when the time of the race is up.
public sealed partial class QEL_Hero
{
    private const float ResultDelay = 1, FlightSpeed = 0.5f;

    public float fUpdateTiming;

    private static QEL_MultiplayerData RaceData => QEL_GameView.Race;

    /// <summary>The remaining time of the race in whole seconds.</summary>
    private static double RaceSecondsLeft => Math.Floor(QEL_GameView.pMP_timer is { IsRemoved: false } clock ? clock.dSecondsUntilItsGameTime : 0);

    /// <summary>Whether the race ends within three seconds, so that the player shouldn't pay for a revive.</summary>
    internal static bool IsRaceNearlyOver => Racing && QEL_GameView.pMP_timer is { IsRemoved: false, bGameStart: true } && RaceSecondsLeft <= 3;

    private static bool IsRaceTimeUp => QEL_GameView.pMP_timer is { IsRemoved: false, bGamefinish: true };

    // ---- Points

    /// <summary>Gives the player a point and sends the score to the others. "+1" flies from the given place in the town to the counter.</summary>
    internal static void addRacePoint(Vector3 from)
    {
        MP_GameCanvasData display = QEL_GameView.pHero.pMP_GameCanvasData;
        QEL_GameView.pHero.showFlyingText("+1", from, display.GetHeaderWidget<Widget>("One_Obj/1Obj1_Text"));
        display.GetHeaderWidget<ClipPlayer>("One_Obj/1Obj1_Image").Play();
        sendRaceScore(++RaceData.MP_PlayerScore);
    }

    internal static void sendRaceScore(int score) => QEL_MP_NetworkManager.UpdateLocalPlayerScore(score);

    private void showFlyingText(string words, Vector3 from, Widget to)
    {
        Vector3 start = ToDisplay(from), end = ToDisplay(to);
        addFlight(new(start, new(QEL_UIcommonFunc.ScaleX(300), QEL_UIcommonFunc.ScaleY(240), -10), end, 0, FlightSpeed,
            IconSize, IconSize, IconSizeHalfway, IconSizeHalfway, IconSize, IconSize, words, LetterColor, 16));
    }

    /// <summary>Lets a collected coin fly to the counter, in races whose score doesn't depend on coins.</summary>
    internal static void showRaceCoin(Vector3 from)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        SceneObject counter = hero.pMP_GameCanvasData.obj_GameCanvas_Image_Coin;
        if (!counter.IsVisible) return;
        if (hero.OnMission)
        {
            Picture? coinPicture = hero.bCoin_2x ? hero.Coin_2X_Img : hero.bCoin_3x ? hero.Coin_3X_Img : hero.Coin_Img;
            hero.fly(coinPicture, hero.ToDisplay(from), new(QEL_UIcommonFunc.ScaleX(300), QEL_UIcommonFunc.ScaleY(240), -10),
                ToDisplay(counter.GetWidget<Widget>("Coin")), FlightSpeed);
        }
        counter.Get<ClipPlayer>()!.Play();
    }

    /// <summary>Adds a collected letter to the words that the player has to find. Returns false if no word needs it.</summary>
    internal static bool addRaceLetter(char letter, Vector3 from) => QEL_GameView.pHero.addLetterToWord(letter, from);

    private bool addLetterToWord(char letter, Vector3 from)
    {
        int first = 0;
        for (int word = 0; word < pMissionData.MP_WordTobeFind.Length; word++)
        {
            int length = pMissionData.MP_WordTobeFind[word].Length;
            for (int i = first; i < Math.Min(first + length, pCharArray.Length); i++)
                if (pCharArray[i].character == letter && !pCharArray[i].isEnable)
                {
                    pCharArray[i].isEnable = true;
                    showFoundLetter(word, letter, i - first, from);
                    return true;
                }
            first += length;
        }
        return false;
    }

    private void showFoundLetter(int word, char letter, int at, Vector3 from)
    {
        int slot = Enumerable.Range(0, LettersPerRow).First(i => getLetterText(word, i).Value.Length > 0) + at;
        Text shown = getLetterText(word, slot);
        shown.Color = foundLetterColor;
        Vector3 start = ToDisplay(from), end = ToDisplay(shown);
        flyLetter(letter.ToString(), start, FlightControlPoint(start, end.X), end, 20);
        RaceData.nWordFindScore++;
        checkFinishedWords();
        pMP_GameCanvasData.GetHeaderWidget<Text>("Word_Text/Word_Score").Value = $"{RaceData.nWordFindScore}";
        sendRaceScore(RaceData.nWordFindScore);
    }

    /// <summary>Sends the score of a race for coins to the room every few seconds, because it changes too often to be sent each time.</summary>
    public void MP_updateCoinScore()
    {
        fUpdateTiming += Clock.DeltaTime;
        if (fUpdateTiming <= RaceScoreInterval) return;
        fUpdateTiming = 0;
        sendRaceScore(RaceData.MP_PlayerScore);
        QEL_MP_NetworkManager.Rooms.Me.AddScore(RaceData.MP_PlayerScore);
    }

    /// <summary>
    /// Called instead of the check whether a mission is completed, because a race has no goal. Only updates the item that the hero carries.
    /// </summary>
    public void MP_MultiplayerCompletionChecking()
    {
        if (Mission == MissionTypes.MT_BringBackHere) _ = hasBroughtItemBack();
    }

    // ---- End of the run

    // Ends the run because the time is up or because the hero wasn't revived after a fall. The score is −1 if a mission has failed.
    private void endRace(int score, bool failed)
    {
        if (IsScheduled(nameof(MP_GameoverCanvasSet)) || IsScheduled(nameof(MP_GameoverCanvasSetScore))) return;
        if (IsRaceTimeUp && QEL_GameView.SaveMeAlertCanvas is not { IsVisible: true }) MP_TimeUpGameOver(!failed);
        else QEL_GameView.MultiplayerGameoverEvent(score, (int)(failed ? MP_GameOverOpt.Level_Failed : MP_GameOverOpt.Times_Up));
    }

    public void MP_TimeUpGameOver(bool _bScore)
    {
        if (State is not (Human_Animation_Types.Human_Anim_Hit or Human_Animation_Types.Human_Anim_Pit)) MP_SetMissionFailedInCatchMode();
        CallAfter(ResultDelay, _bScore ? MP_GameoverCanvasSetScore : MP_GameoverCanvasSet);
    }

    /// <summary>Stops the hero and shows the message that the time is up.</summary>
    public void MP_SetMissionFailedInCatchMode()
    {
        loseWithMessage(QEL_Constants.TimeUp);
        QEL_GameView.show(Hero_Shadow, false);
    }

    /// <summary>Cancels the calls that would end the run after a delay, because the race has ended already.</summary>
    internal void cancelDelayedRaceEnd()
    {
        Cancel(nameof(MP_GameoverCanvasSet));
        Cancel(nameof(MP_GameoverCanvasSetScore));
    }

    public void MP_GameoverCanvasSetScore() => QEL_GameView.MultiplayerGameoverEvent(nScore_Current, (int)MP_GameOverOpt.Times_Up);

    public void MP_GameoverCanvasSet() => QEL_GameView.MultiplayerGameoverEvent(OnMission ? -1 : nScore_Current, (int)MP_GameOverOpt.Times_Up);

    // ---- Panels

    // Shows the race panels that belong to this screen, and hides the others. Returns whether they replace the usual panels of the screen.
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
            goOnAfterCatch(); // a race doesn't wait for a tap, the next robber comes at once
            return true;
        }
        return screen == ScreenModes.Screen_GameScreen;
    }
}
