using System.Globalization;
using static Game.QEL_Constants;

namespace Game;

// Chooses the text and the picture that show the goal of a mission.
public sealed partial class QEL_Hero
{
    private void setGoal()
    {
        showPicturesOfGoal();
        if (IsChase)
        {
            if (Racing) QEL_GameView.MissionInfo = CatchRobber;
            return;
        }
        if (IsOnMission(MissionTypes.MT_Catching) && Racing) return;
        QEL_GameView.MissionInfo = GoalText(pMissionData, nMissionID, CollectBelowObjects, "\n") ?? QEL_GameView.MissionInfo;
        QEL_GameView.pMissionInfo_TextureName = pictureOfGoal() ?? QEL_GameView.pMissionInfo_TextureName;
    }

    /// <summary>Returns the sentence that describes the goal in the mission dialog, or null if there is none for this mission.</summary>
    private static string? GoalText(QEL_Missions level, int number, string collect, string beforeNumber) => (MissionTypes)level.nMissionType switch
    {
        MissionTypes.MT_Collection => collect,
        MissionTypes.MT_MultipleCollection => CollectBelowObjects,
        MissionTypes.MT_WordFinding => FindWord,
        MissionTypes.MT_BringBackHere => Translated(((BringBackItems)level.nBringBackItemInnerType).ToString()),
        MissionTypes.MT_Challenges => (ChallengesTypes)level.nChallengesInnerItemType switch
        {
            ChallengesTypes.CT_Kick => ReplaceTarget(KickBall, "2", level),
            ChallengesTypes.CT_Throw => ReplaceTarget(QEL_GameView.ThrowObjectType[number % 7], "2", level),
            ChallengesTypes.CT_Jump => ReplaceTarget(JumpHurdles, "99", level),
            ChallengesTypes.CT_Slide => ReplaceTarget(SlideObstacles, "99", level),
            _ => null,
        },
        MissionTypes.MT_Catching => (CatchingModeTypes)level.nCatchingInnerItemType switch
        {
            CatchingModeTypes.CT_Time => ReplaceTarget(Translated("CatchRobInSec"), "999", level, beforeNumber),
            CatchingModeTypes.CT_Dist => ReplaceTarget(Translated("CatchRobInMts"), "999", level, beforeNumber),
            CatchingModeTypes.CT_Energy => CatchRobber,
            _ => null,
        },
        _ => number switch { Lesson.Chase => LearnChase, Lesson.Throw => ThrowBottle, Lesson.Kick => KickBall, Lesson.CatchAlone => CatchRobber, _ => null },
    };

    private static string Translated(string key) => pQelTranslator?.getString(key) ?? "";

    // Replaces the placeholder in a translated sentence by the number of items, hits, seconds or metres that the mission requires.
    private static string ReplaceTarget(string sentence, string placeholder, QEL_Missions level, string prefix = "") =>
        sentence.Replace(placeholder, prefix + level.nTargetCount.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);

    private string? pictureOfGoal() => Mission switch
    {
        MissionTypes.MT_Collection => collectionItemsImg[pMissionData.nCollectionInnerItemType],
        MissionTypes.MT_MultipleCollection => collectionItemsImg[pMissionData.nMultipleCollectionDatas[0, 0]],
        MissionTypes.MT_BringBackHere => BringBackItemsImg[pMissionData.nBringBackItemInnerType],
        MissionTypes.MT_Challenges => (ChallengesTypes)pMissionData.nChallengesInnerItemType switch
        {
            ChallengesTypes.CT_Kick => _Ball,
            ChallengesTypes.CT_Throw => _Bottle,
            ChallengesTypes.CT_Jump => _Jump,
            ChallengesTypes.CT_Slide => _Slide,
            _ => null,
        },
        _ when InLesson => nMissionID switch { Lesson.Throw => _Bottle, Lesson.Kick => _Ball, _ => null },
        _ => null,
    };
}
