using System.Numerics;
using Engine;
using Microsoft.Data.Sqlite;

namespace Game;

/// <summary>
/// A flat map of levels that is drawn in immediate mode. It consists of screens one above the other with the same layout, and scrolls vertically.
/// The component that uses it passes on all touches and calls <see cref="drawMap"/>. The layout is 320 wide, and positions count from the bottom
/// of a screen.
/// </summary>
public sealed class QEL_MapAPI
{
    private const float StarSize = 18, StarsApart = 12, StarsAbove = 18, LabelInset = 10;
    private const int LetterSize = 16;

    public const string sDBName = "PelloranMap.db", kUnlockedLevelPointPrefs = "keyunlockedlevelpoint", kCharAnimCurrentPointPrefs = "kCharAnimCurrentPointPrefs";

    public Rect mapView;
    public Vector2[] vectPoints;

    public Picture?[] bgImgMaps;
    public Picture? btnPointImgDisable, btnPointImgEnable, pStar, pStarBg;

    /// <summary>Whether a figure marks the position of the player.</summary>
    public bool bAnimChar;

    public int nNoOfLevels, nNoOfLevelsPerScrn, nNOOFLVLOBJ;

    /// <summary>The highest unlocked level, counted from 0.</summary>
    public int nBtnEnableCount;

    /// <summary>How far the map has been scrolled, in units of the layout.</summary>
    public float imgY;

    /// <summary>The upper left corner of each level, in pixels.</summary>
    public float[] fPointX = [], fPointY = [];

    /// <summary>The stars of each level. Levels without an entry have none.</summary>
    public Dictionary<int, int> lstStarCount = [];

    public Database sqlliteConn = null!;

    private float nWidth = 35, nHeight = 35;
    private Vector2 touchBeganPos, prevPos;
    private readonly LabelStyle numbers = new() { Alignment = TextAlignment.TopLeft, IsBold = true, IsItalic = true };

    public QEL_MapAPI(
        Rect _mapViewRect, Vector2[] _points, Picture?[] _mapBGImages, string _btnPointDActTxt, string _btnPointActTxt, int _noOfLevels, int _noOfBtnsPerScrn)
    {
        (mapView, vectPoints, bgImgMaps) = (_mapViewRect, _points, _mapBGImages);
        (btnPointImgDisable, btnPointImgEnable) = (picture(_btnPointDActTxt), picture(_btnPointActTxt));
        (pStar, pStarBg) = (picture("star"), picture("bg_star"));
        numbers.Font = Content.LoadFont(ScreenConstants.TitanOneFontPath);
        nBtnEnableCount = getUnlockedLevelPoint();
        DBSettings(sDBName);
        updateNoOFLevels(_noOfBtnsPerScrn, _noOfLevels);

        static Picture? picture(string name) => Content.LoadPicture("mapImages/" + name);
    }

    public void DBSettings(string DatabaseName) => sqlliteConn = Database.Open(DatabaseName, typeof(SQL_LevelStarCount));

    public void updateNoOFLevels(int _noOfBtnsPerScrn, int _totNoofLevels)
    {
        (nNoOfLevelsPerScrn, nNoOfLevels) = (_noOfBtnsPerScrn, _totNoofLevels);
        nNOOFLVLOBJ = (_totNoofLevels + _noOfBtnsPerScrn - 1) / _noOfBtnsPerScrn;
        (fPointX, fPointY) = (new float[_totNoofLevels], new float[_totNoofLevels]);
        getLevelStarCount();
        processMapPointsPos();
    }

    public void setButtonSize(float _width, float _height) => (nWidth, nHeight) = (_width, _height);
    public void setButtonAnimCharInfo(bool _isAnimChar, int _nNoofFrameInX, int _nNoofFrameInY, int _spriteWidth) => bAnimChar = _isAnimChar;
    public float calculateScrolDistance() => imgY;

    // Both are scaled by the width, so that the signs keep their proportions.
    private Vector2 PointSize => new(LayoutUnits.ScaleX(nWidth), LayoutUnits.ScaleX(nHeight));

    public void processMapPointsPos()
    {
        for (int level = 0; level < nNoOfLevels; level++)
        {
            (int screen, int place) = (level / nNoOfLevelsPerScrn, level % nNoOfLevelsPerScrn);
            fPointX[level] = LayoutUnits.ScaleX(vectPoints[place].X);
            fPointY[level] = LayoutUnits.ScaleY(mapView.Height * (1 - screen) - vectPoints[place].Y - nHeight + imgY) + place;
        }
    }

    // ---- Touches

