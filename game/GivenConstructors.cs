/*
 * Lets objects be created from plain ids, numbers and texts, which the constructors turn into the
 * enums and properties that the classes work with. A constructor either chains to another one of
 * its class, whose body then runs first, or assigns the members directly. Arguments aren't checked
 * here, and those without a counterpart are dropped, so a signature can list more than takes
 * effect. The handlers for adverts and alleys look up the running game only when they are called,
 * not when the object is created.
 */
using System.Numerics;
using Engine;

namespace Game;

// Constructors for programs that use the given names (given/), and fields that only these constructors set. All other given names are added to the classes
// from outside, which isn't possible with constructors. The game itself only uses some of those without parameters.

public sealed partial class ActivePowerUp
{
    /// <summary>
    /// The cast selects the constructor that takes a PowerUpKind. It doesn't check the range, so an
    /// id without a named kind is passed on as it is.
    /// </summary>
    public ActivePowerUp(int id, Rect area, Picture? picture, float startTime, float durationSeconds)
        : this((PowerUpKind)id, area, picture, startTime, durationSeconds) { }
}

public sealed partial class Adverts
{
    /// <summary>
    /// Only settingsPath is used; the app ids and adPosition have no effect. The handler needs
    /// PelloranGame.Current when the event is raised, so the game must exist by then.
    /// </summary>
    public Adverts(string iosAppID, string andAppID, string? settingsPath, int adPosition) : this(settingsPath) =>
        VideoCooldownMinutesReceived += static minutes => PelloranGame.Current.Online.RewardedVideos.SetCooldownMinutes(minutes);
}

public sealed partial class DailyChallenge
{
    /// <summary>
    /// Has to be declared, because the constructor with parameters removes the implicit one.
    /// </summary>
    public DailyChallenge() { }

    public DailyChallenge(int day, string description, int rewardType, int rewardCount) =>
        (Day, GoalText, PrizeType, PrizeAmount) = (day, description, (DailyPrizeType)rewardType, rewardCount);
}

public sealed partial class GameTables
{
    public GameTables() => Load();
}

public sealed partial class IconFlight
{
    public bool KeepsAspectRatio; // has no effect, because all pictures keep their aspect ratio

    internal IconFlight() { }

    /// <summary>
    /// A flight of a picture. IsLetter isn't set here, in contrast to the constructor for texts.
    /// </summary>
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

    /// <summary>
    /// Shared by the picture and letter flights. Position, width and height each have a start, a
    /// control and an end value, so a new size value has to be passed on by both callers.
    /// </summary>
    private IconFlight(
        Vector3 start, Vector3 controlPoint, Vector3 end, float progress, float speed,
        float startWidth, float startHeight, float controlWidth, float controlHeight, float endWidth, float endHeight)
    {
        (StartPosition, ControlPoint, EndPosition, Progress, Speed) = (start, controlPoint, end, progress, speed);
        (StartWidth, StartHeight, ControlWidth) = (startWidth, startHeight, controlWidth);
        (ControlHeight, EndWidth, EndHeight) = (controlHeight, endWidth, endHeight);
    }
}

public sealed partial class Racer
{
    public Racer() { }
}

public sealed partial class RacerGroup
{
    public RacerGroup() : this([]) { }
}

public sealed partial class RunnerPath
{
    /// <summary>
    /// The function is evaluated at each call, so the path follows later changes of the alleys.
    /// Without a running game or a town the pattern doesn't match, and the alleys count as open.
    /// </summary>
    public RunnerPath() : this(static () => PelloranGame.Current is { Town.AreAlleysClosed: true }) { }
}

public sealed partial class ShopItem
{
    /// <summary>The level of an upgrade that isn't in the shop.</summary>
    internal int LevelOutsideShop;

    internal ShopItem() { }

    /// <summary>
    /// The arguments id, group, type and purchaseType are dropped.
    /// </summary>
    public ShopItem(string id, string group, string title, string description, string price, string image, string type, string purchaseType) =>
        (ProductTitle, ProductDescription, DefaultPrice, ImageName) = (title, description, price, image);

    public ShopItem(string pTitle, string sImgName, string priceImg, int state, List<UpgradeLevel> upgradeData) =>
        (ProductTitle, ImageName, CurrencyImageName, LevelOutsideShop, Levels) = (pTitle, sImgName, priceImg, state, upgradeData);
}

public sealed partial class StreetObject
{
    public StreetObject() { }

    public StreetObject(int objplceTyp, int pid, float dist, float ofset) =>
        (Placement, StreetIndex, DistanceFromStreetStart, LaneOffset) = ((PlacementKind)objplceTyp, pid, dist, ofset);

    /// <summary>
    /// The names len and wid are misleading: len 2 and wid 5 give a size of 2 across the street and
    /// 5 along it.
    /// </summary>
    public StreetObject(
        int objplceTyp, int pid, float dist, float ofset, Vector3 pos, Vector3 rot, int obId, int typ, string obName,
        float len, float wid, float hei, float hei1, bool plyrcrsd, float plcedtme, float lfeTme, float mindist,
        bool disabled, double placedDist) : this(objplceTyp, pid, dist, ofset)
    {
        _ = placedDist; // the field of this name stays 0
        (Position, Angles, Id, Kind, Name) = (pos, rot, obId, (StreetObjectKind)typ, obName);
        (SizeAcrossStreet, SizeAlongStreet, Height, UndersideHeight) = (len, wid, hei, hei1);
        (IsPassed, PlacementTime, MinLifetimeSeconds, MinGapToNextObject, IsDisabled) = (plyrcrsd, plcedtme, lfeTme, mindist, disabled);
    }
}

public sealed partial class Translator
{
    /// <summary>
    /// The web argument has no effect.
    /// </summary>
    public Translator(string path, string language, bool web) : this(path, language) { }
}

public sealed partial class WebPageView
{
    public WebPageView() { }

    public WebPageView(object? _txtTitle, string? _textureKey) { }
}

public sealed partial class WordLetter
{
    /// <summary>
    /// Stay 0 for a letter that is created from its character alone.
    /// </summary>
    public float X, Y, Width, Height;
    public int FontSize;

    public WordLetter(char letter, bool isFound, float x, float y, float width, float height, int fontSize) : this(letter) =>
        (IsFound, X, Y, Width, Height, FontSize) = (isFound, x, y, width, height, fontSize);
}
