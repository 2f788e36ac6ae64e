using System.Numerics;
using Engine;

namespace Game;

// Races: counts the player's points, sends them to the room, and ends the run when the time is up.
public sealed partial class QEL_Hero
{
    private const float RaceResultDelaySeconds = 1, RaceIconFlightSpeed = 0.5f;

    public float fUpdateTiming;

    private static QEL_MultiplayerData RaceData => QEL_GameView.RaceData;

    private static double RaceSecondsLeft => Math.Floor(QEL_GameView.pMP_timer is { IsRemoved: false } clock ? clock.dSecondsUntilItsGameTime : 0);

    /// <summary>Whether the race ends within three seconds, which is too late for a revive.</summary>
    internal static bool IsRaceNearlyOver => IsInRace && QEL_GameView.pMP_timer is { IsRemoved: false, bGameStart: true } && RaceSecondsLeft <= 3;

    private static bool IsRaceTimeUp => QEL_GameView.pMP_timer is { IsRemoved: false, bGamefinish: true };

    // ---- Points

    /// <summary>Adds a point to the player's score in the race. The text "+1" flies from this position in the town to the score.</summary>
    internal static void AddRacePoint(Vector3 textStartPosition)
    {
        MP_GameCanvasData display = QEL_GameView.pHero.pMP_GameCanvasData;
        QEL_GameView.pHero.ShowFlyingText("+1", textStartPosition, display.GetHeaderWidget<Widget>("One_Obj/1Obj1_Text"));
        display.GetHeaderWidget<ClipPlayer>("One_Obj/1Obj1_Image").Play();
        SendRaceScore(++RaceData.MP_PlayerScore);
    }

    internal static void SendRaceScore(int score) => QEL_MP_NetworkManager.UpdateLocalPlayerScore(score);

    private void ShowFlyingText(string text, Vector3 startPosition, Widget targetWidget)
    {
        Vector3 start = GetDisplayPosition(startPosition), end = GetDisplayPosition(targetWidget);
        AddIconFlight(new(start, new(QEL_UIcommonFunc.ScaleX(300), QEL_UIcommonFunc.ScaleY(240), -10), end, 0, RaceIconFlightSpeed,
            IconSize, IconSize, IconSizeHalfway, IconSizeHalfway, IconSize, IconSize, text, LetterColor, 16));
    }

