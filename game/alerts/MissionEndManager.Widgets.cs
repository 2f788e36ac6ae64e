using Engine;

namespace Game;

// The widgets of the result of a mission.
#nullable disable annotations
public sealed partial class MissionEndManager
{
    public static Text Msn_CoinCount, Msn_WatchVideoCoinCnt, Msn_MissionScoreNumber, Msn_MissionFailed, Msn_TotalScoreTxt;
    public static SceneObject Msn_CoinCntImg, Msn_WatchVideoCoinCntImg, GreyThreeStars, Star1, Star2, Star3;
    public static ClipPlayer Star1Anim, Star2Anim, Star3Anim;
    public static Image Msn_NextBtn, Msn_RetryBtn, Msn_HomeBtn;
    public static SceneObject Msn_SkipBtn, InviteNReward, Msn_GreyLay, Msn_TapNextBtnAnim;

    public SceneObject NotEnoughCoinToSkip;
    public Text SkipnotEnoughAlert_Heading, SkipnotEnoughAlert_Description;

    private Text title, nextLabel;

    public override void OnCreated()
    {
        (title, Msn_MissionFailed) = (Object.GetWidget<Text>("Title"), Object.GetWidget<Text>("MissionFailed"));
        (Msn_CoinCntImg, Msn_CoinCount) = (Object.GetWidget("CoinCnt"), Object.GetWidget<Text>("CoinCnt/CoinText"));
        (Msn_WatchVideoCoinCntImg, Msn_WatchVideoCoinCnt) = (Object.GetWidget("CoinCntWatchVideo"), Object.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo"));
        coins = new(Msn_CoinCntImg, Msn_CoinCount, Msn_WatchVideoCoinCntImg, Msn_WatchVideoCoinCnt);
        (Msn_MissionScoreNumber, Msn_TotalScoreTxt) = (Object.GetWidget<Text>("ScoreMissionCompleted"), Object.GetWidget<Text>("Plate/TotalScoreCountTxt"));

        (GreyThreeStars, Star1, Star2, Star3) = (Object.GetWidget("GreyStars"), Object.GetWidget("Star1"), Object.GetWidget("Star2"), Object.GetWidget("Star3"));
        (Star1Anim, Star2Anim, Star3Anim) = (Star1.Get<ClipPlayer>(), Star2.Get<ClipPlayer>(), Star3.Get<ClipPlayer>());

        (Msn_NextBtn, Msn_RetryBtn, Msn_HomeBtn) = (Object.GetWidget<Image>("NextMsn"), Object.GetWidget<Image>("Retry"), Object.GetWidget<Image>("Home"));
        nextLabel = Object.GetWidget<Text>("NextMsn/Label");
        (Msn_SkipBtn, InviteNReward) = (Object.GetWidget("SkipBtn"), Object.GetWidget("InviteReward"));
        (Msn_GreyLay, Msn_TapNextBtnAnim) = (Object.GetWidget("GreyLay"), Object.GetWidget("HandTapAnimationNextMission"));
        NotEnoughCoinToSkip = Object.GetWidget("BGNotEnoughAlert");
        (SkipnotEnoughAlert_Heading, SkipnotEnoughAlert_Description) =
            (NotEnoughCoinToSkip.GetWidget<Text>("Heading"), NotEnoughCoinToSkip.GetWidget<Text>("Description"));
        createLists();
    }
}
