using System.Globalization;
using Engine;

namespace Game;

// Shows the order of the racers, during the race and in the result. Each racer has a line with name and score. The order is updated every four
// seconds, and the lines then move past each other to their new positions.
public sealed partial class QEL_GameView
{
    internal const float RacerLineX = 70, ResultListTopY = 40;

    private const float RacerLineMoveSeconds = 1, ScoreBarOffsetY = 15;

    // Lines that pass others first move aside into another column, and return at the end. The scores are hidden meanwhile.
    private const float MoveAsideSeconds = 0.22f, RacerLineColumnWidth = 70;

    private static List<playerInfo> Racers => QEL_MP_NetworkManager.players;

    private static bool IsGameScreenOpen => CurrentScreen == ScreenModes.Screen_GameScreen;

    internal static bool IsRaceResultShown => CurrentScreen == ScreenModes.Screen_MultiPlayerGameOver;

    /// <summary>
    /// Updates the ranks of all racers and the positions to which their lines move. Racers with the same score form a group. During a chase, scores
    /// in the same range count as the same.
    /// </summary>
    public static void MP_playerGroupSwapLogic()
    {
        int scoreRange = IsGameScreenOpen && RaceData.bEndlessRunMode ? pMultiplayerManager.nMP_EndlessScoreGap : 0;
        List<ScoreGroup> scoreGroups = Game.Standings.GroupByScore([.. Racers.Select(static racer => racer.score)], scoreRange);
        pMultiplayerManager.PlayerGroupList = [.. scoreGroups.Select(static group => new MP_RaceGroups
        {
            nGroupScore = group.Score, strPlayerName = group.RacerIndices.ToDictionary(static index => index + 1, static index => Racers[index].name),
        })];
        Standing[] standings = Game.Standings.CalculateStandings(scoreGroups);
        for (int i = 0; i < Racers.Count; i++)
        {
            Racers[i].nPlayerRank = standings[i].UniqueRank;
            Racers[i].playerGroupRank = standings[i].SharedRank;
        }
        MP_setPlayerAnimData(scoreGroups);
        if (IsGameScreenOpen) MP_setGroupRankDataLogic(scoreGroups);
        MP_setPlayerGroupRank(standings);
    }

    // Lets the lines of all racers move to their new positions. During the race, a line that is already moving first finishes its old move.
    private static void MP_setPlayerAnimData(List<ScoreGroup> scoreGroups)
    {
        int[] groupYPositions = Game.Standings.GetGroupYPositions([.. scoreGroups.Select(static scoreGroup => scoreGroup.RacerIndices.Count)]);
        for (int groupIndex = 0; groupIndex < scoreGroups.Count; groupIndex++)
            for (int lineIndex = 0; lineIndex < scoreGroups[groupIndex].RacerIndices.Count; lineIndex++)
            {
                playerInfo racer = Racers[scoreGroups[groupIndex].RacerIndices[lineIndex]];
                if (IsRaceResultShown) StartRacerLineMove(racer, ResultListTopY - pMultiplayerManager.fGameOverGapVal * racer.nPlayerRank);
                else if (IsGameScreenOpen && !racer.bChangeAnim) StartRacerLineMove(racer, groupYPositions[groupIndex] - 10 * lineIndex);
            }
        if (!IsGameScreenOpen) return;

        float[] startYPositions = [.. Racers.Select(static racer => racer.Player_CurrPos.Y)];
        float[] targetYPositions = [.. Racers.Select(static racer => racer.Player_NextPos.Y)];
        int[] columns = Game.Standings.AssignOvertakingColumns(startYPositions, targetYPositions);
        for (int racerIndex = 0; racerIndex < columns.Length; racerIndex++)
            if (Racers[racerIndex].fMoveAnimTime == 0) Racers[racerIndex].OvertakingColumn = columns[racerIndex];
    }

    private static void StartRacerLineMove(playerInfo racer, float targetY)
    {
        if (IsRaceResultShown && racer.bChangeAnim && racer.Player_NextPos.Y == targetY) return;
        if (IsRaceResultShown) racer.Player_PrevPos.Y = racer.Player_CurrPos.Y;
        racer.Player_NextPos.Y = targetY;
        racer.bChangeAnim = true;
        racer.fMoveAnimTime = Math.Min(racer.fMoveAnimTime, 0); // a negative time is kept: it is the remaining delay before the line drops into the result
        racer.fMoveAnimTotTime = RacerLineMoveSeconds;
    }

