/*
 * Holds the widgets that the rest of the class switches on and off, and looks them up by name in
 * OnCreated, which has to run before OnOpened uses them.
 */
using Engine;

namespace Game;

// Widgets of the result screen of a mission.
#nullable disable annotations
public sealed partial class MissionResultScreen
{
    private Text scoreText, failureText, totalScoreLabel;
    public SceneObject GreyStars;
    private SceneObject firstStar, secondStar, thirdStar;
    /// <summary>
    /// GoBack ignores the back key while one of these is playing.
    /// </summary>
    private ClipPlayer firstStarAnimation, secondStarAnimation, thirdStarAnimation;
    /// <summary>
    /// These are widgets rather than scene objects because ArrangeResultButtons swaps their
    /// positions and sizes.
    /// </summary>
    private Image nextButton, retryButton, homeButton;
    private SceneObject skipButton, inviteButton, screenDimmer, tappingHand;

    /// <summary>
    /// Opens when the player can't pay for skipping a level, and is hidden whenever the screen
    /// opens or closes.
    /// </summary>
    private SceneObject missingCoinsDialog;

    private Text titleText, nextButtonLabel;

    public override void OnCreated()
    {
        titleText = Object.GetWidget<Text>("Title");
        failureText = Object.GetWidget<Text>("MissionFailed");
        runCoinsDisplay = new(Object, Online.CoinDoubling);
        scoreText = Object.GetWidget<Text>("ScoreMissionCompleted");
        // Needs scoreText, which therefore has to be looked up first.
        scoreAnimation = new(scoreText, Sounds);
        totalScoreLabel = Object.GetWidget<Text>("Plate/TotalScoreCountTxt");

        GreyStars = Object.GetWidget("GreyStars");
        firstStar = Object.GetWidget("Star1");
        secondStar = Object.GetWidget("Star2");
        thirdStar = Object.GetWidget("Star3");
        firstStarAnimation = firstStar.Get<ClipPlayer>();
        secondStarAnimation = secondStar.Get<ClipPlayer>();
        thirdStarAnimation = thirdStar.Get<ClipPlayer>();

        nextButton = Object.GetWidget<Image>("NextMsn");
        retryButton = Object.GetWidget<Image>("Retry");
        homeButton = Object.GetWidget<Image>("Home");
        nextButtonLabel = Object.GetWidget<Text>("NextMsn/Label");
        skipButton = Object.GetWidget("SkipBtn");
        inviteButton = Object.GetWidget("InviteReward");
        screenDimmer = Object.GetWidget("GreyLay");
        tappingHand = Object.GetWidget("HandTapAnimationNextMission");
        missingCoinsDialog = Object.GetWidget("BGNotEnoughAlert");
        // Creates the lists inside the board widget. OnOpened opens a tab in them, so they must
        // exist by then.
        CreateResultLists();
    }
}
