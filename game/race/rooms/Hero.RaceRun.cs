using System.Numerics;
using Engine;

namespace Game;

// Races: counts the player's points, sends them to the room, and ends the run when the time is up.
public sealed partial class Hero
{
    private const float RaceResultDelaySeconds = 1, RaceIconFlightSpeed = 0.5f;

    private float secondsSinceCoinScoreSent;

    private static RaceData RaceData => GameView.RaceData;

    private static double RaceSecondsLeft => Math.Floor(GameView.RaceTimer is { IsRemoved: false } clock ? clock.SecondsUntilEnd : 0);

    /// <summary>Whether the race ends within three seconds, which is too late for a revive.</summary>
    internal static bool IsRaceNearlyOver => IsInRace && GameView.RaceTimer is { IsRemoved: false, HasRaceStarted: true } && RaceSecondsLeft <= 3;

    private static bool IsRaceTimeUp => GameView.RaceTimer is { IsRemoved: false, IsTimeUp: true };

    // ---- Points

    /// <summary>Adds a point to the player's score in the race. The text "+1" flies from this position in the town to the score.</summary>
    internal static void AddRacePoint(Vector3 textStartPosition)
    {
        RaceDisplay display = GameView.Hero.RaceDisplay;
        GameView.Hero.ShowFlyingText("+1", textStartPosition, display.GetHeaderWidget<Widget>("One_Obj/1Obj1_Text"));
        display.GetHeaderWidget<ClipPlayer>("One_Obj/1Obj1_Image").Play();
        SendRaceScore(++RaceData.Score);
    }

    internal static void SendRaceScore(int score) => RaceConnection.UpdateLocalPlayerScore(score);

    private void ShowFlyingText(string text, Vector3 startPosition, Widget targetWidget)
    {
        IconFlights.FlyTextAcrossScreen(text, startPosition, IconFlights.GetDisplayPosition(targetWidget), 16, RaceIconFlightSpeed);
    }

    /// <summary>
    /// Animates the coin counter when a coin is collected. Except in a chase, the coin also flies to the counter. Does nothing if this race shows no
    /// coin counter.
    /// </summary>
    internal static void ShowRaceCoinPickup(Vector3 coinPosition)
    {
        Hero hero = GameView.Hero;
        SceneObject counter = hero.RaceDisplay.Coins;
        if (!counter.IsVisible) return;
        if (hero.IsInMission)
        {
            Picture? coinPicture = hero.PowerUps.CoinValue switch
            {
                2 => hero.GetPowerUpIcon(PowerUpKind.DoubleCoins),
                3 => hero.GetPowerUpIcon(PowerUpKind.TripleCoins),
                _ => hero.CoinIcon,
            };
            Vector3 counterPosition = IconFlights.GetDisplayPosition(counter.GetWidget<Widget>("Coin"));
            hero.IconFlights.FlyPictureAcrossScreen(coinPicture, coinPosition, counterPosition, RaceIconFlightSpeed);
        }
        counter.Get<ClipPlayer>()!.Play();
    }

    /// <summary>Marks a collected letter as found in a word race. Returns false if no word needs the letter.</summary>
    internal static bool TryAddRaceLetter(char letter, Vector3 letterPosition) => GameView.Hero.TryAddLetterToWord(letter, letterPosition);

