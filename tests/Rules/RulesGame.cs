using System.Numerics;
using Engine;
using Game;

namespace Tests.Rules;

/// <summary>Base class of tests on empty streets. A test adds the objects that the hero meets.</summary>
public abstract class RulesGame : Run.TownGame
{
    /// <summary>Begins a mission with the given data, or with a simple one, and waits until the hero runs at full speed.</summary>
    protected static void BeginMission(QEL_Missions? mission = null)
    {
        Hero.nGameMode = (int)GameModeType.GMT_Missions;
        QEL_Hero.bRobbingSceneFinished = QEL_Hero.bAIplayerStart = QEL_Hero.bMissionIntro = true;
        Hero.setLevelData(PlainLevel);
        Hero.pMissionData = mission ?? new() { nMissionType = (int)MissionTypes.MT_Collection, nCollectionInnerItemType = 1, nTargetCount = 1000 };
        ClearStreets();
        QEL_Hero.StartRun(hasMissionDialog: false);
        HeroAnimation = Human_Animation_Types.Human_Anim_Running;
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameScreen);
        StepSeconds(0.5);
    }

    /// <summary>Creates an object in the hero's lane, ahead of him.</summary>
    protected static SceneObject PlaceObject(string tag, string name, float ahead = 0.6f)
    {
        Vector3 direction = Hero.player.Forward with { Y = 0 };
        var obstacle = new SceneObject(name) { Tag = tag, Position = Hero.player.Position + Vector3.Normalize(direction) * ahead + 0.25f * Vector3.UnitY };
        obstacle.Add(new BoxCollider { Size = new(0.1f, 0.5f, 0.1f) });
        return obstacle;
    }
}
