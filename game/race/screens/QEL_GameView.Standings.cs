using System.Globalization;
using Engine;

namespace Game;

// Race standings: sorts the racers by score, and moves the rows with their names.
public sealed partial class QEL_GameView
{
    internal const float RacerRowX = 70, ResultListTopY = 40;

    private const float RacerRowMoveSeconds = 1;

    // A row that passes others first moves aside, and returns at the end.
    private const float MoveAsideSeconds = 0.22f, RacerRowMoveAsideWidth = 70;

    private static List<playerInfo> Racers => QEL_MP_NetworkManager.players;

    private static bool IsGameScreenOpen => CurrentScreen == ScreenModes.Screen_GameScreen;

    internal static bool IsRaceResultShown => CurrentScreen == ScreenModes.Screen_MultiPlayerGameOver;

    /// <summary>Updates the ranks of all racers, and moves their rows to the new positions.</summary>
    public static void MP_playerGroupSwapLogic()
    {
        int scoreRange = IsGameScreenOpen && RaceData.bEndlessRunMode ? pMultiplayerManager.nMP_EndlessScoreGap : 0;
        List<ScoreGroup> scoreGroups = Standings.GroupByScore([.. Racers.Select(static racer => racer.score)], scoreRange);
        pMultiplayerManager.PlayerGroupList = [.. scoreGroups.Select(static group => new MP_RaceGroups
        {
            nGroupScore = group.Score, strPlayerName = group.RacerIndices.ToDictionary(static index => index + 1, static index => Racers[index].name),
        })];
        Standing[] standings = Standings.CalculateStandings(scoreGroups);
        for (int i = 0; i < Racers.Count; i++)
        {
            Racers[i].nPlayerRank = standings[i].UniqueRank;
            Racers[i].playerGroupRank = standings[i].SharedRank;
        }
        MP_setPlayerAnimData(scoreGroups);
        if (IsGameScreenOpen) MP_setGroupRankDataLogic(scoreGroups);
        MP_setPlayerGroupRank(standings);
    }

    // Starts moving the racers' rows to their new positions. During the race, a row that is still moving first completes its old move.
    private static void MP_setPlayerAnimData(List<ScoreGroup> scoreGroups)
    {
        int[] groupYPositions = Standings.GetGroupYPositions([.. scoreGroups.Select(static scoreGroup => scoreGroup.RacerIndices.Count)]);
        for (int groupIndex = 0; groupIndex < scoreGroups.Count; groupIndex++)
            for (int rowIndex = 0; rowIndex < scoreGroups[groupIndex].RacerIndices.Count; rowIndex++)
            {
                playerInfo racer = Racers[scoreGroups[groupIndex].RacerIndices[rowIndex]];
                if (IsRaceResultShown) StartRacerRowMove(racer, ResultListTopY - pMultiplayerManager.fGameOverGapVal * racer.nPlayerRank);
                else if (IsGameScreenOpen && !racer.bChangeAnim) StartRacerRowMove(racer, groupYPositions[groupIndex] - Standings.RacerRowHeight * rowIndex);
            }
        if (!IsGameScreenOpen) return;

        float[] startYPositions = [.. Racers.Select(static racer => racer.Player_CurrPos.Y)];
        float[] targetYPositions = [.. Racers.Select(static racer => racer.Player_NextPos.Y)];
        int[] columns = Standings.AssignOvertakingColumns(startYPositions, targetYPositions);
        for (int racerIndex = 0; racerIndex < columns.Length; racerIndex++)
            if (Racers[racerIndex].fMoveAnimTime == 0) Racers[racerIndex].OvertakingColumn = columns[racerIndex];
    }

    private static void StartRacerRowMove(playerInfo racer, float targetY)
    {
        if (IsRaceResultShown && racer.bChangeAnim && racer.Player_NextPos.Y == targetY) return;
        if (IsRaceResultShown) racer.Player_PrevPos.Y = racer.Player_CurrPos.Y;
        racer.Player_NextPos.Y = targetY;
        racer.bChangeAnim = true;
        racer.fMoveAnimTime = Math.Min(racer.fMoveAnimTime, 0); // keeps a negative time, which is the delay before the animation
        racer.fMoveAnimTotTime = RacerRowMoveSeconds;
    }

