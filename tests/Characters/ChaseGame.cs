using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Characters;

/// <summary>A chase behind a hero whom nothing hurts and who follows by himself.</summary>
public abstract class ChaseGame : TownGame
{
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
}
