using System.Numerics;
using Engine;

namespace Game;

// Race result: ends the player's run, and animates the list of racers.
public sealed partial class GameView
{
    private const int FlyingCoinCount = 6;
    private const float FirstCoinDelaySeconds = 0.1f, NextCoinDelaySeconds = 0.065f, CoinFlightSeconds = 1 / (2 * Hero.CoinFlightSpeed);
    private const float FirstRacerRowDelaySeconds = 0.35f, NextRacerRowDelaySeconds = 0.12f, RacerRowDropHeight = 44, RacerRowFadeInSeconds = 0.25f;

    /// <summary>Ends the player's run in the race, sends the last score to the room and opens the result.</summary>
    /// <param name="finalScore">The player's final score, or null to keep the current one.</param>
    /// <param name="reason">Why the race has ended for the player.</param>
    internal static void FinishRace(int? finalScore, RaceEndReason reason)
    {
        RaceManager raceManager = Multiplayer;
        RoomPlayer me = RaceConnection.Rooms.LocalPlayer;
        standingsRefreshIntervalSeconds = StandingsRefreshSeconds;
        Hero.CancelScheduledRaceEnd();
        SaveData.GetInstance().Set(Constants.RaceCountKey, ++RaceData.RaceCount);

        if (finalScore is { } score) RaceConnection.UpdateLocalPlayerScore(score);
        else if (Hero.IsCoinMission)
        {
            RaceConnection.UpdateLocalPlayerScore(RaceData.Score);
            me.SetScore(RaceData.Score);
        }
        me.SetFailed(reason == RaceEndReason.MissionLost);
        Hero.RunScore.PayRaceCoins();
        Hero.StreetFiller.RemoveObjects();
        SetVisible(ReviveDialog, false);
        SetVisible(QuitRaceDialog, false);
        SetVisible(raceManager.RaceDisplayPanel, false);
        Hero.Sounds.StopRunSounds();

        ChangeScreen(GameScreen.RaceOver);
        me.SetPlaying(true);
        me.SetFinished(reason != RaceEndReason.PlayerLeft);
        RaceConnection.UpdateStandings();
        RacerLists.ClearResultList();
        foreach (RacerGroup group in raceManager.RacerGroups)
            foreach (int seat in group.RacerNames.Keys) raceManager.ResultScreen.CreateRacerRow(Racers[seat - 1], seat);

        RaceData.IsInRace = RaceData.IsTimeUp = false;
        ResetTownSquare();
        raceManager.ResultScreen.PlaceCharacterAndReward();
        areRacerRowsDropping = mustStartRacerRowDrop = true;
    }
    // ---- Animation of the list

    private static void UpdateRaceResultAnimation()
    {
        if (areRacerRowsDropping) AnimateRaceResultOpening();
        else if (Multiplayer.ResultPanel.GetWidget<ClipPlayer>("MasterObj").IsPlaying) return;
        else if (!Multiplayer.HasRaceEnded && RaceTimer is { IsRemoved: false }) AnimateStandings();
    }

    /// <summary>Animates the opening of the result: the racers' rows drop to their positions one by one, the last rank first.</summary>
    private static void AnimateRaceResultOpening()
    {
        if (mustStartRacerRowDrop) StartRacerRowDrop();
        mustStartRacerRowDrop = areRacerRowsDropping = false;
        foreach (Racer racer in Racers)
        {
            if (racer.IsRowMoving) UpdateRacerRowDrop(racer);
            areRacerRowsDropping |= racer.IsRowMoving;
            Multiplayer.ResultScreen.UpdateRacerRow(racer);
            Multiplayer.ResultScreen.FadeInRacerRow(racer, racer.IsRowMoving ? racer.RowMoveElapsedSeconds / RacerRowFadeInSeconds : 1);
        }
    }

    private static void StartRacerRowDrop()
    {
        UpdateRacerRanks();
        float topRowY = Racers.Max(static racer => racer.RowTargetPosition.Y); // no row begins higher than this, because the header is there
        foreach (Racer racer in Racers)
        {
            racer.RowPosition.Y = racer.RowStartPosition.Y = Math.Min(topRowY, racer.RowTargetPosition.Y + RacerRowDropHeight);
            racer.IsRowMoving = true;
            // A negative time delays the start of the animation.
            racer.RowMoveElapsedSeconds = -FirstRacerRowDelaySeconds - NextRacerRowDelaySeconds * (Racers.Count - racer.UniqueRank);
            racer.RowMoveDurationSeconds = RacerRowMoveSeconds;
        }
    }

