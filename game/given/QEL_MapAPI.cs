using Engine;
using System.Numerics;

namespace Game;

public sealed partial class QEL_MapAPI
{
    private const float StarSize = 18, StarsApart = 12, StarsAbove = 18, LabelInset = 10;
    private const int LetterSize = 16;

    public Picture?[] bgImgMaps;
    public Picture? btnPointImgDisable, btnPointImgEnable, pStar, pStarBg;

    /// <summary>A figure marks where the player is.</summary>
    public bool bAnimChar;

    public void setButtonSize(float _width, float _height) => (nWidth, nHeight) = (_width, _height);
    public void setButtonAnimCharInfo(bool _isAnimChar, int _nNoofFrameInX, int _nNoofFrameInY, int _spriteWidth) => bAnimChar = _isAnimChar;
    public float calculateScrolDistance() => imgY;

    /// <summary>To be called within the overlay step of its host.</summary>
    public void drawMap()
    {
        Gui.BeginArea(Scaled(mapView.X, mapView.Y, mapView.Width, mapView.Height));
        for (int screen = 0; screen < nNOOFLVLOBJ; screen++)
            Gui.Draw(bgImgMaps.FirstOrDefault(), Scaled(0, imgY - mapView.Height * screen, mapView.Width, mapView.Height));
        for (int level = 0; level < nNoOfLevels; level++) drawLevel(level);
        Gui.EndArea();
    }

    private void drawLevel(int level)
    {
        Vector2 size = PointSize;
        var at = new Rect(fPointX[level], fPointY[level], size.X, size.Y);
        bool open = level <= nBtnEnableCount;
        Gui.Draw(open ? btnPointImgEnable : btnPointImgDisable, at);
        if (!open) return;

        numbers.Size = (int)QEL_UIcommonFunc.ScaleX(LetterSize);
        Gui.Label(at with { X = at.X + QEL_UIcommonFunc.ScaleX(LabelInset) }, $"{level + 1}", numbers);
        int stars = lstStarCount.GetValueOrDefault(level);
        for (int star = 0; star < 3; star++)
            Gui.Draw(star < stars ? pStar : pStarBg, new(
                at.X + QEL_UIcommonFunc.ScaleX(StarsApart * star), at.Y - QEL_UIcommonFunc.ScaleY(StarsAbove),
                QEL_UIcommonFunc.ScaleX(StarSize), QEL_UIcommonFunc.ScaleY(StarSize)));
    }

    public void setDefaultUnlockedLevelPoint()
    {
        sqlliteConn.DeleteAll<SQL_LevelStarCount>();
        lstStarCount.Clear();
        Preference._Set(kUnlockedLevelPointPrefs, nBtnEnableCount = 0);
    }

    public void dropLevelStarTable() => sqlliteConn.Drop<SQL_LevelStarCount>();
}
