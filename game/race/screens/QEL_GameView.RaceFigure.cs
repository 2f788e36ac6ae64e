using System.Numerics;
using Engine;

namespace Game;

// The player's own character in the lobby of the races.
public sealed partial class QEL_GameView
{
    private const float FigureDistance = 0.9f, BodyHeight = 0.487f;

    private static (Vector3 Position, Vector3 Scale)? figureBefore;

    /// <summary>Puts him before the lobby, where its panel keeps a place free, or back to where he stood.</summary>
    internal static void showRacer(bool shown)
    {
        if (!is3dObjNeeded || pOnGui_3dObj_Hero?.ElementAtOrDefault(pHero.nHeroIndex) is not { } figure) return;

        show(pOnGUI_3dObj_Camera, shown);
        if (shown)
        {
            SceneObject lobby = pMultiplayerManager.MP_Leaderboard_canvas;
            hangBeforeFigureCamera(lobby);
            figureBefore ??= (figure.Position, figure.LocalScale);
            Camera eye = pOnGUI_3dObj_Camera.Get<Camera>()!;
            Vector2 feet = lobby.Widget<Widget>("Figure/Feet").OnScreen(), head = lobby.Widget<Widget>("Figure/Head").OnScreen();
            Ray ray = eye.RayThrough(feet);
            figure.Position = ray.From + FigureDistance * ray.Direction;
            figure.LocalScale = new((head.Y - feet.Y) / Screen.Height * 2 * eye.FlatHalfHeight / BodyHeight);
        }
        else if (figureBefore is var (position, scale))
        {
            (figure.Position, figure.LocalScale) = (position, scale);
            figureBefore = null;
        }
        show(figure, shown);
        if (!shown || figure.Get<Animator>() is not { } body) return;
        body.Speed = 1;
        body.Set("Isgameover", false);
        body.Play("Proud");
    }

    /// <summary>The world's board of race points.</summary>
    internal static void showRaceBoard()
    {
        bleaderboardHSbtnClick = bLeaderBoardbtnClick = false;
        if (signedInOrTrying()) pLeaderBoard.OnShowLeaderBoard(RaceBoard);
    }
}
