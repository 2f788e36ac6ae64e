using System.Numerics;

namespace Game;

/// <summary>
/// Places letters on the streets: letters of the mission's word, and others that don't belong to it. Each run has its own instance.
/// </summary>
internal sealed class LetterPlacer(Run run)
{
    /// <summary>The longest time until a letter is placed that the player still needs. Otherwise letters are random.</summary>
    internal const float MaxSecondsUntilNeededLetter = 20;

    /// <summary>The maximum numbers of tried places on a street, and of random letters until one fits.</summary>
    private const int MaxPlacesTriedPerStreet = 50, MaxLetterTries = 50, MaxFoundLetterTries = 10;
    private const float LetterSizeAlongStreet = 1, MinDistanceBetweenLetters = 5, StreetRefillIntervalSeconds = 20;

    /// <summary>When a letter was last placed because the player needed it.</summary>
    internal float LastNeededLetterTime { get; private set; }

    public void PrepareForMission(float currentTime) => LastNeededLetterTime = currentTime;

    /// <summary>Shifts the timer by the length of a revive, so that the revive doesn't count.</summary>
    public void ShiftTimer(float reviveSeconds) => LastNeededLetterTime += reviveSeconds;

    /// <param name="lastItemRefillTimeByStreet">The time at which each street last got letters; 0 for never.</param>
    public void PlaceLetters(PlacementContext context, int streetIndex, float[] lastItemRefillTimeByStreet)
    {
        float streetLength = context.Map.StreetLengths[streetIndex];
        int maxLetters = (int)(streetLength * run.Mission.LettersPer20Meters / 20);
        if (!PlacementContext.TryStartItemRefill(lastItemRefillTimeByStreet, streetIndex, StreetRefillIntervalSeconds, context.Progress.Time)) return;
        PlacedObjects placedObjects = context.PlacedObjects;
        StreetSearch search = placedObjects.SearchStreet(streetIndex);

        bool hasLetterOfWord = false;
        int letterCount = placedObjects.MissionItems.Count(item => item.StreetIndex == streetIndex);
        float maxDistance = streetLength - 3, searchStart = letterCount > 0 ? 6 + LetterSizeAlongStreet : 4;
        RunnerPath heroPath = run.Hero.Path;
        if (streetIndex == heroPath.CurrentStreetIndex && !heroPath.IsStreetReversed)
            searchStart += heroPath.StartDistanceFromStreetStart; // the hero starts here, so there are no letters behind him
        int obstaclePercent = run.IsRace ? 80 : 30;
        for (int steps = 0; letterCount < maxLetters && steps < MaxPlacesTriedPerStreet && searchStart < maxDistance; steps++)
        {
            NextObject ahead = search.GetNextObject(searchStart, maxDistance, 0.5f);
            float extraGap = ItemPlacer.GetRandomExtraGap(RandomStreams.MissionLetters, context.MaxRandomGap);
            float distance = searchStart, laneOffset = Lane.All[steps % 3], height = 0.3f;
            bool isPlacedAtObstacle = RandomStreams.MissionLetters(0, 100) < obstaclePercent
                && ahead.IsPassable && ahead.DistanceFromStreetStart - searchStart < ahead.MinGapToNextObject + 2 + ahead.SizeAlongStreet / 2;
            if (isPlacedAtObstacle)
            {
                distance = ahead.DistanceFromStreetStart;
                laneOffset = ahead.NearestLaneOffset;
                height = ahead.Kind == StreetObjectKind.JumpObstacle ? 0.75f : 0;
                if (HasLetterNear(context, streetIndex, distance))
                {
                    searchStart = ahead.DistanceFromStreetStart + ahead.SizeAlongStreet / 2;
                    continue;
                }
                searchStart = ahead.DistanceFromStreetStart + ahead.MinGapToNextObject + 7 + extraGap;
            }
            else if (ahead.LeavesRoomAt(searchStart + LetterSizeAlongStreet))
            {
                searchStart += 7 + extraGap + ahead.MinGapToNextObject;
                bool isCloseBehindObject = search.FindObjectBefore(distance) is { } previous && distance - previous.DistanceFromStreetStart < 1;
                if (isCloseBehindObject || HasLetterNear(context, streetIndex, distance)) continue;
            }
            else
            {
                searchStart = ahead.DistanceFromStreetStart + ahead.SizeAlongStreet / 2;
                continue;
            }
            if (distance >= maxDistance) continue;

            _ = RandomStreams.MissionLetters(0, 100); // not used, but all racers must request the same random numbers
            laneOffset = StreetMap.IsAlley(streetIndex) ? 0 : context.GetItemLaneOffset(laneOffset, streetIndex, distance);
            char letter = ChooseLetter(MissionWord, hasLetterOfWord, context.Progress.Time);
            hasLetterOfWord |= MissionWord.Contains(letter, StringComparison.Ordinal);
            context.AddMissionItem(streetIndex, distance, laneOffset, letter - 'A', new(0.25f, LetterSizeAlongStreet, height, 0.35f, 10, 4));
            letterCount++;
        }
    }

