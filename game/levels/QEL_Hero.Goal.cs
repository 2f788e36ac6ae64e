/*
 * Chooses the sentence and the picture name for the current goal and puts them into static fields
 * of QEL_GameView. UpdateGoalDisplay handles chases and races first, then asks GetGoalText and
 * GetGoalPictureName, which both choose by mission type and then by the type within it. Null from
 * either means that there is nothing to show for this case, and the previous value stays.
 * GetGoalText gets the level as a parameter instead of reading the current mission, so daily
 * challenges can use it for stored levels too.
 */
using System.Globalization;
using static Game.QEL_Constants;

namespace Game;

// The text and the picture that show the goal of a mission.
public sealed partial class QEL_Hero
{
    private void UpdateGoalDisplay()
    {
        // Runs before the early returns below, so it also happens in chases and races.
        ShowGoalPictures();
        if (IsInChase)
        {
            // Outside a race, a chase leaves the earlier text unchanged.
            if (IsInRace) QEL_GameView.MissionInfo = CatchRobber;
            return;
        }
        // A catching mission in a race keeps both the text and the picture name it already has.
        if (IsMissionOfType(MissionTypes.MT_Catching) && IsInRace) return;
        // The line break only reaches catching goals with a time or distance: a target of 40
        // replaces "999" by a line break and "40". Other counts are inserted without it.
        QEL_GameView.MissionInfo = GetGoalText(pMissionData, nMissionID, CollectBelowObjects, "\n") ?? QEL_GameView.MissionInfo;
        QEL_GameView.pMissionInfo_TextureName = GetGoalPictureName() ?? QEL_GameView.pMissionInfo_TextureName;
    }

    /// <summary>Returns the sentence that describes the goal in the mission dialog, or null if there is none.</summary>
    private static string? GetGoalText(
        QEL_Missions level, int levelIndex, string collectionGoalText, string numberPrefix) => (MissionTypes)level.nMissionType switch
        {
            MissionTypes.MT_Collection => collectionGoalText,
            MissionTypes.MT_MultipleCollection => CollectBelowObjects,
            MissionTypes.MT_WordFinding => FindWord,
            MissionTypes.MT_BringBackHere => GetTranslation(((BringBackItems)level.nBringBackItemInnerType).ToString()),
            MissionTypes.MT_Challenges => (ChallengesTypes)level.nChallengesInnerItemType switch
            {
                ChallengesTypes.CT_Kick => InsertTargetCount(QEL_Constants.KickBall, "2", level),
                ChallengesTypes.CT_Throw => InsertTargetCount(QEL_GameView.ThrowObjectType[levelIndex % 7], "2", level),
                ChallengesTypes.CT_Jump => InsertTargetCount(JumpHurdles, "99", level),
                ChallengesTypes.CT_Slide => InsertTargetCount(SlideObstacles, "99", level),
                _ => null,
            },
            MissionTypes.MT_Catching => (CatchingModeTypes)level.nCatchingInnerItemType switch
            {
                CatchingModeTypes.CT_Time => InsertTargetCount(GetTranslation("CatchRobInSec"), "999", level, numberPrefix),
                CatchingModeTypes.CT_Dist => InsertTargetCount(GetTranslation("CatchRobInMts"), "999", level, numberPrefix),
                CatchingModeTypes.CT_Energy => CatchRobber,
                _ => null,
            },
            _ => levelIndex switch
            {
                Lesson.ChaseIndex => LearnChase,
                Lesson.ThrowIndex => ThrowBottle,
                Lesson.KickIndex => QEL_Constants.KickBall,
                Lesson.CatchRobberIndex => CatchRobber,
                _ => null,
            },
        };

    /// <summary>
    /// Gives an empty text if there is no translator yet, so callers never have to handle null.
    /// </summary>
    private static string GetTranslation(string key) => pQelTranslator?.getString(key) ?? "";

    // Replaces the placeholder in a translated sentence by the target of the mission, such as a number of items or seconds.
    private static string InsertTargetCount(string sentence, string placeholder, QEL_Missions level, string numberPrefix = "") =>
        sentence.Replace(placeholder, numberPrefix + level.nTargetCount.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);

    /// <summary>
    /// Word and catching missions have no picture here and give null, unless they are lessons with
    /// a picture of their own. A multiple collection shows only its first item, row 0 of the item
    /// table. The lesson case comes after the mission types, so it is reached only if none of them
    /// matched.
    /// </summary>
    private string? GetGoalPictureName() => CurrentMissionType switch
    {
        MissionTypes.MT_Collection => collectionItemsImg[pMissionData.nCollectionInnerItemType],
        MissionTypes.MT_MultipleCollection => collectionItemsImg[pMissionData.GetItemDetail(0, MultipleCollectionDetails.MCD_ObjType)],
        MissionTypes.MT_BringBackHere => BringBackItemsImg[pMissionData.nBringBackItemInnerType],
        MissionTypes.MT_Challenges => (ChallengesTypes)pMissionData.nChallengesInnerItemType switch
        {
            ChallengesTypes.CT_Kick => _Ball,
            ChallengesTypes.CT_Throw => _Bottle,
            ChallengesTypes.CT_Jump => _Jump,
            ChallengesTypes.CT_Slide => _Slide,
            _ => null,
        },
        _ when IsInLesson => nMissionID switch { Lesson.ThrowIndex => _Bottle, Lesson.KickIndex => _Ball, _ => null },
        _ => null,
    };
}
