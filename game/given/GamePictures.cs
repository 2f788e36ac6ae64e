/*
 * Gives the picture tables and single pictures the names that Hero's members forward to. Nearly
 * all are references, so assigning one replaces the picture or the whole array in its owner. The
 * two path tables are static and shared by all instances, while the pictures belong to one
 * instance and may be null where the type says so.
 */
using Engine;

namespace Game;

// The pictures to which the given members of Hero forward.
internal sealed partial class GamePictures
{
    internal static ref string[] ItemPaths => ref itemPaths;
    internal static ref string[] BringBackItemPaths => ref lostItemPaths;
    /// <summary>
    /// Returned by value, unlike the other arrays: callers can replace single icons, but not the
    /// array itself.
    /// </summary>
    internal Picture?[] PowerUpIcons => powerUps;
    internal ref Picture[] CanvasBringBack => ref lostItems;
    internal ref Picture?[] ItemPictures => ref items;
    internal ref Picture?[] BallPictures => ref balls;
    internal ref Picture?[] ThrowablePictures => ref throwables;
    internal ref Picture? CoinPicture => ref coin;
    internal ref Picture? LifePicture => ref life;
    internal ref Picture? KeyPicture => ref key;
    internal ref Picture? LuckyWheelPicture => ref luckyWheel;
    internal ref Picture? BottlePicture => ref bottle;
    internal ref Picture? BallPicture => ref ball;
    internal ref Picture? JumpPicture => ref jump;
    internal ref Picture? SlidePicture => ref slide;
    internal ref Picture? ChasePicture => ref chase;
    internal ref Picture? WordPicture => ref word;
}
