using System.Numerics;

namespace Game;

// Places letters on the streets: letters of the mission's word, and others that don't belong to it.
public sealed partial class QEL_PathInfo
{
    /// <summary>The maximum numbers of tried places on a street, and of random letters until one fits.</summary>
    private const int MaxLetterPlacesTried = 50, MaxLetterTries = 50, MaxFoundLetterTries = 10;
    private const float LetterSizeAlongStreet = 1, MinDistanceBetweenLetters = 5;

    public void WF_CharPlacementSel(List<int> PIDx, int originalcharProb, int charPer20m)
    {
        foreach (int streetIndex in PIDx) PlaceLettersOnStreet(streetIndex, charPer20m);
        QEL_ObjPlacing.wordPlacing(ref pObj.missionObj_PlacedDetails);
    }

    private void PlaceLettersOnStreet(int streetIndex, int lettersPer20Meters)
    {
        int maxLetters = (int)(pathLength[streetIndex] * lettersPer20Meters / 20);
        if (!PlacementContext.TryStartRefill(collItemPlacdTimeInPath, streetIndex, 20, RunProgress.GameTime)) return;
        objDetInCurPath(streetIndex);

        bool hasLetterOfWord = false;
        int letterCount = pObj.missionObj_PlacedDetails.Count(item => item.nPathId == streetIndex);
        float maxDistance = pathLength[streetIndex] - 3, searchStart = letterCount > 0 ? 6 + LetterSizeAlongStreet : 4;
        if (streetIndex == currentPathIndex && !bTraverseReverse) searchStart += fGameStrtDist; // the hero starts here, so there are no letters behind him
        int obstaclePercent = QEL_Hero.IsInRace ? 80 : 30;
        for (int steps = 0; letterCount < maxLetters && steps < MaxLetterPlacesTried && searchStart < maxDistance; steps++)
        {
            NextObject ahead = pObj.GetNextObject(searchStart, maxDistance, 0.5f);
            float extraGap = ItemPlacer.GetRandomExtraGap(RandomStreams.MissionLetters, QEL_Constants.fRandValFrObjPlacing);
            float distance = searchStart, laneOffset = LaneChooser.LaneOffsets[steps % 3], height = 0.3f;
            bool isPlacedAtObstacle = RandomStreams.MissionLetters(0, 100) < obstaclePercent
                && ahead.IsPassable && ahead.Distance - searchStart < ahead.MinGap + 2 + ahead.SizeAlongStreet / 2;
            if (isPlacedAtObstacle)
            {
                distance = ahead.Distance;
                laneOffset = ahead.NearestLaneOffset;
                height = ahead.Kind == Collision_Based_Anim_Type.Collision_Type_Jump ? 0.75f : 0;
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
                if (HasLetterNear(streetIndex, distance) || HasObjectCloseBefore(distance)) continue;
            }
            else
            {
                searchStart = ahead.Distance + ahead.SizeAlongStreet / 2;
                continue;
            }
            if (distance >= maxDistance) continue;

            _ = RandomStreams.MissionLetters(0, 100); // not used, but all racers must request the same random numbers
            laneOffset = StreetMap.IsAlley(streetIndex) ? 0 : offset_Adjustment_fr_Splpowers(laneOffset, streetIndex, distance);
            int letterIndex = findLetterIdx(MissionWord, hasLetterOfWord);
            hasLetterOfWord |= MissionWord.Contains((char)QEL_ObjPlacing.Alphabetics[letterIndex], StringComparison.Ordinal);
            PlaceMissionItem(streetIndex, distance, laneOffset, letterIndex, new(0.25f, LetterSizeAlongStreet, height, 0.35f, 10, 4));
            letterCount++;
        }
    }

    private bool HasLetterNear(int streetIndex, float distance)
    {
        Vector3 position = findPos(streetIndex, distance, 0);
        return pObj.missionObj_PlacedDetails.Exists(letter => letter.nPathId == streetIndex
            && Vector3.Distance(letter.ObjPos, position) < MinDistanceBetweenLetters);
    }

