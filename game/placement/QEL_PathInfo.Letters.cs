using System.Numerics;

namespace Game;

// Places letters on the streets: those of the word that a mission asks for, and others that don't belong to it.
public sealed partial class QEL_PathInfo
{
    /// <summary>How many places on a street are tried, and how often a random letter is chosen until it suits.</summary>
    private const int LetterSteps = 50, LetterTries = 50, FoundLetterTries = 10;
    private const float LetterWidth = 1, MinLetterDistance = 5;

    public void WF_CharPlacementSel(List<int> PIDx, int originalcharProb, int charPer20m)
    {
        RunProgress progress = RunProgress;
        foreach (int street in PIDx) placeLetters(street, charPer20m, progress);
        QEL_ObjPlacing.wordPlacing(ref pObj.missionObj_PlacedDetails);
    }

    private void placeLetters(int street, int lettersPer20, in RunProgress progress)
    {
        int maxLetters = (int)(pathLength[street] * lettersPer20 / 20);
        if (!PlacementContext.TryRefill(collItemPlacdTimeInPath, street, 20, progress.Now)) return;
        objDetInCurPath(street);

        bool hasLetterOfWord = false;
        int count = pObj.missionObj_PlacedDetails.Count(item => item.nPathId == street);
        float end = pathLength[street] - 3, searchStart = count > 0 ? 6 + LetterWidth : 4;
        if (street == currentPathIndex && !bTraverseReverse) searchStart += fGameStrtDist; // the hero starts here, so there are no letters behind him
        int obstaclePercent = QEL_Hero.Racing ? 80 : 30;
        for (int steps = 0; count < maxLetters && steps < LetterSteps && searchStart < end; steps++)
        {
            NextObject ahead = pObj.GetNextObject(searchStart, end, 0.5f);
            float spread = ItemPlacer.DrawSpread(RandomStreams.Letters, QEL_Constants.fRandValFrObjPlacing);
            float distance = searchStart, lane = LaneChooser.Lanes[steps % 3], height = 0.3f;
            bool isPlacedAtObstacle = RandomStreams.Letters(0, 100) < obstaclePercent
                && ahead.IsPassable && ahead.Distance - searchStart < ahead.Gap + 2 + ahead.Width / 2;
            if (isPlacedAtObstacle)
            {
                distance = ahead.Distance;
                lane = ahead.Lane;
                height = ahead.Kind == Collision_Based_Anim_Type.Collision_Type_Jump ? 0.75f : 0;
                if (HasLetterNear(street, distance))
                {
                    searchStart = ahead.Distance + ahead.Width / 2;
                    continue;
                }
                searchStart = ahead.Distance + ahead.Gap + 7 + spread;
            }
            else if (ahead.HasRoomBefore(searchStart + LetterWidth))
            {
                searchStart += 7 + spread + ahead.Gap;
                if (HasLetterNear(street, distance) || HasObjectCloseBefore(distance)) continue;
            }
            else
            {
                searchStart = ahead.Distance + ahead.Width / 2;
                continue;
            }
            if (distance >= end) continue;

            _ = RandomStreams.Letters(0, 100); // not used, but all racers must request the same random numbers
            lane = StreetMap.IsAlley(street) ? 0 : offset_Adjustment_fr_Splpowers(lane, street, distance);
            int letter = findLetterIdx(Word, hasLetterOfWord);
            hasLetterOfWord |= Word.Contains((char)QEL_ObjPlacing.Alphabetics[letter], StringComparison.Ordinal);
            placeItem(street, distance, lane, letter, new(0.25f, LetterWidth, height, 0.35f, 10, 4), progress);
            count++;
        }
    }

    private bool HasLetterNear(int street, float distance)
    {
        Vector3 position = findPos(street, distance, 0);
        return pObj.missionObj_PlacedDetails.Exists(letter => letter.nPathId == street
            && Vector3.Distance(letter.ObjPos, position) < MinLetterDistance);
    }

    private bool HasObjectCloseBefore(float distance)
    {
        int index = findNxtObjIdBasedDistinRevPath(distance);
        return index >= 0 && distance - pObj.obj[index]!.fDistFrmStrtPnt < 1;
    }

    /// <summary>The word that the mission asks for. In a race, these are all words without the spaces between them.</summary>
    private static string Word => QEL_Hero.Racing
        ? string.Concat(QEL_GameView.pHero.pMissionData.MP_WordTobeFind) : QEL_GameView.pHero.pMissionData.WordTobeFind;

    /// <summary>
    /// Chooses the next letter and returns its index in the alphabet. It is one that is still missing, one that has been found
    /// already, or one that the word doesn't have. If no missing letter has been placed for some time, it is always a missing one.
    /// </summary>
    /// <param name="isSelectOriginalChar">Whether the street already has a letter of the word.</param>
    public int findLetterIdx(string givenWord, bool isSelectOriginalChar)
    {
        double now = RunProgress.Now;
        if (!isSelectOriginalChar && now - QEL_Constants.fWF_OriginalCharPlacedTime > QEL_Constants.WF_ORIGINAL_CHAR_ELAPSE_TIME)
        {
            QEL_Constants.fWF_OriginalCharPlacedTime = (float)now;
            return drawMissingLetter(givenWord);
        }
        int missingLetterRandom = RandomStreams.Letters(0, 100);
        if (!isSelectOriginalChar && missingLetterRandom < QEL_GameView.pHero.pMissionData.nWF_OringinalCharPlacingProb)
            return drawMissingLetter(givenWord);

        QEL_CharArray[] slots = QEL_GameView.pHero.pCharArray;
        bool wantsFoundLetter = RandomStreams.Letters(0, 100) <= 19 && slots.Length > 0;
        for (int tries = 0; wantsFoundLetter && tries < FoundLetterTries; tries++)
        {
            QEL_CharArray slot = slots[RandomStreams.Letters(0, slots.Length)];
            if (IsFound(slot)) return IndexOf(slot.character);
        }
        for (int tries = 0; tries < LetterTries; tries++)
        {
            int letter = DrawLetter();
            bool isInWord = givenWord.Contains((char)QEL_ObjPlacing.Alphabetics[letter], StringComparison.Ordinal);
            if (!isInWord) return letter;
        }
        return DrawLetter();
    }

    private int drawMissingLetter(string word)
    {
        for (int tries = 0; tries < LetterTries && word.Length > 0; tries++)
        {
            char letter = word[RandomStreams.Letters(0, word.Length)];
            bool isMissing = Array.Exists(QEL_GameView.pHero.pCharArray, slot => slot.character == letter && !IsFound(slot));
            if (isMissing && IndexOf(letter) >= 0) return IndexOf(letter);
        }
        return DrawLetter();
    }

    /// <summary>
    /// Whether the hero has found a letter of the word. In a race this is always false, because each racer has found other letters, but all of them
    /// must meet the same ones.
    /// </summary>
    private static bool IsFound(QEL_CharArray slot) => slot.isEnable && !QEL_Hero.Racing;

    private static int DrawLetter() => RandomStreams.Letters(0, QEL_ObjPlacing.Alphabetics.Length);

    private int IndexOf(char letter) => getIndexBasedonGivenValueinArray(ref QEL_ObjPlacing.Alphabetics, letter);

    public int getIndexBasedonGivenValueinArray(ref int[] arr, int val) => Array.IndexOf(arr, val);
}
