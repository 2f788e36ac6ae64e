using Engine;

namespace Game;

/// <summary>The level map: how far the player has come on it.</summary>
public sealed partial class MapAPI
{
    public const string kUNLOCKLEVELPOINT = "unlocklevelpointkey", kCurrentCameraPosIndex = "kcurrentcameraposindex";

    /// <summary>How many levels the map shows as open.</summary>
    [Awaited] public int nBtnUnlockedCnt;

    public MapAPI() => DBSettings(sDBName);

    /// <summary>The highest level that is open, counted from 1. The whole game asks here how far the player is.</summary>
    public int getUnlockedLevel() => QEL_Preference.getInstance()._Get(kUNLOCKLEVELPOINT, 1);

    /// <summary>A level is won or skipped: the next one opens, and the map will show it.</summary>
    public void levUnlockPoints(int _cmpltLevelPoint)
    {
        if (_cmpltLevelPoint >= getUnlockedLevel()) QEL_Preference.getInstance()._Set(kUNLOCKLEVELPOINT, _cmpltLevelPoint + 1);
        setClickedPoint(_cmpltLevelPoint + 1);
    }

    public void setClickedPoint(int ClickedBtnId) => QEL_Preference.getInstance()._Set(kCurrentCameraPosIndex, ClickedBtnId);
}