    /// <summary>Handles a touch; its position is in pixels from the lower left corner. A tap on a level calls the action with its number, counted from 0.</summary>
    public void updateMap(Vector2 _touchPos, TouchPhase _touchPhase, Action<int> buttonClickPoint)
    {
        Rect view = Scaled(mapView.X, mapView.Y, mapView.Width, mapView.Height);
        if (!view.Contains(new(_touchPos.X, Screen.Height - _touchPos.Y))) return;

        switch (_touchPhase)
        {
            case TouchPhase.Began:
                touchBeganPos = prevPos = _touchPos;
                break;
            case TouchPhase.Moved:
                Scroll((prevPos.Y - _touchPos.Y) / 2);
                prevPos = _touchPos;
                break;
            case TouchPhase.Ended:
                Scroll(prevPos.Y - _touchPos.Y);
                calculateClickPoint(_touchPos, buttonClickPoint);
                break;
            default: return;
        }
        processMapPointsPos();
    }

    private void Scroll(float pixels) =>
        imgY = Math.Clamp(imgY + LayoutUnits.reScaleY(pixels), 0, mapView.Height * Math.Max(0, nNOOFLVLOBJ - 1));

    private void calculateClickPoint(Vector2 at, Action<int> buttonClickPoint)
    {
        Vector2 way = at - touchBeganPos, size = PointSize;
        if (way.X < 0 || way.Y < 0 || way.X > size.X || way.Y > size.Y) return;

        for (int level = 0; level < nNoOfLevels && level <= nBtnEnableCount; level++)
            if (new Rect(fPointX[level], fPointY[level], size.X, size.Y).Contains(new(at.X, Screen.Height - at.Y))) buttonClickPoint(level);
    }

    // ---- Drawing

    private static Rect Scaled(float x, float y, float width, float height) => new(
        LayoutUnits.ScaleX(x), LayoutUnits.ScaleY(y), LayoutUnits.ScaleX(width), LayoutUnits.ScaleY(height));

    /// <summary>Draws the map. Has to be called while a component draws in immediate mode.</summary>
    public void drawMap()
    {
        Gui.BeginScrolledArea(Scaled(mapView.X, mapView.Y, mapView.Width, mapView.Height));
        for (int screen = 0; screen < nNOOFLVLOBJ; screen++)
            Gui.DrawPicture(bgImgMaps.FirstOrDefault(), Scaled(0, imgY - mapView.Height * screen, mapView.Width, mapView.Height));
        for (int level = 0; level < nNoOfLevels; level++) DrawLevel(level);
        Gui.EndScrolledArea();
    }

    private void DrawLevel(int level)
    {
        Vector2 size = PointSize;
        var at = new Rect(fPointX[level], fPointY[level], size.X, size.Y);
        bool open = level <= nBtnEnableCount;
        Gui.DrawPicture(open ? btnPointImgEnable : btnPointImgDisable, at);
        if (!open) return;

        numbers.FontSize = (int)LayoutUnits.ScaleX(LetterSize);
        Gui.DrawLabel(at with { X = at.X + LayoutUnits.ScaleX(LabelInset) }, $"{level + 1}", numbers);
        int stars = lstStarCount.GetValueOrDefault(level);
        for (int star = 0; star < 3; star++)
            Gui.DrawPicture(star < stars ? pStar : pStarBg, new(
                at.X + LayoutUnits.ScaleX(StarsApart * star), at.Y - LayoutUnits.ScaleY(StarsAbove),
                LayoutUnits.ScaleX(StarSize), LayoutUnits.ScaleY(StarSize)));
    }

    // ---- Progress

    public int getUnlockedLevelPoint() => SaveData.Get(kUnlockedLevelPointPrefs, 0);

    public void setUnlockedLevelPoint(int _unlockedLevel)
    {
        SaveData.Set(kCharAnimCurrentPointPrefs, _unlockedLevel);
        if (_unlockedLevel >= nBtnEnableCount) SaveData.Set(kUnlockedLevelPointPrefs, nBtnEnableCount = _unlockedLevel);
    }

    /// <summary>Stores the stars of a level, unless there is a better result.</summary>
    public void insertLevelStarData(int _LevelNo, int _LevelStar)
    {
        try
        {
            if (!lstStarCount.TryGetValue(_LevelNo, out int kept)) sqlliteConn.InsertRow(new SQL_LevelStarCount { LevelID = _LevelNo, LevelStarCount = _LevelStar });
            else if (kept < _LevelStar) sqlliteConn.ExecuteStatement($"update {nameof(SQL_LevelStarCount)} set LevelStarCount = ?2 where LevelID = ?1", _LevelNo, _LevelStar);
        }
        catch (SqliteException slip) { Log.Error("Excep:" + slip.Message); }
        getLevelStarCount();
    }

    private void getLevelStarCount() =>
        lstStarCount = sqlliteConn.SelectRows<SQL_LevelStarCount>("").ToDictionary(static row => row.LevelID, static row => row.LevelStarCount);

    public void setDefaultUnlockedLevelPoint()
    {
        sqlliteConn.DeleteAllRows<SQL_LevelStarCount>();
        lstStarCount.Clear();
        SaveData.Set(kUnlockedLevelPointPrefs, nBtnEnableCount = 0);
    }

    public void dropLevelStarTable() => sqlliteConn.DropTable<SQL_LevelStarCount>();
}
