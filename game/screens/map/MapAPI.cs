using System.Globalization;
using System.Numerics;

namespace Game;

/// <summary>The level map: the path through the town on which the levels lie, and how far the player has come.</summary>
public sealed partial class MapAPI
{
    public const string kUNLOCKLEVELPOINT = "unlocklevelpointkey", kCurrentCameraPosIndex = "kcurrentcameraposindex";

    /// <summary>The levels with which races and daily challenges are unlocked.</summary>
    internal const int RacesUnlockLevel = 8, ChallengesUnlockLevel = 11;

    private const float HeightAboveGround = 0.02f;

    /// <summary>The distance that the camera has moved along the path, including complete laps.</summary>
    public double fCameraTravesDistance;

    /// <summary>The last direction of the camera: 1 towards higher levels, -1 back. Not read by the game itself.</summary>
    public float direction = 1;

    /// <summary>The highest unlocked level, as the signs show it.</summary>
    public int nBtnUnlockedCnt;

    public List<Vector3> listVectorPos = [];
    public List<float> rotationAngleForPoints = [];

    public MapAPI()
    {
        readPath();
        loadMaterials();
        DBSettings(sDBName);
        nBtnUnlockedCnt = getUnlockedLevel();
    }

    internal MapPath Path { get; private set; } = null!;

    // Reads the points of the path. Each has four lines: its position, and the rotation of the sign there.
    private void readPath()
    {
        float[] numbers = [.. QEL_File.readFile("Info/MapPoint").Where(static line => line.Length > 0).Select(static line => float.Parse(line, CultureInfo.InvariantCulture))];
        for (int i = 0; i + 3 < numbers.Length; i += 4)
        {
            listVectorPos.Add(new(numbers[i], numbers[i + 1] + HeightAboveGround, numbers[i + 2]));
            rotationAngleForPoints.Add(numbers[i + 3]);
        }
        Path = new(listVectorPos);
        signPositions = calculateSignPositions();
    }

    // ---- The player's progress

    /// <summary>Returns the highest unlocked level, counted from 1. The whole game uses it as the player's progress.</summary>
    public int getUnlockedLevel() => QEL_Preference.getInstance()._Get(kUNLOCKLEVELPOINT, 1);

    /// <summary>Unlocks the next level after one was won or skipped, and lets the map open there.</summary>
    public void levUnlockPoints(int _cmpltLevelPoint)
    {
        if (_cmpltLevelPoint >= getUnlockedLevel()) QEL_Preference.getInstance()._Set(kUNLOCKLEVELPOINT, _cmpltLevelPoint + 1);
        setClickedPoint(_cmpltLevelPoint + 1);
    }

    /// <summary>Returns the level that was chosen last, or 0 if there was none yet.</summary>
    public int getCurrentClickedBtnPosIdx() => QEL_Preference.getInstance()._Get(kCurrentCameraPosIndex, 0);

    public void setClickedPoint(int ClickedBtnId) => QEL_Preference.getInstance()._Set(kCurrentCameraPosIndex, ClickedBtnId);
}
