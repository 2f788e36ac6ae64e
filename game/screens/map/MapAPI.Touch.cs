using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Touches on the signs. Those in the lower corners are ignored, because the buttons of the map are there.
public sealed partial class MapAPI
{
    private const string Pressable = "_mbtn";
    private const float Sinks = 0.8f;

    /// <summary>Whether a sign is being pressed. The map doesn't move meanwhile.</summary>
    public bool bButtonClick;

    public SceneObject? clickedGameObj;
    public Vector3 localScaleVect;

    private Material? standBeforePress;

    /// <summary>Calls back with the level of a sign after a tap, which has to begin and end on the sign.</summary>
    public void mapButtonEventChecking(Vector3 _pos, TouchPhase _phase, Action<int> buttonClickPoint)
    {
        Vector2 position = new(_pos.X, _pos.Y);
        if (_phase == TouchPhase.Began && !inCorner(position, left: true)) press(position);
        else if (_phase is TouchPhase.Ended or TouchPhase.Cancelled && bButtonClick)
        {
            SceneObject? pressed = clickedGameObj;
            letGo();
            if (_phase != TouchPhase.Ended || inCorner(position, left: false) || pressed is not { Gone: false } sign || signUnder(position) != sign) return;
            if (levelOf(sign) is { } level) choose(level, buttonClickPoint);
        }
    }

    internal void choose(int level, Action<int> buttonClickPoint)
    {
        if (level > nBtnUnlockedCnt) return;
        setClickedPoint(level);
        buttonClickPoint(level);
    }

    private void press(Vector2 position)
    {
        if (signUnder(position) is not { } sign || levelOf(sign) is not { } level) return;
        if (level == 1) QEL_GameView.pHero.post_Analytics_GameUI_Tap("Level1", "mapBtn");
        if (level > nBtnUnlockedCnt) return;

        letGo();
        (clickedGameObj, localScaleVect, standBeforePress, bButtonClick) = (sign, sign.LocalScale, partsOf(sign).Stand.Material, true);
        dress(sign, null, BtnAnimMaterial);
        sign.LocalScale *= Sinks;
    }

    internal void letGo()
    {
        if (bButtonClick && clickedGameObj is { Gone: false } sign)
        {
            sign.LocalScale = localScaleVect;
            dress(sign, null, standBeforePress);
        }
        bButtonClick = false;
    }

    private static SceneObject? signUnder(Vector2 position) =>
        Camera.Main is { } eye && Bodies.Cast(eye.RayThrough(position), eye.Far)?.Object is { } hit && hit.Name.EndsWith(Pressable, StringComparison.Ordinal) ? hit : null;

    internal int? levelOf(SceneObject sign)
    {
        if (int.TryParse(sepName(sign.Name), CultureInfo.InvariantCulture, out int level)) return level;
        if (sign.Name != "map_level_btn") Log.Error($"FormatException : {sign.Name}");
        return null;
    }

    private static bool inCorner(Vector2 position, bool left) => position.Y <= QEL_UIcommonFunc.ScaleX(55)
        && (left ? position.X : Screen.Width - position.X) + Screen.Beside <= QEL_UIcommonFunc.ScaleX(left ? 50 : 60);

    /// <summary>Returns the first part of a sign's name, which is its level.</summary>
    public string sepName(string _btnName) => _btnName.Split('_')[0];
}
