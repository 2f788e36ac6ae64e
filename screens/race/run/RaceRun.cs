using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace Game;

/// <summary>
/// The hero's run in a race: shows the player's points (<see cref="RaceScore"/>) and sends them to the room, and ends the run when the time is up. Each run
/// has its own instance, which does nothing outside of races.
/// </summary>
internal sealed class RaceRun(Run run, RaceManager raceManager, Screens screens)
{
    private const float ResultDelaySeconds = 1, ScoreSendIntervalSeconds = 3;

    private float secondsSinceCoinScoreSent, secondsSinceChaseScoreSent;
    private ScheduledCall? scheduledResultCall; // shows the result after the time is up

    /// <inheritdoc cref="RaceScore"/>
    internal RaceScore Score { get; } = new(run);

    private RaceDisplay Display => raceManager.Display;

    // ---- The goal

    /// <summary>Prepares the display of the race, with a picture of its goal.</summary>
    public void PrepareRaceDisplay() => Display.ShowWidgetsForRaceKind(run.IsChase ? screens.Pictures.Chase : run.MissionType switch
    {
        MissionType.Collection => screens.Pictures.RequiredCollectionItem,
        MissionType.Word => screens.Pictures.Word,
        MissionType.Challenge => SetGoalTextAndGetPicture(),
        _ => null,
    });

    // Sets the goal text of a race, and returns the picture for it. The text contains no number, because the racer with the most jumps, slides,
    // throws or kicks wins.
    private Picture? SetGoalTextAndGetPicture()
    {
        (string goalText, string picturePath, Picture? picture) = run.Mission.ChallengeType switch
        {
            ChallengeType.Kick => (RemoveGoalNumber(Texts.HitRobberWithBalls, "2"), ScreenConstants.BallPicturePath,
                screens.Pictures.Balls[run.RequestedThrowables.BallKindIndex]),
            ChallengeType.Throw =>
                (RemoveGoalNumber(RequestedThrowables.BottleGoalTexts[run.RequestedThrowables.BottleKindIndex], "2"), ScreenConstants.BottlePicturePath,
                screens.Pictures.Throwables[run.RequestedThrowables.BottleKindIndex]),
            ChallengeType.Slide => (RemoveGoalNumber(Texts.SlideUnderObstaclesTemplate, "99"), ScreenConstants.SlidePicturePath, screens.Pictures.Slide),
            _ => (RemoveGoalNumber(Texts.JumpOverObstaclesTemplate, "99"), ScreenConstants.JumpPicturePath, screens.Pictures.Jump),
        };
        screens.GoalDescription.UpdateForChallengeRace(goalText, picturePath);
        return picture;

        string RemoveGoalNumber(string goalSentence, string number) => RemoveNumber(goalSentence, number, run.Language.Name);
    }

    /// <summary>
    /// Removes the number from a text, so that "Jump over 99 obstacles" becomes "Jump over obstacles". French needs an article instead. In Japanese,
    /// the counter word is removed too.
    /// </summary>
    internal static string RemoveNumber(string sentence, string number, string language) =>
        Regex.Replace(sentence, $"{number}[本個回]?", language == "French" ? "des" : "").Replace("  ", " ", StringComparison.Ordinal);

    // ---- Points

    public void OnObjectCollected(CollectedObject collected)
    {
        if (!run.IsRace) return;
        if (collected.Kind == CollectedKind.Coin) ShowCoinPickup(collected.Position);
        else if (collected.Kind is CollectedKind.MissionCoin or CollectedKind.Item or CollectedKind.Point) AddPoint(collected);
        else if (collected is { Kind: CollectedKind.Letter, Index: >= 0 }) ShowFoundLetter(collected.Index, collected.Letter, collected.Position);
    }

    /// <summary>
    /// Adds a point to the player's score. For a jump, slide or hit, the text "+1" flies to the score. Coins and items fly there themselves.
    /// </summary>
    private void AddPoint(CollectedObject collected)
    {
        if (collected.Kind == CollectedKind.Point)
            screens.IconFlights.FlyTextAcrossScreen("+1", collected.Position, IconFlights.GetDisplayPosition(Display.PointCounterWidget));
        Display.AnimatePointCounter();
        Score.AddPoint();
        raceManager.Standings.UpdateAndSendPlayerScore(Score.Points);
    }

