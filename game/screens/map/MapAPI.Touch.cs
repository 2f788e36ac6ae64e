using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Handles touches on the signs. Touches in the lower corners are ignored, because the buttons of the map are there.
public sealed partial class MapAPI
{
    private const string PressableSuffix = "_mbtn";
    private const float PressedScale = 0.8f;

    /// <summary>Whether a sign is being pressed. The map doesn't move meanwhile.</summary>
    public bool bButtonClick;

    public SceneObject? clickedGameObj;
    public Vector3 localScaleVect;

    private Material? materialBeforePress;

    /// <summary>Handles a touch. After a tap, which has to begin and end on the same sign, calls the method with the level of that sign.</summary>
    public void mapButtonEventChecking(Vector3 _pos, TouchPhase _phase, Action<int> buttonClickPoint)
    {
        Vector2 position = new(_pos.X, _pos.Y);
        if (_phase == TouchPhase.Began && !isInCorner(position, left: true)) pressSign(position);
        if (_phase is not (TouchPhase.Ended or TouchPhase.Cancelled) || !bButtonClick) return;

        SceneObject? pressedSign = clickedGameObj;
        releaseSign();
        if (_phase == TouchPhase.Cancelled || isInCorner(position, left: false)) return;
        if (pressedSign is not { IsDestroyed: false } || findSignAt(position) != pressedSign) return;
        if (getLevel(pressedSign) is { } level) selectLevel(level, buttonClickPoint);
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
        bButtonClick = true;
        clickedGameObj = sign;
        localScaleVect = sign.LocalScale;
        materialBeforePress = getSignParts(sign).Stand.Material;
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

    private static SceneObject? findSignAt(Vector2 position)
    {
        if (Camera.Main is not { } camera) return null;
        SceneObject? hitObject = Physics.Raycast(camera.GetRayThrough(position), camera.Far)?.Object;
        bool isPressableSign = hitObject is not null && hitObject.Name.EndsWith(PressableSuffix, StringComparison.Ordinal);
        return isPressableSign ? hitObject : null;
    }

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