    // Moves the score above each group of racers together with the group, and hides the unused scores.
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
            scoreBar.vRank_PrevPos.Y = firstRacer.Player_PrevPos.Y + Standings.ScoreBarOffsetY;
            scoreBar.vRank_CurrPos.Y = firstRacer.Player_NextPos.Y + Standings.ScoreBarOffsetY;
            scoreBar.fMoveAnimTime = 0;
            scoreBar.bMoveAnim = scoreBar.bEnableBar = true;
            scoreBar.bDisableBar = false;
        }
    }

    // Updates the position of each racer in the list, and plays a sound if the player has moved up or down.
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

    /// <summary>Updates the standings every few seconds, and moves the racers' rows in the frames between.</summary>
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

    /// <summary>Moves the racers' rows by one frame.</summary>
    public static void MP_playerGame_SwapAnim()
    {
        foreach (playerInfo racer in Racers)
        {
            if (racer.bChangeAnim) MoveRacerRow(racer);
            if (IsRaceResultShown) pMultiplayerManager.pMP_GameOverScript.UpdateRacerRow(racer);
        }
    }

    private static void MoveRacerRow(playerInfo racer)
    {
        racer.fMoveAnimTime += Clock.DeltaTime;
        float x = RacerRowX;
        if (racer.fMoveAnimTime >= racer.fMoveAnimTotTime)
        {
            racer.Player_CurrPos.Y = racer.Player_PrevPos.Y = racer.Player_NextPos.Y;
            racer.bChangeAnim = false;
            racer.fMoveAnimTime = 0;
            racer.score = racer.nNextScore;
        }
        else
        {
            // During the race, a row first moves aside, then up or down, and then back.
            float delay = IsRaceResultShown ? 0 : MoveAsideSeconds;
            float duration = RacerRowMoveSeconds - 2 * delay;
            float time = Math.Clamp(racer.fMoveAnimTime - delay, 0, duration);
            racer.Player_CurrPos.Y = QEL_EaseFunction.Linear_ease(time, racer.Player_PrevPos.Y, racer.Player_NextPos.Y, duration);
            x += racer.OvertakingColumn * RacerRowMoveAsideWidth * GetMoveAsideFraction(racer.fMoveAnimTime);
        }
        if (IsRaceResultShown) return;

        Text row = RaceDisplay.obj_GameCanvas_playerlist.GetWidget<Text>(racer.nPlayerIndex.ToString(CultureInfo.InvariantCulture));
        row.AnchoredPosition = new(x, racer.Player_CurrPos.Y);
    }

    // Returns how far a row has moved aside: 0 at the beginning and at the end of its move, 1 in between.
    private static float GetMoveAsideFraction(float moveSeconds)
    {
        float secondsFromStartOrEnd = Math.Min(moveSeconds, RacerRowMoveSeconds - moveSeconds);
        return Math.Clamp(secondsFromStartOrEnd / MoveAsideSeconds, 0, 1);
    }

    /// <summary>Animates the score above each group of racers: it fades out at the old position and in at the new one.</summary>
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

            scoreBar.fMoveAnimTime = Math.Min(scoreBar.fMoveAnimTime + Clock.DeltaTime, RacerRowMoveSeconds);
            bool isFirstHalf = scoreBar.fMoveAnimTime < RacerRowMoveSeconds / 2;
            scoreBar.vRank_NextPos.Y = isFirstHalf ? scoreBar.vRank_PrevPos.Y : scoreBar.vRank_CurrPos.Y;
            Widget widget = scoreObject.Get<Widget>()!;
            widget.AnchoredPosition = new(0, scoreBar.vRank_NextPos.Y);
            if (!scoreBar.bAfterAnim && scoreBar.vRank_PrevPos.Y == scoreBar.vRank_CurrPos.Y) widget.Alpha = 1;
            else if (scoreBar.bAfterAnim && isFirstHalf) widget.Alpha = 0;
            else widget.Alpha = 1 - GetMoveAsideFraction(scoreBar.fMoveAnimTime);

            if (scoreBar.fMoveAnimTime < RacerRowMoveSeconds) continue;
            scoreBar.vRank_PrevPos.Y = scoreBar.vRank_NextPos.Y;
            scoreBar.fMoveAnimTime = 0;
            scoreBar.bMoveAnim = false;
        }
    }

    /// <summary>Returns a text of zero to three dashes, which is animated while the player waits.</summary>
    public static string QEL_MP_DrawConnectionDots() => new('-', (int)(QEL_Hero.GameTime * 3 % 4));
}
