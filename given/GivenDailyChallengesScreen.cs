/*
 * Gives the daily challenges screen a second set of names for its fields, widgets and button
 * actions. Instance members use the screen they are called on, and the static refs use the one
 * from Current. Private fields are reached by reference through Private, so assigning to such a
 * member changes the screen itself.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenDailyChallengesScreen
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(DailyChallengesScreen screen)
    {
        public Widget dailychallScrollRT => Private.challengeTabList(screen).Get<Widget>()!;
        // Gives null when there is no screen, unlike the static refs below, which take their
        // object from Current.
        public static Widget? prevGameObjRect => Screens.DailyChallengesScreen?.dailychallScrollRT;

        /// <summary>The town. It is hidden by the change of screen, like behind all screens that cover it.</summary>
        public static SceneObject? terrain => Screens.TownObject;

        // ---- screens/DailyChallengesScreen.cs

        public static ref SceneObject DailyChallengeTab => ref Private.firstChallengeTab(Current);
        // Refers to the same field that dailychallScrollRT reads, but as a replaceable object
        // instead of its Widget component.
        public static ref SceneObject ParentForDailyChallengeCloneTab => ref Private.challengeTabList(Current);
        public static ref List<SceneObject> DailyChallengeTabCloned => ref Private.copiedChallengeTabs(Current);
        public static ref RewardAnimation pDailyAnim => ref Private.prizeAnimation(Current);
        public static ref int prevSceneObjNo => ref Private.lastTappedChallengeIndex(Current);
        // The pictures and the font are accessible fields of the screen, so they need no accessor.
        public ref Picture? DC_BlueBg => ref screen.TabBackground;
        public ref Picture? DC_TintBg => ref screen.ClaimedTabBackground;
        public ref Picture? ClaimCoin => ref screen.CoinPicture;
        public ref Picture? ClaimLife => ref screen.LifePicture;
        public ref Picture? ClaimSpin => ref screen.SpinPicture;
        public ref Font? DailyChallengeRewardFont => ref screen.PrizeFont;
        public ref Text NextDC_Time => ref Private.nextChallengeCountdownText(screen);
        public ref bool adjustScroll => ref Private.mustScrollToNewestChallenge(screen);
        // The tap takes no row number, so TouchedRows has to work out which tab was touched.
        public void DailyChallengeTabBtnClick() => TouchedRows.HandleTap(screen);
        public void HS_DailyChallengeBack(bool sound) => ButtonHandler.Call(screen.GoBack, sound);
        public void DC_Life() => ButtonHandler.Call(screen.OpenShopForLives);
        public void DC_Coin() => ButtonHandler.Call(screen.OpenShopForCoins);
        public void DC_LuckyWheel() => ButtonHandler.Call(screen.OpenShopForSpins);
    }

    /// <summary>
    /// A ref must point into an existing object, so this never answers with null.
    /// </summary>
    private static DailyChallengesScreen Current => UnusedComponents.PanelOrUnused<DailyChallengesScreen>();

    /// <summary>
    /// Accessor names must match the screen's private fields exactly, as a mismatch only shows up
    /// as an exception on the first call.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> copiedChallengeTabs(DailyChallengesScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject firstChallengeTab(DailyChallengesScreen owner);
        [UnsafeAccessor(Field)] public static extern ref int lastTappedChallengeIndex(DailyChallengesScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool mustScrollToNewestChallenge(DailyChallengesScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text nextChallengeCountdownText(DailyChallengesScreen owner);
        [UnsafeAccessor(Field)] public static extern ref RewardAnimation prizeAnimation(DailyChallengesScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject challengeTabList(DailyChallengesScreen owner);
    }
}