    /// <summary>
    /// Animates the coin counter when a coin is collected. Except in a chase, the coin also flies to the counter. Does nothing if this race shows no
    /// coin counter.
    /// </summary>
    private void ShowCoinPickup(Vector3 coinPosition)
    {
        if (Display.CoinCounterWidget is not { } counter) return;
        if (run.IsMission)
        {
            Picture? coinPicture = run.ActivePowerUps.CoinValue switch
            {
                2 => screens.Pictures.GetPowerUp(PowerUpKind.DoubleCoins),
                3 => screens.Pictures.GetPowerUp(PowerUpKind.TripleCoins),
                _ => screens.Pictures.Coin,
            };
            screens.IconFlights.FlyPictureAcrossScreen(coinPicture, coinPosition, IconFlights.GetDisplayPosition(counter));
        }
        Display.AnimateCoinCounter();
    }

    // The words of a race follow each other without spaces, so the index of a letter says to which word it belongs.
    private void ShowFoundLetter(int letterIndex, char letter, Vector3 letterPosition)
    {
        int wordIndex = 0;
        string[] words = run.Mission.RaceWords;
        while (letterIndex >= words[wordIndex].Length) letterIndex -= words[wordIndex++].Length;
        Vector3 letterSlot = IconFlights.GetDisplayPosition(Display.MarkLetterAsFound(wordIndex, letterIndex));
        screens.IconFlights.FlyLetter(letter.ToString(), letterPosition, letterSlot, fontSize: 20);
        Score.AddLetter();
        Display.ShowLetterPoints(Score.LetterPoints);
        raceManager.Standings.UpdateAndSendPlayerScore(Score.LetterPoints);
    }

    /// <summary>Sends the score of a coin race or chase to the room every few seconds, because it changes too often to send each change.</summary>
    public void SendScoreIfDue()
    {
        if (!run.IsRace || run.Phase != RunPhase.Running || run.IsPaused) return;
        if (run.IsCoinMission) SendCoinScoreIfDue();
        else if (run.IsChase) SendChaseScoreIfDue();
    }

    internal void SendCoinScoreIfDue()
    {
        secondsSinceCoinScoreSent += Clock.DeltaTime;
        if (secondsSinceCoinScoreSent <= ScoreSendIntervalSeconds) return;
        secondsSinceCoinScoreSent = 0;
        SendCoinScore();
    }

    /// <summary>Sends the score of a coin race to the room.</summary>
    public void SendCoinScore()
    {
        raceManager.Standings.UpdateAndSendPlayerScore(Score.Points);
        RaceConnection.RoomClient.LocalPlayer.SetScore(Score.Points);
    }

    internal void SendChaseScoreIfDue()
    {
        secondsSinceChaseScoreSent += Clock.DeltaTime;
        if (secondsSinceChaseScoreSent <= ScoreSendIntervalSeconds) return;
        secondsSinceChaseScoreSent = 0;
        raceManager.Standings.UpdateAndSendPlayerScore(run.Score.Points);
    }

    // ---- The end

    /// <summary>Whether the run has ended because the time is up, and the result is about to appear.</summary>
    public bool IsResultPending => scheduledResultCall is { IsPending: true };

    public void OnRunEvent(RunEvent runEvent)
    {
        if (runEvent == RunEvent.RaceRunOver && !IsResultPending) EndRun();
    }

    private void EndRun()
    {
        bool hasFailed = run.Phase == RunPhase.Lost;
        int? finalScore = hasFailed && run.IsMission ? null : run.Score.Points; // with null, the current score is the final one
        if (raceManager.Controller is { IsTimeUp: true } && !screens.ReviveOfferDialog.IsVisible) EndRunAtTimeUp(sendsScore: !hasFailed);
        else raceManager.FinishRace(finalScore, hasFailed ? RaceEndReason.MissionLost : RaceEndReason.TimeUp);
    }

    private void EndRunAtTimeUp(bool sendsScore)
    {
        if (run.Hero.AnimationState is not (CharacterAnimation.Hit or CharacterAnimation.FallingIntoPit)) StopHeroAtTimeUp();
        scheduledResultCall = screens.CallAfter(ResultDelaySeconds, sendsScore ? ShowRaceResultWithScore : ShowRaceResult);
    }

    /// <summary>Stops the hero and shows the message that the time is up.</summary>
    private void StopHeroAtTimeUp()
    {
        run.RunEnd.LoseRunWithMessage(LossReason.TimeUp);
        run.Hero.Shadows.SetHeroShadowVisible(false);
    }

    /// <summary>Cancels the scheduled end of the run, so that the result of the race doesn't open twice.</summary>
    public void CancelScheduledResult() => scheduledResultCall?.Cancel();

    private void ShowRaceResultWithScore() => raceManager.FinishRace(run.Score.Points, RaceEndReason.TimeUp);

    private void ShowRaceResult() => raceManager.FinishRace(run.IsMission ? null : run.Score.Points, RaceEndReason.TimeUp);
}
