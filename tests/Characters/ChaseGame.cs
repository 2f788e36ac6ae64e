using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Characters;

/// <summary>Base class of tests of a chase. Nothing hurts the hero, and he follows the robber automatically.</summary>
public abstract class ChaseGame : TownGame
{
    protected const int Street = 4, Football = 501, Bottle = 700;

    protected static QEL_PathInfo Robber => QEL_AIPlayer.AI_PlayerObj!;

    protected static SceneObject Model => QEL_AIPlayer.AI_Player!;

    protected static Human_Animation_Types Body => (Human_Animation_Types)QEL_AIPlayer.pAIPlayerAnimController!.nHeroAnimState;

    protected static float Lead => Vector3.Distance(Hero.player.Position, Model.Position);

    /// <summary>Starts a chase from the home screen and waits until the hero and the robber run.</summary>
    protected static void BeginChase()
    {
        OpenHomeScreen();
        QEL_GameView.Chase_ButtonEvents();
        Hero.isAIplayerAvailable = Hero.bAutoMaticModefrTesting = true;
        while (!QEL_Hero.bRobbingSceneFinished) Step();
    }

    protected static void Follow(double seconds)
    {
        for (int frameIndex = 0; frameIndex < seconds / FrameSeconds; frameIndex++)
        {
            Hero.bInvisibleMode = true;
            Hero.PlayerObj.nEnergyMeter = 1;
            Step();
        }
    }

    /// <summary>Places a single object on the street, a little ahead of the hero.</summary>
    protected static void PlaceObject(int id, float lane)
    {
        QEL_PathInfo pathInfo = Hero.PlayerObj;
        float distance = pathInfo.fDistFrmStrtPnt + 3;
        ObjectTableRow objectRow = ObjectTable.Current.FindById(id)!;
        pathInfo.DestroyAllTypesofObjects(false, false);
        pathInfo.pObj.objFrDraw.Add(objectRow.CreateStreetObject(Street, distance, lane, pathInfo.GetObjectPose(Street, distance, lane),
            objectRow.MinGap, QEL_Hero.GameTime));
        QEL_ObjPlacing.objPlaceAtRuntime(ref pathInfo.pObj.objFrDraw);
        pathInfo.pObj.ObjListInCurPathOfHero = pathInfo.objDetInGivenPath(Street);
        pathInfo.pObj.nPathID = Street;
    }
}
