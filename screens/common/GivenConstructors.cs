using System.Numerics;
using Engine;

namespace Game;

// Constructors for programs that use the old names, as in game/foundation/GivenConstructors.cs.

public sealed partial class Adverts
{
    public Adverts(string iosAppID, string andAppID, string? settingsPath, int adPosition) : this(settingsPath) =>
        VideoCooldownMinutesReceived += static minutes => PelloranGame.Current.Online.RewardedVideos.SetCooldownMinutes(minutes);
}

public sealed partial class IconFlight
{
    public bool KeepsAspectRatio; // has no effect, because all pictures keep their aspect ratio

    internal IconFlight() { }

    public IconFlight(
        Vector3 start, Vector3 controlPoint, Vector3 end, float progress, float speed,
        float startWidth, float startHeight, float controlWidth, float controlHeight, float endWidth, float endHeight,
        Picture? picture, bool keepsAspectRatio)
        : this(start, controlPoint, end, progress, speed, startWidth, startHeight, controlWidth, controlHeight, endWidth, endHeight) =>
        (Picture, KeepsAspectRatio) = (picture, keepsAspectRatio);

    public IconFlight(
        Vector3 start, Vector3 controlPoint, Vector3 end, float progress, float speed,
        float startWidth, float startHeight, float controlWidth, float controlHeight, float endWidth, float endHeight,
        string text, Color color, float fontSize)
        : this(start, controlPoint, end, progress, speed, startWidth, startHeight, controlWidth, controlHeight, endWidth, endHeight) =>
        (IsLetter, Letter, LetterColor, FontSize) = (true, text, color, fontSize);

    private IconFlight(
        Vector3 start, Vector3 controlPoint, Vector3 end, float progress, float speed,
        float startWidth, float startHeight, float controlWidth, float controlHeight, float endWidth, float endHeight)
    {
        (StartPosition, ControlPoint, EndPosition, Progress, Speed) = (start, controlPoint, end, progress, speed);
        (StartWidth, StartHeight, ControlWidth) = (startWidth, startHeight, controlWidth);
        (ControlHeight, EndWidth, EndHeight) = (controlHeight, endWidth, endHeight);
    }
}

public sealed partial class LevelMap
{
    public LevelMap() : this(PelloranGame.Current) { }

    private LevelMap(PelloranGame game) : this(game.Profile.MapProgress, game.Levels, game.Screens, game.RunStarter, game.Sounds) { }
}

public sealed partial class MapCamera
{
    public MapCamera() : this(PelloranGame.Current.Town.CameraObject, PelloranGame.Current.Profile.MapProgress, PelloranGame.Current.Screens) { }
}

public sealed partial class RaceDisplay
{
    public RaceDisplay() : this(PelloranGame.Current.RaceManager.Display.header.Parent!, PelloranGame.Current.RaceManager) { }
}

public sealed partial class Racer
{
    public Racer() { }
}

public sealed partial class RacerGroup
{
    public RacerGroup() : this([]) { }
}

public sealed partial class RatingRequest
{
    public RatingRequest() : this(PelloranGame.Current.Screens, PelloranGame.Current.Online.Identity) { }
}

public sealed partial class ShopItem
{
    /// <summary>The level of an upgrade that isn't in the shop.</summary>
    internal int LevelOutsideShop;

    internal ShopItem() { }

    public ShopItem(string id, string group, string title, string description, string price, string image, string type, string purchaseType) =>
        (ProductTitle, ProductDescription, DefaultPrice, ImageName) = (title, description, price, image);

    public ShopItem(string pTitle, string sImgName, string priceImg, int state, List<UpgradeLevel> upgradeData) =>
        (ProductTitle, ImageName, CurrencyImageName, LevelOutsideShop, Levels) = (pTitle, sImgName, priceImg, state, upgradeData);
}

public sealed partial class WebPageView
{
    public WebPageView() { }

    public WebPageView(object? _txtTitle, string? _textureKey) { }
}
