using System.Numerics;

namespace Game;

// The letters of the word that a mission asks for, and others that don't belong to it.
public sealed partial class QEL_PathInfo
{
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

        bool alley = StreetMap.IsAlley(street), ofWord = false;
        int laid = pObj.missionObj_PlacedDetails.Count(letter => letter.nPathId == street);
        float end = pathLength[street] - 3, cursor = laid > 0 ? 6 + LetterWidth : 4;
        if (street == currentPathIndex && !bTraverseReverse) cursor += fGameStrtDist; // the hero starts here, so there are no letters behind him
        int obstaclePercent = QEL_Hero.Racing ? 80 : 30;
        for (int steps = 0; laid < maxLetters && steps < LetterSteps && cursor < end; steps++)
        {
            NextObject ahead = pObj.GetNextObject(cursor, end, 0.5f);
            float spread = ItemPlacer.DrawSpread(RandomStreams.Letters, QEL_Constants.fRandValFrObjPlacing), spot = cursor, lane = LaneChooser.Lanes[steps % 3], height = 0.3f;
            if (RandomStreams.Letters(0, 100) < obstaclePercent && ahead.IsPassable && ahead.Distance - cursor < ahead.Gap + 2 + ahead.Width / 2)
            {
                (spot, lane, height) = (ahead.Distance, ahead.Lane, ahead.Kind == Collision_Based_Anim_Type.Collision_Type_Jump ? 0.75f : 0);
                bool near = HasLetterNear(street, spot);
                cursor = near ? ahead.Distance + ahead.Width / 2 : ahead.Distance + ahead.Gap + 7 + spread;
                if (near) continue;
            }
            else if (!ahead.HasRoomBefore(cursor + LetterWidth))
            {
                cursor = ahead.Distance + ahead.Width / 2;
                continue;
            }
            else
            {
                cursor += 7 + spread + ahead.Gap;
                if (HasLetterNear(street, spot) || findNxtObjIdBasedDistinRevPath(spot) is >= 0 and int behind && spot - pObj.obj[behind]!.fDistFrmStrtPnt < 1) continue;
            }
            if (spot >= end) continue;

            _ = RandomStreams.Letters(0, 100); // not used, but all racers must make the same number of draws
            lane = alley ? 0 : offset_Adjustment_fr_Splpowers(lane, street, spot);
            int letter = findLetterIdx(Word, ofWord);
            ofWord |= Word.Contains((char)QEL_ObjPlacing.Alphabetics[letter], StringComparison.Ordinal);
            placeItem(street, spot, lane, letter, new(0.25f, LetterWidth, height, 0.35f, 10, 4), progress);
            laid++;
        }
    }

    private bool HasLetterNear(int street, float distance)
    {
        Vector3 spot = findPos(street, distance, 0);
        return pObj.missionObj_PlacedDetails.Exists(letter => letter.nPathId == street && Vector3.Distance(letter.ObjPos, spot) < MinLetterDistance);
    }

    private static string Word => QEL_Hero.Racing
        ? string.Concat(QEL_GameView.pHero.pMissionData.MP_WordTobeFind) : QEL_GameView.pHero.pMissionData.WordTobeFind;

    /// <summary>
    /// Chooses the next letter: one that is still missing, one that has been found already, or one that
    /// the word doesn't have. If no missing letter has come for some time, it is always a missing one.
    /// </summary>
    public int findLetterIdx(string givenWord, bool isSelectOriginalChar)
    {
        double now = RunProgress.Now;
        if (!isSelectOriginalChar && now - QEL_Constants.fWF_OriginalCharPlacedTime > QEL_Constants.WF_ORIGINAL_CHAR_ELAPSE_TIME)
        {
            QEL_Constants.fWF_OriginalCharPlacedTime = (float)now;
            return drawMissingLetter(givenWord);
        }
        int drawn = RandomStreams.Letters(0, 100);
        if (!isSelectOriginalChar && drawn < QEL_GameView.pHero.pMissionData.nWF_OringinalCharPlacingProb) return drawMissingLetter(givenWord);

        QEL_CharArray[] slots = QEL_GameView.pHero.pCharArray;
        if (RandomStreams.Letters(0, 100) <= 19 && slots.Length > 0)
            for (int tries = 0; tries < FoundLetterTries; tries++)
                if (slots[RandomStreams.Letters(0, slots.Length)] is var slot && IsFound(slot)) return IndexOf(slot.character);
        for (int tries = 0; tries < LetterTries; tries++)
            if (DrawLetter() is var letter && !givenWord.Contains((char)QEL_ObjPlacing.Alphabetics[letter], StringComparison.Ordinal)) return letter;
        return DrawLetter();
    }

    private int drawMissingLetter(string word)
    {
        for (int tries = 0; tries < LetterTries && word.Length > 0; tries++)
        {
            char letter = word[RandomStreams.Letters(0, word.Length)];
            if (Array.Exists(QEL_GameView.pHero.pCharArray, slot => slot.character == letter && !IsFound(slot)) && IndexOf(letter) >= 0) return IndexOf(letter);
        }
        return DrawLetter();
    }

    // Whether a letter has been found. In a race it never counts as found, because racers have found different letters but must meet the same ones.
    private static bool IsFound(QEL_CharArray slot) => slot.isEnable && !QEL_Hero.Racing;

    private static int DrawLetter() => RandomStreams.Letters(0, QEL_ObjPlacing.Alphabetics.Length);

    private int IndexOf(char letter) => getIndexBasedonGivenValueinArray(ref QEL_ObjPlacing.Alphabetics, letter);

    public int getIndexBasedonGivenValueinArray(ref int[] arr, int val) => Array.IndexOf(arr, val);
}