    private bool TryAddLetterToWord(char letter, Vector3 letterPosition)
    {
        int firstLetterIndex = 0;
        for (int wordIndex = 0; wordIndex < Mission.RaceWords.Length; wordIndex++)
        {
            int length = Mission.RaceWords[wordIndex].Length;
            for (int i = firstLetterIndex; i < Math.Min(firstLetterIndex + length, Letters.Length); i++)
                if (Letters[i].Letter == letter && !Letters[i].IsFound)
                {
                    Letters[i].IsFound = true;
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
        IconFlights.FlyLetter(letter.ToString(), letterPosition, IconFlights.GetDisplayPosition(letterWidget), fontSize: 20);
        RaceData.FoundLetterCount++;
        AddPointsForCompletedWords();
        RaceDisplay.GetHeaderWidget<Text>("Word_Text/Word_Score").Value = $"{RaceData.FoundLetterCount}";
        SendRaceScore(RaceData.FoundLetterCount);
    }

    /// <summary>Gives a racer additional points for a completed word, one for each letter.</summary>
    private void AddPointsForCompletedWords()
    {
        RaceData race = GameView.RaceData;
        int firstLetter = 0;
        for (int wordIndex = 0; wordIndex < Mission.RaceWords.Length; wordIndex++)
        {
            int length = Mission.RaceWords[wordIndex].Length;
            bool isComplete = length > 0 && Letters.Skip(firstLetter).Take(length).All(static letter => letter.IsFound);
            firstLetter += length;
            if (!isComplete || race.IsWordFound[wordIndex]) continue;
            race.IsWordFound[wordIndex] = true;
            race.FoundLetterCount += length;
        }
    }

    /// <summary>Sends the score of a coin race to the room every few seconds. It changes too often to send each change.</summary>
    private void SendCoinRaceScore()
    {
        secondsSinceCoinScoreSent += Clock.DeltaTime;
        if (secondsSinceCoinScoreSent <= RunScore.RaceScoreSendIntervalSeconds) return;
        secondsSinceCoinScoreSent = 0;
        SendRaceScore(RaceData.Score);
        RaceConnection.Rooms.LocalPlayer.SetScore(RaceData.Score);
    }

    /// <summary>
    /// Replaces the check whether a mission is completed, because a race has a time limit instead. Still updates the item that the hero carries.
    /// </summary>
    private void UpdateRaceMission()
    {
        if (CurrentMissionType == MissionType.BringBack) _ = TryFinishBringBackMission();
    }

    // ---- End of the run

    // Ends the player's run in a race. Null keeps the current score.
    internal void EndRaceRun(int? score, bool hasFailed)
    {
        if (IsScheduled(nameof(ShowRaceResult)) || IsScheduled(nameof(ShowRaceResultWithScore))) return;
        if (IsRaceTimeUp && GameView.ReviveDialog is not { IsVisible: true }) EndRaceAtTimeUp(sendsScore: !hasFailed);
        else GameView.FinishRace(score, hasFailed ? RaceEndReason.MissionLost : RaceEndReason.TimeUp);
    }

    private void EndRaceAtTimeUp(bool sendsScore)
    {
        if (AnimationState is not (CharacterAnimation.Hit or CharacterAnimation.FallingIntoPit)) StopHeroAtTimeUp();
        CallAfter(RaceResultDelaySeconds, sendsScore ? ShowRaceResultWithScore : ShowRaceResult);
    }

    /// <summary>Stops the hero and shows the message that the time is up.</summary>
    private void StopHeroAtTimeUp()
    {
        LoseRunWithMessage(Constants.TimeUp);
        GameView.SetVisible(HeroShadow, false);
    }

    /// <summary>Cancels the scheduled end of the run, so that the result of the race doesn't open twice.</summary>
    internal void CancelScheduledRaceEnd()
    {
        CancelCalls(nameof(ShowRaceResult));
        CancelCalls(nameof(ShowRaceResultWithScore));
    }

    internal void ShowRaceResultWithScore() => GameView.FinishRace(RunScore.Points, RaceEndReason.TimeUp);

    internal void ShowRaceResult() => GameView.FinishRace(IsInMission ? null : RunScore.Points, RaceEndReason.TimeUp);

    // ---- Panels

    // Shows the race panels of this screen, and hides the other race panels. Returns true if the screen needs no other panels.
    private bool TryShowOnlyRacePanels(GameScreen screen)
    {
        RaceManager raceManager = GameView.Multiplayer;
        if (raceManager.LobbyPanel is null) return false;

        bool isResultScreen = screen == GameScreen.RaceOver;
        GameView.SetVisible(raceManager.LobbyPanel, screen == GameScreen.RaceLobby);
        GameView.SetVisible(raceManager.ResultPanel, isResultScreen);
        if (!isResultScreen) GameView.SetVisible(raceManager.LeaveResultDialog, false);
        if (!IsInRace) return false;

        GameView.SetVisible(raceManager.RaceDisplayPanel, screen == GameScreen.InRun);
        if (screen == GameScreen.RobberCaught)
        {
            GameView.ChangeScreen(GameScreen.None);
            ContinueAfterCatch(); // a race doesn't wait for a tap: the next robber comes at once
            return true;
        }
        return screen == GameScreen.InRun;
    }
}