    private static void UpdateRacerRowDrop(Racer racer)
    {
        bool wasWaiting = racer.RowMoveElapsedSeconds < 0;
        racer.RowMoveElapsedSeconds += Clock.DeltaTime;
        if (wasWaiting && racer.RowMoveElapsedSeconds >= 0) Hero.PlaySound(SoundEffect.ButtonClick, 0.3f);
        if (racer.RowMoveElapsedSeconds < racer.RowMoveDurationSeconds)
        {
            float time = Math.Max(0, racer.RowMoveElapsedSeconds);
            racer.RowPosition.Y = EasingFunctions.EaseOutBounce(
                time, racer.RowStartPosition.Y, racer.RowTargetPosition.Y, racer.RowMoveDurationSeconds);
            return;
        }
        racer.RowPosition.Y = racer.RowStartPosition.Y = racer.RowTargetPosition.Y;
        racer.IsRowMoving = false;
        racer.RowMoveElapsedSeconds = 0;
    }

    // ---- Play again

    public static void PlayAnotherRace()
    {
        Hero.PlayClickSound();
        SearchAnotherRace();
    }

    /// <summary>Begins the search for another race. If the player has reached a new league, only opens the lobby to show it.</summary>
    private static void SearchAnotherRace()
    {
        RaceManager raceManager = Multiplayer;
        if (!CheckCanLeaveResult()) return;
        bool hasNewLeague = RaceData.CurrentLeague != RaceData.PreviousLeague;
        if (!hasNewLeague && !CheckOnline()) return;
        bool mustPayEntryFee = !hasNewLeague && raceManager.Lobby.FreeTrialsLeft == 0;
        if (mustPayEntryFee && Wallet.GetMissingAmount(Currency.Coin, RaceData.EntryFee) is > 0 and var missingCoins)
        {
            raceManager.ResultScreen.ShowMissingCoins(missingCoins);
            return;
        }
        raceManager.LeaveRace();
        OpenRaceLobby();
        raceManager.Lobby.SetSearchMode(false);
        if (!hasNewLeague) SearchRace();
    }

    // ---- Coin animation

    /// <summary>Lets the reward coins fly from the player's row to the coin counter, one after the other.</summary>
    private static void AnimateRewardCoins()
    {
        for (int coin = 0; coin < FlyingCoinCount; coin++)
            Instance.CallAfter(FirstCoinDelaySeconds + coin * NextCoinDelaySeconds, Instance.ShowNextRewardCoin);
    }

    private void ShowNextRewardCoin()
    {
        if (!IsRaceResultShown || Racers.Find(static racer => racer.IsLocal) is not { } me) return;
        Hero.ShowFlyingCoin(RaceData.CoinStartPositions[me.UniqueRank - 1], new(Multiplayer.ResultScreen.CoinCounterX, 472, 0));
        CallAfter(CoinFlightSeconds, PlayRewardCoinSound);
    }

    private static void PlayRewardCoinSound()
    {
        if (IsRaceResultShown) Hero.PlaySound(SoundEffect.Coin);
    }
}

public sealed partial class Hero
{
    internal const float CoinFlightSpeed = 0.72f;

    /// <summary>Lets a coin fly across the screen. Both positions are in a layout of 320 × 480 units, with the origin at the lower left.</summary>
    internal void ShowFlyingCoin(Vector3 startPosition, Vector3 targetPosition) => IconFlights.Add(new(
        ConvertLayoutToScreen(startPosition), new(LayoutUnits.ScaleX(300), LayoutUnits.ScaleY(240), -10), ConvertLayoutToScreen(targetPosition),
        0, CoinFlightSpeed, 22, 22, 28, 28, 16, 16, CoinIcon, false));

    private static Vector3 ConvertLayoutToScreen(Vector3 layoutPosition) =>
        new(LayoutUnits.ScaleX(layoutPosition.X), LayoutUnits.ScaleY(480 - layoutPosition.Y), 0);
}
