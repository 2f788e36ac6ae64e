using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Touches on the signs. Those in the lower corners are ignored, because the buttons of the map are there.
public sealed partial class MapAPI
{
    private const string PressableSuffix = "_mbtn";
    private const float PressedScale = 0.8f;

    /// <summary>Whether a sign is being pressed. The map doesn't move meanwhile.</summary>
    public bool bButtonClick;

    public SceneObject? clickedGameObj;
    public Vector3 localScaleVect;

    private Material? materialBeforePress;

    /// <summary>Calls back with the level of a sign after a tap, which has to begin and end on the sign.</summary>
    public void mapButtonEventChecking(Vector3 _pos, TouchPhase _phase, Action<int> buttonClickPoint)
    {
        Vector2 position = new(_pos.X, _pos.Y);
        if (_phase == TouchPhase.Began && !isInCorner(position, left: true)) pressSign(position);
        else if (_phase is TouchPhase.Ended or TouchPhase.Cancelled && bButtonClick)
        {
            SceneObject? pressed = clickedGameObj;
            releaseSign();
            if (_phase != TouchPhase.Ended || isInCorner(position, left: false) || pressed is not { IsDestroyed: false } sign || findSignAt(position) != sign) return;
            if (getLevel(sign) is { } level) selectLevel(level, buttonClickPoint);
        }
    }

    internal void selectLevel(int level, Action<int> buttonClickPoint)
    {
        if (level > nBtnUnlockedCnt) return;
        setClickedPoint(level);
        buttonClickPoint(level);
    }

    private void pressSign(Vector2 position)
    {
        if (findSignAt(position) is not { } sign || getLevel(sign) is not { } level) return;
        if (level == 1) QEL_GameView.pHero.post_Analytics_GameUI_Tap("Level1", "mapBtn");
        if (level > nBtnUnlockedCnt) return;

        releaseSign();
        (clickedGameObj, localScaleVect, materialBeforePress, bButtonClick) = (sign, sign.LocalScale, getSignParts(sign).Stand.Material, true);
        setMaterials(sign, null, BtnAnimMaterial);
        sign.LocalScale *= PressedScale;
    }

    internal void releaseSign()
    {
        if (bButtonClick && clickedGameObj is { IsDestroyed: false } sign)
        {
            sign.LocalScale = localScaleVect;
            setMaterials(sign, null, materialBeforePress);
        }
        bButtonClick = false;
    }

    private static SceneObject? findSignAt(Vector2 position) =>
        Camera.Main is { } eye && Physics.Raycast(eye.GetRayThrough(position), eye.Far)?.Object is { } hit && hit.Name.EndsWith(PressableSuffix, StringComparison.Ordinal) ? hit : null;

    internal int? getLevel(SceneObject sign)
    {
        if (int.TryParse(sepName(sign.Name), CultureInfo.InvariantCulture, out int level)) return level;
        if (sign.Name != "map_level_btn") Log.Error($"FormatException : {sign.Name}");
        return null;
    }

    private static bool isInCorner(Vector2 position, bool left) => position.Y <= QEL_UIcommonFunc.ScaleX(55)
        && (left ? position.X : Screen.Width - position.X) + Screen.SideMargin <= QEL_UIcommonFunc.ScaleX(left ? 50 : 60);

    /// <summary>Returns the first part of a sign's name, which is its level.</summary>
    public string sepName(string _btnName) => _btnName.Split('_')[0];
}
