using Engine;
using static Game.QEL_GameView;

namespace Game;

// The pictures that show the goal during a run.
public sealed partial class QEL_Hero
{
    private void ShowGoalPictures()
    {
        coinCount.IsEnabled = ChaseTintImg.IsEnabled = ChaseCoinImg.IsEnabled = !IsInLesson;
        if (IsInLesson && nMissionID == Lesson.ThrowIndex) Single_TargetImg.Picture = Bottle_Img;
        if (IsInLesson && nMissionID == Lesson.KickIndex) Single_TargetImg.Picture = Ball_Img;
        if (!IsInMission) return;
        switch (CurrentMissionType)
        {
            case MissionTypes.MT_Collection:
                Single_TargetImg.Picture = CanvasCollectionImg[pMissionData.nCollectionInnerItemType];
                break;
            case MissionTypes.MT_MultipleCollection:
                if (pMissionData.nNumOfMultipleCollection == 2) ShowItemPictures([Double_TargetImg1, Double_TargetImg2]);
                else ShowItemPictures([Triple_TargetImg1, Triple_TargetImg2, Triple_TargetImg3]);
                break;
            case MissionTypes.MT_Challenges:
                ShowChallengePicture();
                break;
            case MissionTypes.MT_WordFinding when !IsInRace:
                ShowWordLetters();
                break;
            case MissionTypes.MT_BringBackHere:
                BB_CollectionImg.Picture = BB_MapCollection.Picture = QEL_Constants.CanvasBringBack[pMissionData.nBringBackItemInnerType];
                BB_HeroineFace.Picture = heroFaceSprites.ElementAtOrDefault(IsHeroFemale ? 0 : 3);
                break;
        }
    }

    private void ShowItemPictures(ReadOnlySpan<Image> itemImages)
    {
        for (int i = 0; i < itemImages.Length; i++)
            itemImages[i].Picture = CanvasCollectionImg[pMissionData.GetItemDetail(i, MultipleCollectionDetails.MCD_ObjType)];
    }

    private void ShowChallengePicture()
    {
        switch ((ChallengesTypes)pMissionData.nChallengesInnerItemType)
        {
            case ChallengesTypes.CT_Kick: ChallengeImg.Picture = BallTypeSprites[nBallTypeIndex]; break;
            case ChallengesTypes.CT_Throw: ChallengeImg.Picture = BottleTypeSprites[nBottleTypeIndex]; break;
            case ChallengesTypes.CT_Jump: ChallengeMsnImg.Picture = Jump_Img; break;
            case ChallengesTypes.CT_Slide: ChallengeMsnImg.Picture = Slide_Img; break;
        }
    }

    private void ShowWordLetters()
    {
        string word = pMissionData.WordTobeFind;
        for (int i = 0; i < WordDocks.Length; i++)
        {
            WordDocks[i].IsEnabled = YellowTextAry[i].IsEnabled = i < word.Length;
            if (i < word.Length) YellowTextAry[i].Value = word[i].ToString();
        }
        (float scale, float x) = WordLetters.GetWordLayout(word);
        WordDocksParentRect.Object.LocalScale = new(scale);
        WordDocksParentRect.AnchoredPosition = new(x, 0);
    }
}
