using System.Numerics;
using Engine;

namespace Game;

// Constructors for programs that use the old names (given/), and fields that only these programs set. All other old names are added to the classes
// from outside, which isn't possible with constructors. The game itself only uses some of those without parameters.

public sealed partial class ActivePowerUp
{
    public Rect IconArea;
    public Picture? Picture;

    public ActivePowerUp(int id, Rect area, Picture? picture, float startTime, float durationSeconds)
        : this((PowerUpKind)id, startTime, durationSeconds) => (IconArea, Picture) = (area, picture);
}

public sealed partial class DailyChallenge
{
    public DailyChallenge() { }

    public DailyChallenge(int day, string description, int rewardType, int rewardCount) =>
        (Day, GoalText, PrizeType, PrizeAmount) = (day, description, (DailyPrizeType)rewardType, rewardCount);
}

public sealed partial class GameTables
{
    public GameTables() => Load();
}

public sealed partial class RunnerPath
{
    public RunnerPath() : this(static () => GameWorld.Current is { Town.AreAlleysClosed: true }) { }
}

public sealed partial class StreetObject
{
    public StreetObject() { }

    public StreetObject(int objplceTyp, int pid, float dist, float ofset) =>
        (Placement, StreetIndex, DistanceFromStreetStart, LaneOffset) = ((PlacementKind)objplceTyp, pid, dist, ofset);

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
    public Translator(string path, string language, bool web) : this(path, language) { }
}

public sealed partial class WordLetter
{
    public float X, Y, Width, Height;
    public int FontSize;

    public WordLetter(char letter, bool isFound, float x, float y, float width, float height, int fontSize) : this(letter) =>
        (IsFound, X, Y, Width, Height, FontSize) = (isFound, x, y, width, height, fontSize);
}
