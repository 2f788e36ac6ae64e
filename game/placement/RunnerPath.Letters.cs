using System.Numerics;

namespace Game;

// Places letters on the streets: letters of the mission's word, and others that don't belong to it.
public sealed partial class RunnerPath
{
    /// <summary>The longest time until a letter is placed that the player still needs. Otherwise letters are random.</summary>
    internal const float MaxNeededLetterDelaySeconds = 20;

    /// <summary>The maximum numbers of tried places on a street, and of random letters until one fits.</summary>
    private const int MaxLetterPlacesTried = 50, MaxLetterTries = 50, MaxFoundLetterTries = 10;
    private const float LetterSizeAlongStreet = 1, MinDistanceBetweenLetters = 5;

    internal static float LastNeededLetterTime;

    private void PlaceLetters(List<int> streetIndices, int lettersPer20Meters)
    {
        foreach (int streetIndex in streetIndices) PlaceLettersOnStreet(streetIndex, lettersPer20Meters);
        StreetObjectPool.ShowLetters(PlacedObjects.MissionItems);
    }

    private void PlaceLettersOnStreet(int streetIndex, int lettersPer20Meters)
    {
        int maxLetters = (int)(StreetLengths[streetIndex] * lettersPer20Meters / 20);
        if (!PlacementContext.TryStartRefill(LastRefillTimeByStreet, streetIndex, 20, RunProgress.GameTime)) return;
        StreetSearch search = PlacedObjects.SearchStreet(streetIndex);

        bool hasLetterOfWord = false;
        int letterCount = PlacedObjects.MissionItems.Count(item => item.StreetIndex == streetIndex);
        float maxDistance = StreetLengths[streetIndex] - 3, searchStart = letterCount > 0 ? 6 + LetterSizeAlongStreet : 4;
        if (streetIndex == CurrentStreetIndex && !IsReversed) searchStart += StartDistance; // the hero starts here, so there are no letters behind him
        int obstaclePercent = Hero.IsInRace ? 80 : 30;
        for (int steps = 0; letterCount < maxLetters && steps < MaxLetterPlacesTried && searchStart < maxDistance; steps++)
        {
            NextObject ahead = search.GetNextObject(searchStart, maxDistance, 0.5f);
            float extraGap = ItemPlacer.GetRandomExtraGap(RandomStreams.MissionLetters, MaxRandomGap);
            float distance = searchStart, laneOffset = Lane.All[steps % 3], height = 0.3f;
            bool isPlacedAtObstacle = RandomStreams.MissionLetters(0, 100) < obstaclePercent
                && ahead.IsPassable && ahead.Distance - searchStart < ahead.MinGap + 2 + ahead.SizeAlongStreet / 2;
            if (isPlacedAtObstacle)
            {
                distance = ahead.Distance;
                laneOffset = ahead.NearestLaneOffset;
                height = ahead.Kind == StreetObjectKind.JumpObstacle ? 0.75f : 0;
                if (HasLetterNear(streetIndex, distance))
                {
                    searchStart = ahead.Distance + ahead.SizeAlongStreet / 2;
                    continue;
                }
                searchStart = ahead.Distance + ahead.MinGap + 7 + extraGap;
            }
            else if (ahead.LeavesRoomAt(searchStart + LetterSizeAlongStreet))
            {
                searchStart += 7 + extraGap + ahead.MinGap;
                bool isCloseBehindObject = search.FindObjectBefore(distance) is { } previous && distance - previous.DistanceFromStart < 1;
                if (isCloseBehindObject || HasLetterNear(streetIndex, distance)) continue;
            }
            else
            {
                searchStart = ahead.Distance + ahead.SizeAlongStreet / 2;
                continue;
            }
            if (distance >= maxDistance) continue;

            _ = RandomStreams.MissionLetters(0, 100); // not used, but all racers must request the same random numbers
            laneOffset = StreetMap.IsAlley(streetIndex) ? 0 : GetLaneOffsetAvoidingItems(laneOffset, streetIndex, distance);
            char letter = ChooseLetter(MissionWord, hasLetterOfWord);
            hasLetterOfWord |= MissionWord.Contains(letter, StringComparison.Ordinal);
            PlaceMissionItem(streetIndex, distance, laneOffset, letter - 'A', new(0.25f, LetterSizeAlongStreet, height, 0.35f, 10, 4));
            letterCount++;
        }
    }

    private bool HasLetterNear(int streetIndex, float distance)
    {
        Vector3 position = GetStreetPosition(streetIndex, distance, 0);
        return PlacedObjects.MissionItems.Exists(letter => letter.StreetIndex == streetIndex
            && Vector3.Distance(letter.Position, position) < MinDistanceBetweenLetters);
    }

    /// <summary>The word that the player has to find. In a race, all words are joined without spaces.</summary>
    private static string MissionWord => Hero.IsInRace
        ? string.Concat(GameView.Hero.Mission.RaceWords) : GameView.Hero.Mission.Word;

    /// <summary>
    /// Returns the next letter: one that is still missing in the word, one that was already found, or one that isn't in the word. If no missing letter
    /// has appeared for some time, a missing one is chosen.
    /// </summary>
    /// <param name="hasLetterOfWord">Whether the street already has a letter of the word. In this case, no missing letter is chosen.</param>
    private char ChooseLetter(string word, bool hasLetterOfWord)
    {
        double currentTime = RunProgress.GameTime;
        if (!hasLetterOfWord && currentTime - LastNeededLetterTime > MaxNeededLetterDelaySeconds)
        {
            LastNeededLetterTime = (float)currentTime;
            return ChooseMissingLetter(word);
        }
        int missingLetterRandom = RandomStreams.MissionLetters(0, 100);
        if (!hasLetterOfWord && missingLetterRandom < GameView.Hero.Mission.MissingLetterPercent) return ChooseMissingLetter(word);

        WordLetter[] slots = GameView.Hero.Letters;
        bool wantsFoundLetter = RandomStreams.MissionLetters(0, 100) <= 19 && slots.Length > 0;
        for (int tries = 0; wantsFoundLetter && tries < MaxFoundLetterTries; tries++)
        {
            WordLetter slot = slots[RandomStreams.MissionLetters(0, slots.Length)];
            if (IsLetterFound(slot)) return slot.Letter;
        }
        for (int tries = 0; tries < MaxLetterTries; tries++)
        {
            char letter = GetRandomLetter();
            if (!word.Contains(letter, StringComparison.Ordinal)) return letter;
        }
        return GetRandomLetter();
    }

    private static char ChooseMissingLetter(string word)
    {
        for (int tries = 0; tries < MaxLetterTries && word.Length > 0; tries++)
        {
            char letter = word[RandomStreams.MissionLetters(0, word.Length)];
            bool isMissing = Array.Exists(GameView.Hero.Letters, slot => slot.Letter == letter && !IsLetterFound(slot));
            if (isMissing && char.IsAsciiLetterUpper(letter)) return letter;
        }
        return GetRandomLetter();
    }

    /// <summary>Whether the hero has found a letter of the word. Always false in a race, because all racers must meet the same letters.</summary>
    private static bool IsLetterFound(WordLetter letterSlot) => letterSlot.IsFound && !Hero.IsInRace;

    private static char GetRandomLetter() => (char)('A' + RandomStreams.MissionLetters(0, 26));
}