    private bool HasObjectCloseBefore(float distance)
    {
        int index = findNxtObjIdBasedDistinRevPath(distance);
        return index >= 0 && distance - pObj.obj[index]!.fDistFrmStrtPnt < 1;
    }

    /// <summary>The word that the player has to find. In a race, all words are joined without spaces.</summary>
    private static string MissionWord => QEL_Hero.IsInRace
        ? string.Concat(QEL_GameView.pHero.pMissionData.MP_WordTobeFind) : QEL_GameView.pHero.pMissionData.WordTobeFind;

    /// <summary>
    /// Returns the alphabet index of the next letter: one that is still missing in the word, one that was already found, or one that isn't in the
    /// word. If no missing letter has appeared for some time, a missing one is chosen.
    /// </summary>
    /// <param name="isSelectOriginalChar">Whether the street already has a letter of the word. In this case, no missing letter is chosen.</param>
    public int findLetterIdx(string givenWord, bool isSelectOriginalChar)
    {
        double currentTime = RunProgress.GameTime;
        if (!isSelectOriginalChar && currentTime - QEL_Constants.fWF_OriginalCharPlacedTime > QEL_Constants.WF_ORIGINAL_CHAR_ELAPSE_TIME)
        {
            QEL_Constants.fWF_OriginalCharPlacedTime = (float)currentTime;
            return ChooseMissingLetterIndex(givenWord);
        }
        int missingLetterRandom = RandomStreams.MissionLetters(0, 100);
        if (!isSelectOriginalChar && missingLetterRandom < QEL_GameView.pHero.pMissionData.nWF_OringinalCharPlacingProb)
            return ChooseMissingLetterIndex(givenWord);

        QEL_CharArray[] slots = QEL_GameView.pHero.pCharArray;
        bool wantsFoundLetter = RandomStreams.MissionLetters(0, 100) <= 19 && slots.Length > 0;
        for (int tries = 0; wantsFoundLetter && tries < MaxFoundLetterTries; tries++)
        {
            QEL_CharArray slot = slots[RandomStreams.MissionLetters(0, slots.Length)];
            if (IsLetterFound(slot)) return GetAlphabetIndex(slot.character);
        }
        for (int tries = 0; tries < MaxLetterTries; tries++)
        {
            int letterIndex = GetRandomLetterIndex();
            bool isInWord = givenWord.Contains((char)QEL_ObjPlacing.Alphabetics[letterIndex], StringComparison.Ordinal);
            if (!isInWord) return letterIndex;
        }
        return GetRandomLetterIndex();
    }

    private int ChooseMissingLetterIndex(string word)
    {
        for (int tries = 0; tries < MaxLetterTries && word.Length > 0; tries++)
        {
            char letter = word[RandomStreams.MissionLetters(0, word.Length)];
            bool isMissing = Array.Exists(QEL_GameView.pHero.pCharArray, slot => slot.character == letter && !IsLetterFound(slot));
            if (isMissing && GetAlphabetIndex(letter) >= 0) return GetAlphabetIndex(letter);
        }
        return GetRandomLetterIndex();
    }

    /// <summary>Whether the hero has found a letter of the word. Always false in a race, because all racers must meet the same letters.</summary>
    private static bool IsLetterFound(QEL_CharArray letterSlot) => letterSlot.isEnable && !QEL_Hero.IsInRace;

    private static int GetRandomLetterIndex() => RandomStreams.MissionLetters(0, QEL_ObjPlacing.Alphabetics.Length);

    private int GetAlphabetIndex(char letter) => getIndexBasedonGivenValueinArray(ref QEL_ObjPlacing.Alphabetics, letter);

    public int getIndexBasedonGivenValueinArray(ref int[] arr, int val) => Array.IndexOf(arr, val);
}
