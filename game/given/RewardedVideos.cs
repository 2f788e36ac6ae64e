/*
 * Opens the state behind rewarded videos and adverts to further names. Four classes split it up:
 * videos during a run, the video in the shop, the doubling of coins, and the rules for adverts.
 * Waiting times and loaded flags of the run and the shop are separate, so changing one leaves the
 * other alone.
 */
namespace Game;

// The state to which the given members of GameView and Constants forward.
internal sealed partial class RewardedVideos
{
    internal ref int REWARD_VIDEO_TOTAL_TIME => ref waitMinutes;
    internal ref double dRewardedVideoLastShowTimeIntervelMin => ref cooldownMinutes;
    /// <summary>
    /// Holds the time of the last video, not a length; cooldownMinutes is the length.
    /// </summary>
    internal ref double dRewardedVideoLastShowIntervelSec => ref lastVideoTime;
    internal ref bool bSuriviveRewardedVideoAvailable => ref isReviveVideoLoaded;
    internal ref bool canShowWatchVideoOnce => ref hasReviveLeft;
    internal ref bool bRewardedVideoTimeUp => ref isWaitOver;
    internal void GiveReward() => GiveRewardOfRun();
}

internal sealed partial class ShopVideo
{
    internal ref double dRewardedVideoLastShowIntervelSecShop => ref lastVideoTime;
    /// <summary>
    /// Backed by the availability of the shop's video, unlike its counterpart for runs, which tells
    /// whether a wait is over.
    /// </summary>
    internal ref bool bRewardedVideoTimeUpShop => ref isVideoAvailable;
    internal ref bool rewardVideoFromShop => ref wasVideoStarted;
    internal ref bool didRewardVideoWatch => ref wasVideoWatched;
    /// <summary>
    /// The shop has two cooldowns, this one and a separate one for cancelled videos.
    /// </summary>
    internal ref int SHOP_REWARD_VIDEO_TOTAL_TIME => ref cooldownMinutes;
    internal ref int SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME => ref cancelledCooldownMinutes;
}

internal sealed partial class CoinDoubling
{
    internal ref bool bCoinWatchVideoEnable => ref isOffered;
    internal ref bool bCoinWatchVideo_Sound => ref playsCountingSound;
    internal ref float fCoinWatchVideoPrevVal => ref coinCountBefore;
    internal ref Tween pAnim_NoSpin => ref coinCountAnimation;
}

internal sealed partial class AdvertRules
{
    internal ref bool bCanShowAdOnForeGround => ref canShowAdvert;
    /// <summary>
    /// While canShowAdvert is a general switch, this flag concerns the next return to the game.
    /// </summary>
    internal ref bool bDontShowAdOnAppPause => ref skipsNextReturn;
}
