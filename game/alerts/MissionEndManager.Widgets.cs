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
        (title, Msn_MissionFailed) = (Object.Widget<Text>("Title"), Object.Widget<Text>("MissionFailed"));
        (Msn_CoinCntImg, Msn_CoinCount) = (Object.Widget("CoinCnt"), Object.Widget<Text>("CoinCnt/CoinText"));
        (Msn_WatchVideoCoinCntImg, Msn_WatchVideoCoinCnt) = (Object.Widget("CoinCntWatchVideo"), Object.Widget<Text>("CoinCntWatchVideo/CoinTextWatchVideo"));
        coins = new(Msn_CoinCntImg, Msn_CoinCount, Msn_WatchVideoCoinCntImg, Msn_WatchVideoCoinCnt);
        (Msn_MissionScoreNumber, Msn_TotalScoreTxt) = (Object.Widget<Text>("ScoreMissionCompleted"), Object.Widget<Text>("Plate/TotalScoreCountTxt"));

        (GreyThreeStars, Star1, Star2, Star3) = (Object.Widget("GreyStars"), Object.Widget("Star1"), Object.Widget("Star2"), Object.Widget("Star3"));
        (Star1Anim, Star2Anim, Star3Anim) = (Star1.Get<ClipPlayer>(), Star2.Get<ClipPlayer>(), Star3.Get<ClipPlayer>());

        (Msn_NextBtn, Msn_RetryBtn, Msn_HomeBtn) = (Object.Widget<Image>("NextMsn"), Object.Widget<Image>("Retry"), Object.Widget<Image>("Home"));
        nextLabel = Object.Widget<Text>("NextMsn/Label");
        (Msn_SkipBtn, InviteNReward) = (Object.Widget("SkipBtn"), Object.Widget("InviteReward"));
        (Msn_GreyLay, Msn_TapNextBtnAnim) = (Object.Widget("GreyLay"), Object.Widget("HandTapAnimationNextMission"));
        NotEnoughCoinToSkip = Object.Widget("BGNotEnoughAlert");
        (SkipnotEnoughAlert_Heading, SkipnotEnoughAlert_Description) =
            (NotEnoughCoinToSkip.Widget<Text>("Heading"), NotEnoughCoinToSkip.Widget<Text>("Description"));
        createLists();
    }
}