    // Lets the score above each group move with the first line of the group, and hides the scores that aren't needed any more.
    private static void MP_setGroupRankDataLogic(List<ScoreGroup> scoreGroups)
    {
        for (int i = 0; i < pMultiplayerManager.GroupRankImage.Count; i++)
        {
            MP_PlayerGroupRank scoreBar = pMultiplayerManager.GroupRankImage[i];
            if (i >= scoreGroups.Count)
            {
                if (!scoreBar.bMoveAnim)
                {
                    scoreBar.bDisableBar = true;
                    scoreBar.bEnableBar = false;
                }
                continue;
            }
            playerInfo firstRacer = Racers[scoreGroups[i].RacerIndices[0]];
            scoreBar.nScore = RaceData.bEndlessRunMode && firstRacer.nNextScore < pMultiplayerManager.nMP_EndlessScoreGap ? 0 : firstRacer.nNextScore;
            if (scoreBar.bMoveAnim || !firstRacer.bChangeAnim) continue;
            scoreBar.vRank_PrevPos.Y = firstRacer.Player_PrevPos.Y + ScoreBarOffsetY;
            scoreBar.vRank_CurrPos.Y = firstRacer.Player_NextPos.Y + ScoreBarOffsetY;
            scoreBar.fMoveAnimTime = 0;
            scoreBar.bMoveAnim = scoreBar.bEnableBar = true;
            scoreBar.bDisableBar = false;
        }
    }

    // Updates the position of each racer in the list, and plays a sound if the player has overtaken somebody or has been overtaken.
    private static void MP_setPlayerGroupRank(Standing[] standings)
    {
        for (int racerIndex = 0; racerIndex < Racers.Count; racerIndex++)
        {
            playerInfo racer = Racers[racerIndex];
            racer.nPlayerTempRank = standings[racerIndex].PositionInList;
            if (racer is { isLocalPlayer: true, bChangeAnim: true } && racer.nPlayerTempRank != racer.nPlayer_PreRank)
                pHero.playSound(racer.nPlayerTempRank < racer.nPlayer_PreRank ? SoundIdx.Sound_MP_PlayerUp : SoundIdx.Sound_MP_PlayerDown);
            racer.nPlayer_PreRank = racer.nPlayerTempRank;
        }
    }

    // ---- Each frame

    private void UpdateRaceScreens()
    {
        if (IsGameScreenOpen && RaceData.bMultiPlayerMode)
        {
            MP_draw_GameScreen();
            MP_Player_MoveAnim();
        }
        else if (IsRaceResultShown) UpdateRaceResultAnimation();
        else if (CurrentScreen == ScreenModes.Screen_MultiPlayer && bDecreaseCoinAnim) DecreaseCoinAnim();
    }

    /// <summary>Updates the state of all racers every four seconds, and moves their lines in the frames between.</summary>
    public static void MP_Player_MoveAnim()
    {
        fPlayerMoveAnimTime += Clock.DeltaTime;
        bUpdateInterval = fPlayerMoveAnimTime > fPlayerMoveAnimTotTime;
        if (bUpdateInterval)
        {
            fPlayerMoveAnimTime = 0;
            QEL_MP_NetworkManager.UpdateGamePlayerData();
        }
        else if (!IsRaceResultShown)
        {
            MP_playerGame_SwapAnim();
            MP_PlayerRankAnim();
        }
        if (IsRaceResultShown) MP_playerGame_SwapAnim();
    }

    /// <summary>Continues the move of each line by one frame.</summary>
    public static void MP_playerGame_SwapAnim()
    {
        foreach (playerInfo racer in Racers)
        {
            if (racer.bChangeAnim) UpdateRacerLine(racer);
            if (IsRaceResultShown) pMultiplayerManager.pMP_GameOverScript.UpdateRacerRow(racer);
        }
    }

