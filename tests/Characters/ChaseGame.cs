using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Characters;

/// <summary>A chase behind a hero whom nothing hurts and who follows by himself.</summary>
public abstract class ChaseGame : TownGame
{
    protected const int Street = 4, Football = 501, Bottle = 700;

    protected static QEL_PathInfo Robber => QEL_AIPlayer.AI_PlayerObj!;

    protected static SceneObject Model => QEL_AIPlayer.AI_Player!;

    protected static Human_Animation_Types Body => (Human_Animation_Types)QEL_AIPlayer.pAIPlayerAnimController!.nHeroAnimState;

    protected static float Lead => Vector3.Distance(Hero.player.Position, Model.Position);

    /// <summary>From the tap on the square to the moment in which both run.</summary>
    protected static void BeginChase()
    {
        ComeHome();
        QEL_GameView.Chase_ButtonEvents();
        Hero.isAIplayerAvailable = Hero.bAutoMaticModefrTesting = true;
        while (!QEL_Hero.bRobbingSceneFinished) Step();
    }

    protected static void Follow(double seconds)
    {
        for (int frame = 0; frame < seconds / FrameSeconds; frame++)
        {
            Hero.bInvisibleMode = true;
            Hero.PlayerObj.nEnergyMeter = 1;
            Step();
        }
    }

    /// <summary>Lays a thing alone on the street, some steps before him.</summary>
    protected static void Lay(int id, float lane)
    {
        QEL_PathInfo p = Hero.PlayerObj;
        float at = p.fDistFrmStrtPnt + 3;
        ThingRow thing = ThingTable.Town.Find(id)!;
        p.DestroyAllTypesofObjects(false, false);
        p.pObj.objFrDraw.Add(thing.Lie(Street, at, lane, p.Spot(Street, at, lane), thing.Gap, QEL_Hero.Now));
        QEL_ObjPlacing.objPlaceAtRuntime(ref p.pObj.objFrDraw);
        p.pObj.ObjListInCurPathOfHero = p.objDetInGivenPath(Street);
        p.pObj.nPathID = Street;
    }
}
