using Engine;

namespace Game;

// Widgets of the result screen of a mission.
#nullable disable annotations
public sealed partial class MissionEndManager
{
    public static Text Msn_MissionScoreNumber, Msn_MissionFailed, Msn_TotalScoreTxt;
    public static SceneObject GreyThreeStars, Star1, Star2, Star3;
    public static ClipPlayer Star1Anim, Star2Anim, Star3Anim;
    public static Image Msn_NextBtn, Msn_RetryBtn, Msn_HomeBtn;
    public static SceneObject Msn_SkipBtn, InviteNReward, Msn_GreyLay, Msn_TapNextBtnAnim;

    public SceneObject NotEnoughCoinToSkip;

    private Text titleText, nextButtonLabel;

    public override void OnCreated()
    {
        titleText = Object.GetWidget<Text>("Title");
        Msn_MissionFailed = Object.GetWidget<Text>("MissionFailed");
        runCoinsDisplay = new(Object);
        Msn_MissionScoreNumber = Object.GetWidget<Text>("ScoreMissionCompleted");
        scoreAnimation = new(Msn_MissionScoreNumber);
        Msn_TotalScoreTxt = Object.GetWidget<Text>("Plate/TotalScoreCountTxt");

        GreyThreeStars = Object.GetWidget("GreyStars");
        Star1 = Object.GetWidget("Star1");
        Star2 = Object.GetWidget("Star2");
        Star3 = Object.GetWidget("Star3");
        Star1Anim = Star1.Get<ClipPlayer>();
        Star2Anim = Star2.Get<ClipPlayer>();
        Star3Anim = Star3.Get<ClipPlayer>();

        Msn_NextBtn = Object.GetWidget<Image>("NextMsn");
        Msn_RetryBtn = Object.GetWidget<Image>("Retry");
        Msn_HomeBtn = Object.GetWidget<Image>("Home");
        nextButtonLabel = Object.GetWidget<Text>("NextMsn/Label");
        Msn_SkipBtn = Object.GetWidget("SkipBtn");
        InviteNReward = Object.GetWidget("InviteReward");
        Msn_GreyLay = Object.GetWidget("GreyLay");
        Msn_TapNextBtnAnim = Object.GetWidget("HandTapAnimationNextMission");
        NotEnoughCoinToSkip = Object.GetWidget("BGNotEnoughAlert");
        CreateResultLists();
    }
}
