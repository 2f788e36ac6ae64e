using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace Game;

/// <summary>
/// The hero's run in a race: prepares the level, counts the player's points and sends them to the room, and ends the run when the time is up.
/// </summary>
internal sealed class RaceRun(Run run)
{
    /// <summary>The number of words in a word race.</summary>
    public const int WordCount = 5;

    private const float ResultDelaySeconds = 1, ScoreSendIntervalSeconds = 3;

    // The player's points. Word races count the found letters instead, and the letters of completed words twice. Chases use the points of the run.
    private int score, foundLetterCount;
    private readonly bool[] areWordsComplete = new bool[WordCount];

    private float secondsSinceCoinScoreSent, secondsSinceChaseScoreSent;
    private ScheduledCall? scheduledResultCall; // shows the result after the time is up

    private RaceManager RaceManager => run.RaceManager;
    private RaceDisplay Display => RaceManager.Display;

    // ---- The level

    /// <summary>Creates the mission data for the current race level.</summary>
    public void CreateMissionForRaceLevel()
    {
        LevelKind kind = run.Levels.LevelSequence.GetRaceLevelKind(run.LevelIndex);
        bool isPredefinedLevel = run.LevelIndex < run.Levels.LevelSequence.PredefinedRaceLevelCount;
        run.SetMission(isPredefinedLevel
            ? run.Levels.LevelGenerator.CreatePredefinedRaceLevel(kind) : run.Levels.LevelGenerator.GenerateRaceLevel(kind));
        run.Levels.StartStreets.ChooseStreetFor(run.Mission);
        run.Mission.ResetPlayerResults();
        run.Mission.SpeedFactor = 1;
        Analytics.ReportMission(run.LevelIndex, run.MissionType.GetAnalyticsName(), run.Mission.FailedRunCount);
    }

    // ---- The goal

    /// <summary>Prepares the display of the race, with a picture of its goal.</summary>
    public void PrepareRaceDisplay() => Display.ShowWidgetsForRaceKind(run.IsChase ? run.Pictures.Chase : run.MissionType switch
    {
        MissionType.Collection => run.Pictures.RequiredCollectionItem,
        MissionType.Word => run.Pictures.Word,
        MissionType.Challenge => SetGoalTextAndGetPicture(),
        _ => null,
    });

