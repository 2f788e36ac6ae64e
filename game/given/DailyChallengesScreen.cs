/*
 * Gives the daily challenge screen a second set of names that share storage and behaviour with its
 * own members. The static aliases look the screen up through GameView on each access, while the
 * instance ones use the object they are called on. Writes through the ref members land directly in
 * the screen's fields.
 */
using Engine;

namespace Game;

public sealed partial class DailyChallengesScreen
{
    /// <summary>
    /// Evaluated anew on each use, so a static alias follows whichever panel GameView holds at that
    /// moment; a ref kept across a panel change still points into the earlier screen.
    /// </summary>
    private static DailyChallengesScreen Current => PanelComponent.OrUnused<DailyChallengesScreen>(GameView.DailyChallengesPanel);

    public Widget dailychallScrollRT => tabList.Get<Widget>()!;
    /// <summary>
    /// Gives null when the panel or its screen component is missing, so callers must check it; it
    /// does not go through Current.
    /// </summary>
    public static Widget? prevGameObjRect => GameView.DailyChallengesPanel?.Get<DailyChallengesScreen>()?.dailychallScrollRT;

    /// <summary>The town. It is hidden by the change of screen, like behind all screens that cover it.</summary>
    public static SceneObject? terrain => GameView.Town;

    // ---- screens/DailyChallengesScreen.cs

    public static ref SceneObject DailyChallengeTab => ref Current.firstTab;
    public static ref SceneObject ParentForDailyChallengeCloneTab => ref Current.tabList;
    public static ref List<SceneObject> DailyChallengeTabCloned => ref Current.copiedTabs;
    public static ref RewardAnimation pDailyAnim => ref Current.prizeAnimation;
    public static ref int prevSceneObjNo => ref Current.lastTappedIndex;
    public ref Picture? DC_BlueBg => ref TabBackground;
    public ref Picture? DC_TintBg => ref ClaimedTabBackground;
    public ref Picture? ClaimCoin => ref CoinPicture;
    public ref Picture? ClaimLife => ref LifePicture;
    public ref Picture? ClaimSpin => ref SpinPicture;
    public ref Font? DailyChallengeRewardFont => ref PrizeFont;
    public ref Text NextDC_Time => ref nextChallengeTimeText;
    public ref bool adjustScroll => ref mustScrollToEnd;
    public void DailyChallengeTabBtnClick() => SelectTappedChallenge();
    public void HS_DailyChallengeBack(bool sound) => GoBack(sound);
    public void DC_Life() => OpenShopForLives();
    public void DC_Coin() => OpenShopForCoins();
    public void DC_LuckyWheel() => OpenShopForSpins();
}