    private static void UpdateRacerLine(playerInfo racer)
    {
        racer.fMoveAnimTime += Clock.DeltaTime;
        float x = RacerLineX;
        if (racer.fMoveAnimTime >= racer.fMoveAnimTotTime)
        {
            racer.Player_CurrPos.Y = racer.Player_PrevPos.Y = racer.Player_NextPos.Y;
            racer.bChangeAnim = false;
            racer.fMoveAnimTime = 0;
            racer.score = racer.nNextScore;
        }
        else
        {
            // During the race, the line moves up or down only between moving aside and returning.
            float delay = IsRaceResultShown ? 0 : MoveAsideSeconds;
            float duration = RacerLineMoveSeconds - 2 * delay;
            float time = Math.Clamp(racer.fMoveAnimTime - delay, 0, duration);
            racer.Player_CurrPos.Y = QEL_EaseFunction.Linear_ease(time, racer.Player_PrevPos.Y, racer.Player_NextPos.Y, duration);
            x += racer.OvertakingColumn * RacerLineColumnWidth * GetMoveAsideFraction(racer.fMoveAnimTime);
        }
        if (IsRaceResultShown) return;

        Text line = RaceDisplay.obj_GameCanvas_playerlist.GetWidget<Text>(racer.nPlayerIndex.ToString(CultureInfo.InvariantCulture));
        line.AnchoredPosition = new(x, racer.Player_CurrPos.Y);
    }

    // Returns how far a line has moved aside at this time of its move: it rises from 0 to 1, and returns to 0 at the end.
    private static float GetMoveAsideFraction(float moveSeconds)
    {
        float secondsFromStartOrEnd = Math.Min(moveSeconds, RacerLineMoveSeconds - moveSeconds);
        return Math.Clamp(secondsFromStartOrEnd / MoveAsideSeconds, 0, 1);
    }

    /// <summary>Moves the score above each group of racers. The score disappears at its old position and appears at the new one.</summary>
    public static void MP_PlayerRankAnim()
    {
        for (int i = 0; i < pMultiplayerManager.GroupRankImage.Count; i++)
        {
            MP_PlayerGroupRank scoreBar = pMultiplayerManager.GroupRankImage[i];
            SceneObject scoreObject = GetGroupScoreWidget(i);
            if (scoreBar.bEnableBar || scoreBar.bMoveAnim)
                scoreObject.GetWidget<Text>("score").Value = RaceData.bEndlessRunMode ? $"{scoreBar.nScore}+" : $"{scoreBar.nScore}";
            if (scoreBar.bEnableBar)
            {
                scoreBar.bAfterAnim = !scoreObject.IsActive;
                scoreObject.IsActive = true;
            }
            if (scoreBar.bDisableBar) scoreObject.IsActive = false;
            scoreBar.bEnableBar = scoreBar.bDisableBar = false;
            if (!scoreBar.bMoveAnim) continue;

            scoreBar.fMoveAnimTime = Math.Min(scoreBar.fMoveAnimTime + Clock.DeltaTime, RacerLineMoveSeconds);
            bool isFirstHalf = scoreBar.fMoveAnimTime < RacerLineMoveSeconds / 2;
            scoreBar.vRank_NextPos.Y = isFirstHalf ? scoreBar.vRank_PrevPos.Y : scoreBar.vRank_CurrPos.Y;
            Widget widget = scoreObject.Get<Widget>()!;
            widget.AnchoredPosition = new(0, scoreBar.vRank_NextPos.Y);
            if (!scoreBar.bAfterAnim && scoreBar.vRank_PrevPos.Y == scoreBar.vRank_CurrPos.Y) widget.Alpha = 1;
            else if (scoreBar.bAfterAnim && isFirstHalf) widget.Alpha = 0;
            else widget.Alpha = 1 - GetMoveAsideFraction(scoreBar.fMoveAnimTime);

            if (scoreBar.fMoveAnimTime < RacerLineMoveSeconds) continue;
            scoreBar.vRank_PrevPos.Y = scoreBar.vRank_NextPos.Y;
            scoreBar.fMoveAnimTime = 0;
            scoreBar.bMoveAnim = false;
        }
    }

    /// <summary>Returns the animated dashes that are shown while the player waits.</summary>
    public static string QEL_MP_DrawConnectionDots() => new('-', (int)(QEL_Hero.GameTime * 3 % 4));
}
