using System.Globalization;
using System.Numerics;

namespace Game;

/// <summary>The level map: the way through the town on which the levels stand, and how far the player has come on it.</summary>
public sealed partial class MapAPI
{
    public const string kUNLOCKLEVELPOINT = "unlocklevelpointkey", kCurrentCameraPosIndex = "kcurrentcameraposindex";

    /// <summary>The levels that open more than a level.</summary>
    internal const int RacesOpenAt = 8, ChallengesOpenAt = 11;

    private const float AboveGround = 0.02f;

    /// <summary>How far the camera has come, laps included.</summary>
    public double fCameraTravesDistance;

    /// <summary>Which way it went last, 1 towards higher levels, -1 back. The game itself doesn't read it.</summary>
    public float direction = 1;

    /// <summary>The highest level that is open, as the signs show it.</summary>
    public int nBtnUnlockedCnt;

    public List<Vector3> listVectorPos = [];
    public List<float> rotationAngleForPoints = [];

    public MapAPI()
    {
        readWay();
        loadMaterials();
        DBSettings(sDBName);
        nBtnUnlockedCnt = getUnlockedLevel();
    }

    internal MapWay Way { get; private set; } = null!;

    // Four lines a point: where it is, and how the sign there is turned.
    private void readWay()
    {
        float[] numbers = [.. QEL_File.readFile("Info/MapPoint").Where(static line => line.Length > 0).Select(static line => float.Parse(line, CultureInfo.InvariantCulture))];
        for (int i = 0; i + 3 < numbers.Length; i += 4)
        {
            listVectorPos.Add(new(numbers[i], numbers[i + 1] + AboveGround, numbers[i + 2]));
            rotationAngleForPoints.Add(numbers[i + 3]);
        }
        Way = new(listVectorPos);
        signPlaces = placesOfSigns();
    }

    // ---- How far he is

    /// <summary>The highest level that is open, counted from 1. The whole game asks here how far the player is.</summary>
    public int getUnlockedLevel() => QEL_Preference.getInstance()._Get(kUNLOCKLEVELPOINT, 1);

    /// <summary>A level is won or skipped: the next one opens, and the map will show it.</summary>
    public void levUnlockPoints(int _cmpltLevelPoint)
    {
        if (_cmpltLevelPoint >= getUnlockedLevel()) QEL_Preference.getInstance()._Set(kUNLOCKLEVELPOINT, _cmpltLevelPoint + 1);
        setClickedPoint(_cmpltLevelPoint + 1);
    }

    /// <summary>The level that was chosen last; 0 before the first choice.</summary>
    public int getCurrentClickedBtnPosIdx() => QEL_Preference.getInstance()._Get(kCurrentCameraPosIndex, 0);

    public void setClickedPoint(int ClickedBtnId) => QEL_Preference.getInstance()._Set(kCurrentCameraPosIndex, ClickedBtnId);
}
