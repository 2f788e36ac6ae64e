using System.Numerics;

namespace Game;

// The letters of the word that a mission asks for, and others that don't belong to it.
public sealed partial class QEL_PathInfo
{
    private const int LetterSteps = 50, LetterTries = 50, FoundLetterTries = 10;
    private const float LetterWidth = 1, LettersApart = 5;

    public void WF_CharPlacementSel(List<int> PIDx, int originalcharProb, int charPer20m)
    {
        Standpoint progress = Standpoint;
        foreach (int street in PIDx) layLetters(street, charPer20m, progress);
        QEL_ObjPlacing.wordPlacing(ref pObj.missionObj_PlacedDetails);
    }

    private void layLetters(int street, int lettersPer20, in Standpoint progress)
    {
        int maxLetters = (int)(pathLength[street] * lettersPer20 / 20);
        if (!Filling.Replenish(collItemPlacdTimeInPath, street, 20, progress.Now)) return;
        objDetInCurPath(street);

        bool alley = StreetMap.Alley(street), ofWord = false;
        int laid = pObj.missionObj_PlacedDetails.Count(letter => letter.nPathId == street);
        float end = pathLength[street] - 3, cursor = laid > 0 ? 6 + LetterWidth : 4;
        if (street == currentPathIndex && !bTraverseReverse) cursor += fGameStrtDist; // the hero starts here, so there are no letters behind him
        int obstaclePercent = QEL_Hero.Racing ? 80 : 30;
        for (int steps = 0; laid < maxLetters && steps < LetterSteps && cursor < end; steps++)
        {
            Ahead ahead = pObj.NextThing(cursor, end, 0.5f);
            float spread = ItemWalk.Spread(Draws.Letters, QEL_Constants.fRandValFrObjPlacing), spot = cursor, lane = FreeLane.Lanes[steps % 3], height = 0.3f;
            if (Draws.Letters(0, 100) < obstaclePercent && ahead.Passable && ahead.At - cursor < ahead.Gap + 2 + ahead.Width / 2)
            {
                (spot, lane, height) = (ahead.At, ahead.Lane, ahead.Kind == Collision_Based_Anim_Type.Collision_Type_Jump ? 0.75f : 0);
                bool near = LetterNear(street, spot);
                cursor = near ? ahead.At + ahead.Width / 2 : ahead.At + ahead.Gap + 7 + spread;
                if (near) continue;
            }
            else if (!ahead.Leaves(cursor + LetterWidth))
            {
                cursor = ahead.At + ahead.Width / 2;
                continue;
            }
            else
            {
                cursor += 7 + spread + ahead.Gap;
                if (LetterNear(street, spot) || findNxtObjIdBasedDistinRevPath(spot) is >= 0 and int behind && spot - pObj.obj[behind]!.fDistFrmStrtPnt < 1) continue;
            }
            if (spot >= end) continue;

            _ = Draws.Letters(0, 100); // not used, but all racers must make the same number of draws
            lane = alley ? 0 : offset_Adjustment_fr_Splpowers(lane, street, spot);
            int letter = findLetterIdx(Word, ofWord);
            ofWord |= Word.Contains((char)QEL_ObjPlacing.Alphabetics[letter], StringComparison.Ordinal);
            layItem(street, spot, lane, letter, new(0.25f, LetterWidth, height, 0.35f, 10, 4), progress);
            laid++;
        }
    }

    private bool LetterNear(int street, float distance)
    {
        Vector3 spot = findPos(street, distance, 0);
        return pObj.missionObj_PlacedDetails.Exists(letter => letter.nPathId == street && Vector3.Distance(letter.ObjPos, spot) < LettersApart);
    }

    private static string Word => QEL_Hero.Racing
        ? string.Concat(QEL_GameView.pHero.pMissionData.MP_WordTobeFind) : QEL_GameView.pHero.pMissionData.WordTobeFind;

    /// <summary>
    /// Chooses the next letter: one that is still missing, one that has been found already, or one that
    /// the word doesn't have. If no missing letter has come for some time, it is always a missing one.
    /// </summary>
    public int findLetterIdx(string givenWord, bool isSelectOriginalChar)
    {
        double now = Standpoint.Now;
        if (!isSelectOriginalChar && now - QEL_Constants.fWF_OriginalCharPlacedTime > QEL_Constants.WF_ORIGINAL_CHAR_ELAPSE_TIME)
        {
            QEL_Constants.fWF_OriginalCharPlacedTime = (float)now;
            return missingLetter(givenWord);
        }
        int drawn = Draws.Letters(0, 100);
        if (!isSelectOriginalChar && drawn < QEL_GameView.pHero.pMissionData.nWF_OringinalCharPlacingProb) return missingLetter(givenWord);

        QEL_CharArray[] slots = QEL_GameView.pHero.pCharArray;
        if (Draws.Letters(0, 100) <= 19 && slots.Length > 0)
            for (int tries = 0; tries < FoundLetterTries; tries++)
                if (slots[Draws.Letters(0, slots.Length)] is var slot && Found(slot)) return IndexOf(slot.character);
        for (int tries = 0; tries < LetterTries; tries++)
            if (AnyLetter() is var letter && !givenWord.Contains((char)QEL_ObjPlacing.Alphabetics[letter], StringComparison.Ordinal)) return letter;
        return AnyLetter();
    }

    private int missingLetter(string word)
    {
        for (int tries = 0; tries < LetterTries && word.Length > 0; tries++)
        {
            char letter = word[Draws.Letters(0, word.Length)];
            if (Array.Exists(QEL_GameView.pHero.pCharArray, slot => slot.character == letter && !Found(slot)) && IndexOf(letter) >= 0) return IndexOf(letter);
        }
        return AnyLetter();
    }

    // Whether a letter has been found. In a race it never counts as found, because racers have found different letters but must meet the same ones.
    private static bool Found(QEL_CharArray slot) => slot.isEnable && !QEL_Hero.Racing;

    private static int AnyLetter() => Draws.Letters(0, QEL_ObjPlacing.Alphabetics.Length);

    private int IndexOf(char letter) => getIndexBasedonGivenValueinArray(ref QEL_ObjPlacing.Alphabetics, letter);

    public int getIndexBasedonGivenValueinArray(ref int[] arr, int val) => Array.IndexOf(arr, val);
}
