using static Game.GameView;

namespace Game;

// The pictures that show the goal during a run.
public sealed partial class Hero
{
    private void ShowGoalPictures()
    {
        ChaseCoinText.IsEnabled = ChaseCoinBackground.IsEnabled = ChaseCoinImage.IsEnabled = !IsInLesson;
        if (IsInLesson && LevelIndex == Lesson.ThrowIndex) SingleItemImage.Picture = BottleIcon;
        if (IsInLesson && LevelIndex == Lesson.KickIndex) SingleItemImage.Picture = BallIcon;
        if (!IsInMission) return;
        switch (CurrentMissionType)
        {
            case MissionType.Collection:
                SingleItemImage.Picture = GoalItemPicture;
                break;
            case MissionType.MultipleCollection:
                ShowItemPictures(Mission.ItemKindCount == 2 ? DoubleItemCounters : TripleItemCounters);
                break;
            case MissionType.Challenge:
                ShowChallengePicture();
                break;
        }
    }

    private void ShowItemPictures(ItemCounter[] counters)
    {
        for (int i = 0; i < counters.Length; i++) counters[i].Icon.Picture = ItemPictures[Mission.GetItemDetail(i, ItemDetail.Kind)];
    }

    private void ShowChallengePicture()
    {
        switch (Mission.ChallengeType)
        {
            case ChallengeType.Kick: ChaseChallengeImage.Picture = BallPictures[RequestedThrowables.BallKind]; break;
            case ChallengeType.Throw: ChaseChallengeImage.Picture = ThrowablePictures[RequestedThrowables.BottleKind]; break;
            case ChallengeType.Jump: ChallengeImage.Picture = JumpIcon; break;
            case ChallengeType.Slide: ChallengeImage.Picture = SlideIcon; break;
        }
    }
}