    // Sets the goal text of a race, and returns the picture for it. The text contains no number, because the racer with the most jumps, slides,
    // throws or kicks wins.
    private Picture? SetGoalTextAndGetPicture()
    {
        (string goalText, string picturePath, Picture? picture) = run.Mission.ChallengeType switch
        {
            ChallengeType.Kick => (RemoveGoalNumber(Texts.HitRobberWithBalls, "2"), Constants.BallPicturePath,
                run.Pictures.Balls[run.RequestedThrowables.BallKindIndex]),
            ChallengeType.Throw =>
                (RemoveGoalNumber(RequestedThrowables.BottleGoalTexts[run.RequestedThrowables.BottleKindIndex], "2"), Constants.BottlePicturePath,
                run.Pictures.Throwables[run.RequestedThrowables.BottleKindIndex]),
            ChallengeType.Slide => (RemoveGoalNumber(Texts.SlideUnderObstaclesTemplate, "99"), Constants.SlidePicturePath, run.Pictures.Slide),
            _ => (RemoveGoalNumber(Texts.JumpOverObstaclesTemplate, "99"), Constants.JumpPicturePath, run.Pictures.Jump),
        };
        run.GoalDescription.UpdateForChallengeRace(goalText, picturePath);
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

    /// <summary>Adds a point to the player's score. The text "+1" flies from this position in the town to the score.</summary>
    public void AddPoint(Vector3 textStartPosition)
    {
        run.IconFlights.FlyTextAcrossScreen("+1", textStartPosition, IconFlights.GetDisplayPosition(Display.PointCounterWidget));
        Display.AnimatePointCounter();
        RaceManager.Standings.UpdateAndSendPlayerScore(++score);
    }

    /// <summary>
    /// Animates the coin counter when a coin is collected. Except in a chase, the coin also flies to the counter. Does nothing if this race shows no
    /// coin counter.
    /// </summary>
    public void ShowCoinPickup(Vector3 coinPosition)
    {
        if (Display.CoinCounterWidget is not { } counter) return;
        if (run.IsMission)
        {
            Picture? coinPicture = run.PowerUps.CoinValue switch
            {
                2 => run.Pictures.GetPowerUp(PowerUpKind.DoubleCoins),
                3 => run.Pictures.GetPowerUp(PowerUpKind.TripleCoins),
                _ => run.Pictures.Coin,
            };
            run.IconFlights.FlyPictureAcrossScreen(coinPicture, coinPosition, IconFlights.GetDisplayPosition(counter));
        }
        Display.AnimateCoinCounter();
    }

    /// <summary>Marks a collected letter as found in a word race. Returns false if no word needs the letter.</summary>
    public bool TryAddLetter(char letter, Vector3 letterPosition)
    {
        int letterIndex = run.WordMission.MarkLetterAsFound(letter), wordIndex = 0;
        if (letterIndex < 0) return false;

        string[] words = run.Mission.RaceWords;
        while (letterIndex >= words[wordIndex].Length) letterIndex -= words[wordIndex++].Length;
        ShowFoundLetter(wordIndex, letter, letterIndex, letterPosition);
        return true;
    }

    private void ShowFoundLetter(int wordIndex, char letter, int letterIndex, Vector3 letterPosition)
    {
        Vector3 letterSlot = IconFlights.GetDisplayPosition(Display.MarkLetterAsFound(wordIndex, letterIndex));
        run.IconFlights.FlyLetter(letter.ToString(), letterPosition, letterSlot, fontSize: 20);
        foundLetterCount++;
        AddPointsForCompletedWords();
        Display.ShowFoundLetterCount(foundLetterCount);
        RaceManager.Standings.UpdateAndSendPlayerScore(foundLetterCount);
    }

    // Gives the player additional points for a completed word, one for each letter.
    private void AddPointsForCompletedWords()
    {
        int firstLetter = 0;
        for (int wordIndex = 0; wordIndex < run.Mission.RaceWords.Length; wordIndex++)
        {
            int length = run.Mission.RaceWords[wordIndex].Length;
            bool isNewlyComplete = !areWordsComplete[wordIndex] && run.WordMission.AreLettersFound(firstLetter, length);
            firstLetter += length;
            if (!isNewlyComplete) continue;
            areWordsComplete[wordIndex] = true;
            foundLetterCount += length;
        }
    }

    /// <summary>Sends the score of a coin race to the room every few seconds, because the score changes too often to send each change.</summary>
    public void SendCoinScoreIfDue()
    {
        secondsSinceCoinScoreSent += Clock.DeltaTime;
        if (secondsSinceCoinScoreSent <= ScoreSendIntervalSeconds) return;
        secondsSinceCoinScoreSent = 0;
        SendCoinScore();
    }

    /// <summary>Sends the score of a coin race to the room.</summary>
    public void SendCoinScore()
    {
        RaceManager.Standings.UpdateAndSendPlayerScore(score);
        RaceConnection.RoomClient.LocalPlayer.SetScore(score);
    }

    /// <summary>Sends the score of a chase to the room every few seconds, because the score changes too often to send each change.</summary>
    public void SendChaseScoreIfDue(int score)
    {
        secondsSinceChaseScoreSent += Clock.DeltaTime;
        if (secondsSinceChaseScoreSent <= ScoreSendIntervalSeconds) return;
        secondsSinceChaseScoreSent = 0;
        RaceManager.Standings.UpdateAndSendPlayerScore(score);
    }

    // ---- The end

    /// <summary>Whether the run has ended because the time is up, and the result is about to appear.</summary>
    public bool IsResultPending => scheduledResultCall is { IsPending: true };

    /// <summary>Ends the player's run with the given final score. With null, the current score is the final one.</summary>
    public void EndRun(int? finalScore, bool hasFailed)
    {
        if (IsResultPending) return;
        if (RaceManager.Controller is { IsTimeUp: true } && !run.Screens.ReviveOfferDialog.IsVisible) EndRunAtTimeUp(sendsScore: !hasFailed);
        else RaceManager.FinishRace(finalScore, hasFailed ? RaceEndReason.MissionLost : RaceEndReason.TimeUp);
    }

    private void EndRunAtTimeUp(bool sendsScore)
    {
        if (run.Hero.AnimationState is not (CharacterAnimation.Hit or CharacterAnimation.FallingIntoPit)) StopHeroAtTimeUp();
        scheduledResultCall = run.Screens.CallAfter(ResultDelaySeconds, sendsScore ? ShowRaceResultWithScore : ShowRaceResult);
    }

    /// <summary>Stops the hero and shows the message that the time is up.</summary>
    private void StopHeroAtTimeUp()
    {
        run.RunEnd.LoseRunWithMessage(LossReason.TimeUp);
        run.Hero.Shadows.SetHeroShadowVisible(false);
    }

    /// <summary>Cancels the scheduled end of the run, so that the result of the race doesn't open twice.</summary>
    public void CancelScheduledResult() => scheduledResultCall?.Cancel();

    private void ShowRaceResultWithScore() => RaceManager.FinishRace(run.Score.Points, RaceEndReason.TimeUp);

    private void ShowRaceResult() => RaceManager.FinishRace(run.IsMission ? null : run.Score.Points, RaceEndReason.TimeUp);
}
