using Engine;
using System.Numerics;

namespace Game;

public sealed partial class LevelMap
{
    // ---- screens/map/NextLevelAnimation.cs

    public ref Vector3 tmpVectPosObj => ref NextLevelAnimation.tmpVectPosObj;
    public ref float ntmp => ref NextLevelAnimation.ntmp;
    public ref float nCnt => ref NextLevelAnimation.nCnt;
    public ref float fScaleFact => ref NextLevelAnimation.fScaleFact;
    public ref bool bCheckAnim => ref NextLevelAnimation.bCheckAnim;
    public ref bool bStartAnim => ref NextLevelAnimation.bStartAnim;
    public void setObject(int _buttonIndex) => NextLevelAnimation.setObject(_buttonIndex);
    public void animMapButton1(int _buttonIndex) => NextLevelAnimation.animMapButton1(_buttonIndex);
    public void animMapButtonScale(int _buttonIndex) => NextLevelAnimation.animMapButtonScale(_buttonIndex);

    // ---- screens/map/LevelMap.Signs.cs

    public ref Material? GoldStarMaterial => ref goldStarMaterial;
    public ref Material? BringBackMaterial => ref bringBackMaterial;
    public ref Material? BottleMaterial => ref bottleMaterial;
    public ref Material? CollectionMaterial => ref collectionMaterial;
    public ref Material? DefaultMaterial => ref defaultMaterial;
    public ref Material? BallMaterial => ref ballMaterial;
    public ref Material? ChaseMaterial => ref chaseMaterial;
    public ref List<SceneObject?> gameobject_Btn => ref signs;
    public ref Material? BtnMaterial => ref unlockedStandMaterial;
    public ref Material? BtnLockBaseMaterial => ref lockedStandMaterial;
    public ref Material? currBtnMaterial => ref nextStandMaterial;
    public ref Material? BtnAnimMaterial => ref glowingStandMaterial;
    public ref Material? JumpingSlideMaterial => ref jumpAndSlideMaterial;
    public ref Material? LexiQuestMaterial => ref wordMaterial;
    public ref Material? BtnLockMaterial => ref lockedPlateMaterial;
    public void setGlowAnim(int _buttonIndex) => LightUpSign(_buttonIndex + 1);
    public void placeLevelObjects1() => ResetSigns();
    public void destroyMapBtnObjs() => DestroySigns();
    public void processPlaceObjectsDetails() => UpdateVisibleSigns();
    public Vector3 crossVector(Vector3 _curr, Vector3 _prev) => GetPerpendicularDirection(_curr, _prev);
    public void btnObjectDeActived(int currIdx, int indx) => HideSign(currIdx);
    public void btnObjectActived(int currIdx, int indx) => ShowSign(currIdx, indx);
    public void placeLevelNum(int _index, int _currentLevel) => SetSignNumber(GetOrCreateSign(_index - 1), _currentLevel);

    public void destroyandReInitGameObj() => ResetSigns();

    /// <summary>Removes the number from the sign ten levels before the given one.</summary>
    public void destroyLevelID(int _currentID) =>
        signs.ElementAtOrDefault((_currentID - 10 + Path.SignsPerLap) % Path.SignsPerLap)?.FindChild("LevelID")?.Destroy();

    /// <summary>Rotates the stars of the newest level by one frame, each at its own speed.</summary>
    public void updateRotationAngle()
    {
        foreach ((string star, float speed) in new[] { ("star1", 80f), ("star2", 30f), ("star3", 50f) })
            FindVisibleSign(ShownUnlockedLevel)?.FindChild(star)?.Rotate(WorldSpace.Up, speed * Clock.DeltaTime);
    }

    public char[] mapPointGen(int _mapCurrPoint) => $"{_mapCurrPoint}".ToCharArray();

    // ---- screens/map/LevelMap.Stars.cs

    public const string sDBName = DatabaseFileName;
    public ref Database sqlliteConn => ref database;
    public void DBSettings(string DatabaseName) => OpenDatabase(DatabaseName);
    public int getLevelStarDetails(int _levelId) => GetStarCount(_levelId);
    public void insertLevelStarData(int _levelId, int _starCnt) => StoreStarCount(_levelId, _starCnt);

    /// <summary>Does nothing, because achievements for stars are counted after each mission.</summary>
    public void getStartAchivements() { }

    public string getInsertedValues() => string.Concat(Database.SelectRows<SQL_LevelStarCount>().Select(static row => row + "~"));

    // ---- screens/map/LevelMap.Touch.cs

    internal ref Vector2 pTouchPositon => ref touchPosition;
    internal ref TouchPhase pTouchPhase => ref touchPhase;
    internal void ButtonTouchChecking() => HandleCurrentTouch();
    public ref bool bButtonClick => ref isSignPressed;
    public ref SceneObject? clickedGameObj => ref touchedSign;
    public ref Vector3 localScaleVect => ref originalSignScale;
    public void mapButtonEventChecking(Vector3 _pos, TouchPhase _phase, Action<int> buttonClickPoint) =>
        HandleTouch(new(_pos.X, _pos.Y), _phase, buttonClickPoint);
    public string sepName(string _btnName) => GetLevelText(_btnName);

    public string splitLevelNum(string txt) => GetLevelText(txt);
    public int getButtonClickedId() => nClickedBtnId;
    public float findRotation(Vector3 pos, Vector3 prevpos) => RunnerPath.GetDirectionAngles(pos, prevpos).Z;

    // ---- screens/map/LevelMap.cs

    internal void loadMapButtons() => RecreateSigns();
    public const string kUNLOCKLEVELPOINT = UnlockedLevelKey;
    public const string kCurrentCameraPosIndex = ChosenLevelKey;
    public ref double fCameraTravesDistance => ref cameraPathDistance;
    public ref float direction => ref cameraDirection;
    public ref int nBtnUnlockedCnt => ref shownUnlockedLevel;
    public ref List<Vector3> listVectorPos => ref pathPoints;
    public ref List<float> rotationAngleForPoints => ref signAngles;
    public int getUnlockedLevel() => GetUnlockedLevel();
    public void levUnlockPoints(int _cmpltLevelPoint) => UnlockLevelAfter(_cmpltLevelPoint);
    public int getCurrentClickedBtnPosIdx() => GetChosenLevel();
    public void setClickedPoint(int ClickedBtnId) => SetChosenLevel(ClickedBtnId);

    public int nCurrentClickedBtnPosIdx => GetChosenLevel();
    public int nClickedBtnId => GetChosenLevel() is > 0 and var chosen ? chosen : ShownUnlockedLevel;

    /// <summary>Returns the level that is nearest to the camera.</summary>
    public int currentLevelId()
    {
        MapPosition spot = Path.FindSegmentStart(cameraPathDistance);
        return Path.GetLevel(spot.Lap, Math.Max(0, spot.SegmentIndex - 1));
    }

    /// <summary>The length of the whole path of levels, which is a closed loop.</summary>
    public double fCameraTravesTotalDistance => Path.LapLength;
}
