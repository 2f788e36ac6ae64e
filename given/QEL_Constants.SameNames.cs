namespace Game;

// Names that are the same in the game.
public static partial class QEL_Constants
{
    public const float HeroHeight = Constants.HeroHeight;
    public const float HeroWidth = Constants.HeroWidth;
    public const float HeroMinimumScale = Constants.HeroMinimumScale;
}