    private static bool HasLetterNear(PlacementContext context, int streetIndex, float distanceFromStreetStart)
    {
        Vector3 position = context.Map.GetPosition(streetIndex, distanceFromStreetStart);
        return context.PlacedObjects.MissionItems.Exists(letter => letter.StreetIndex == streetIndex
            && Vector3.Distance(letter.Position, position) < MinDistanceBetweenLetters);
    }

    /// <summary>The word that the player has to find. In a race, all words are joined without spaces.</summary>
    private string MissionWord => run.IsRace ? string.Concat(run.Mission.RaceWords) : run.Mission.Word;

    // ---- Choosing the letter

    /// <summary>
    /// Returns the next letter: one that is still missing in the word, one that was already found, or one that isn't in the word. If no missing
    /// letter has appeared for some time, a missing one is chosen.
    /// </summary>
    /// <param name="streetHasLetterOfWord">Whether the street already has a letter of the word. In this case, no missing letter is chosen.</param>
    private char ChooseLetter(string word, bool streetHasLetterOfWord, double currentTime)
    {
        if (!streetHasLetterOfWord && currentTime - LastNeededLetterTime > MaxSecondsUntilNeededLetter)
        {
            LastNeededLetterTime = (float)currentTime;
            return ChooseMissingLetter(word);
        }
        int missingLetterRandom = RandomStreams.MissionLetters(0, 100);
        if (!streetHasLetterOfWord && missingLetterRandom < run.Mission.MissingLetterPercent) return ChooseMissingLetter(word);

        IReadOnlyList<WordLetter> slots = run.WordMission.Letters;
        bool wantsFoundLetter = RandomStreams.MissionLetters(0, 100) <= 19 && slots.Count > 0;
        for (int tries = 0; wantsFoundLetter && tries < MaxFoundLetterTries; tries++)
        {
            WordLetter slot = slots[RandomStreams.MissionLetters(0, slots.Count)];
            if (IsLetterFound(slot)) return slot.Letter;
        }
        for (int tries = 0; tries < MaxLetterTries; tries++)
        {
            char letter = GetRandomLetter();
            if (!word.Contains(letter, StringComparison.Ordinal)) return letter;
        }
        return GetRandomLetter();
    }

    private char ChooseMissingLetter(string word)
    {
        for (int tries = 0; tries < MaxLetterTries && word.Length > 0; tries++)
        {
            char letter = word[RandomStreams.MissionLetters(0, word.Length)];
            bool isMissing = run.WordMission.Letters.Any(slot => slot.Letter == letter && !IsLetterFound(slot));
            if (isMissing && char.IsAsciiLetterUpper(letter)) return letter;
        }
        return GetRandomLetter();
    }

    /// <summary>Whether the hero has found a letter of the word. Always false in a race, because all racers must meet the same letters.</summary>
    private bool IsLetterFound(WordLetter letterSlot) => letterSlot.IsFound && !run.IsRace;

    private static char GetRandomLetter() => (char)('A' + RandomStreams.MissionLetters(0, 26));
}