    /// <summary>
    /// Animates the coin counter when a coin is collected. Except in a chase, the coin also flies to the counter. Does nothing if this race shows no
    /// coin counter.
    /// </summary>
    internal static void ShowRaceCoinPickup(Vector3 coinPosition)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        SceneObject counter = hero.pMP_GameCanvasData.obj_GameCanvas_Image_Coin;
        if (!counter.IsVisible) return;
        if (hero.IsInMission)
        {
            Picture? coinPicture = hero.CoinValue switch { 2 => hero.Coin_2X_Img, 3 => hero.Coin_3X_Img, _ => hero.Coin_Img };
            hero.StartIconFlight(coinPicture, hero.GetDisplayPosition(coinPosition), new(QEL_UIcommonFunc.ScaleX(300), QEL_UIcommonFunc.ScaleY(240), -10),
                GetDisplayPosition(counter.GetWidget<Widget>("Coin")), RaceIconFlightSpeed);
        }
        counter.Get<ClipPlayer>()!.Play();
    }

    /// <summary>Marks a collected letter as found in a word race. Returns false if no word needs the letter.</summary>
    internal static bool TryAddRaceLetter(char letter, Vector3 letterPosition) => QEL_GameView.pHero.TryAddLetterToWord(letter, letterPosition);

    private bool TryAddLetterToWord(char letter, Vector3 letterPosition)
    {
        int firstLetterIndex = 0;
        for (int wordIndex = 0; wordIndex < pMissionData.MP_WordTobeFind.Length; wordIndex++)
        {
            int length = pMissionData.MP_WordTobeFind[wordIndex].Length;
            for (int i = firstLetterIndex; i < Math.Min(firstLetterIndex + length, pCharArray.Length); i++)
                if (pCharArray[i].character == letter && !pCharArray[i].isEnable)
                {
                    pCharArray[i].isEnable = true;
                    ShowFoundLetter(wordIndex, letter, i - firstLetterIndex, letterPosition);
                    return true;
                }
            firstLetterIndex += length;
        }
        return false;
    }

    private void ShowFoundLetter(int wordIndex, char letter, int letterIndex, Vector3 letterPosition)
    {
        int slotIndex = Enumerable.Range(0, LetterSlotsPerWord).First(i => GetLetterWidget(wordIndex, i).Value.Length > 0) + letterIndex;
        Text letterWidget = GetLetterWidget(wordIndex, slotIndex);
        letterWidget.Color = foundLetterColor;
        Vector3 start = GetDisplayPosition(letterPosition), end = GetDisplayPosition(letterWidget);
        StartLetterFlight(letter.ToString(), start, GetFlightControlPoint(start, end.X), end, 20);
        RaceData.nWordFindScore++;
        checkFinishedWords();
        pMP_GameCanvasData.GetHeaderWidget<Text>("Word_Text/Word_Score").Value = $"{RaceData.nWordFindScore}";
        SendRaceScore(RaceData.nWordFindScore);
    }

    /// <summary>Sends the score of a coin race to the room every few seconds. It changes too often to send each change.</summary>
    public void MP_updateCoinScore()
    {
        fUpdateTiming += Clock.DeltaTime;
        if (fUpdateTiming <= RaceScoreSendIntervalSeconds) return;
        fUpdateTiming = 0;
        SendRaceScore(RaceData.MP_PlayerScore);
        QEL_MP_NetworkManager.Rooms.LocalPlayer.AddScore(RaceData.MP_PlayerScore);
    }

    /// <summary>
    /// Replaces the check whether a mission is completed, because a race has a time limit instead. Still updates the item that the hero carries.
    /// </summary>
    public void MP_MultiplayerCompletionChecking()
    {
        if (CurrentMissionType == MissionTypes.MT_BringBackHere) _ = TryFinishBringBackMission();
    }

    // ---- End of the run

    // Ends the player's run in a race. A score of −1 keeps the current score.
    private void EndRaceRun(int score, bool hasFailed)
    {
        if (IsScheduled(nameof(MP_GameoverCanvasSet)) || IsScheduled(nameof(MP_GameoverCanvasSetScore))) return;
        if (IsRaceTimeUp && QEL_GameView.SaveMeAlertCanvas is not { IsVisible: true }) MP_TimeUpGameOver(!hasFailed);
        else QEL_GameView.MultiplayerGameoverEvent(score, (int)(hasFailed ? MP_GameOverOpt.Level_Failed : MP_GameOverOpt.Times_Up));
    }

    public void MP_TimeUpGameOver(bool _bScore)
    {
        if (AnimationState is not (Human_Animation_Types.Human_Anim_Hit or Human_Animation_Types.Human_Anim_Pit)) MP_SetMissionFailedInCatchMode();
        CallAfter(RaceResultDelaySeconds, _bScore ? MP_GameoverCanvasSetScore : MP_GameoverCanvasSet);
    }

    /// <summary>Stops the hero and shows the message that the time is up.</summary>
    public void MP_SetMissionFailedInCatchMode()
    {
        LoseRunWithMessage(QEL_Constants.TimeUp);
        QEL_GameView.SetVisible(Hero_Shadow, false);
    }

    /// <summary>Cancels the scheduled end of the run, so that the result of the race doesn't open twice.</summary>
    internal void CancelScheduledRaceEnd()
    {
        CancelCalls(nameof(MP_GameoverCanvasSet));
        CancelCalls(nameof(MP_GameoverCanvasSetScore));
    }

    public void MP_GameoverCanvasSetScore() => QEL_GameView.MultiplayerGameoverEvent(nScore_Current, (int)MP_GameOverOpt.Times_Up);

    public void MP_GameoverCanvasSet() => QEL_GameView.MultiplayerGameoverEvent(IsInMission ? -1 : nScore_Current, (int)MP_GameOverOpt.Times_Up);

    // ---- Panels

    // Shows the race panels of this screen, and hides the other race panels. Returns true if the screen needs no other panels.
    private bool TryShowOnlyRacePanels(ScreenModes screen)
    {
        QEL_MultiplayerManager raceManager = QEL_GameView.pMultiplayerManager;
        if (raceManager.MP_Leaderboard_canvas is null) return false;

        bool isResultScreen = screen == ScreenModes.Screen_MultiPlayerGameOver;
        QEL_GameView.SetVisible(raceManager.MP_Leaderboard_canvas, screen == ScreenModes.Screen_MultiPlayer);
        QEL_GameView.SetVisible(raceManager.MP_GameOver_canvas, isResultScreen);
        if (!isResultScreen) QEL_GameView.SetVisible(raceManager.MP_ExitAlert_canvas, false);
        if (!IsInRace) return false;

        QEL_GameView.SetVisible(raceManager.MP_Game_canvas, screen == ScreenModes.Screen_GameScreen);
        if (screen == ScreenModes.Screen_LevelupScreen)
        {
            QEL_GameView.setScreenMode(ScreenModes.Screen_None);
            ContinueAfterCatch(); // a race doesn't wait for a tap: the next robber comes at once
            return true;
        }
        return screen == ScreenModes.Screen_GameScreen;
    }
}
