using Engine;
using Game;
using Tests.Run;

namespace Tests.Placement;

/// <summary>Base class of tests that fill a few straight streets. There are no houses and no panels.</summary>
public abstract class SmallTown : TestGame
{
    /// <summary>
    /// Creates streets, and starts a mission without a goal, with the hero on the first street. The second street
    /// continues it. The third begins where the second ends, and is run backwards.
    /// </summary>
    protected static PelloranGame CreateTown(params string[] streetPoints)
    {
        Streets.Create(streetPoints);
        GameTables.Load();
        PelloranGame game = PelloranGame.Current = new();
        game.Sounds.CreateVoiceSources();
        game.Sounds.Load();
        game.Hero.Load();
        game.Profile.OwnedUpgrades.Load(game.Hero.Characters.CurrentProfile);
        StartMission(game, new() { Type = MissionType.None }); // in a chase, a hero with a new model returns to the home square, which is missing here
        game.Hero.UseModel(Content.LoadPrefab(Constants.LowDetailHeroPrefabPathPrefix + 0)!.CreateObject());
        game.Screens.ChangeScreen(GameScreen.InRun);
        StepFrames();
        return game;
    }

    /// <summary>Starts another mission in the same town. Its streets are empty.</summary>
    protected static void StartMission(PelloranGame game, Mission mission)
    {
        game.CreateRun(RunKind.ForMapLevel(Lesson.LessonCount));
        game.Run.SetMission(mission);
        game.Run.SpawnChances.ApplyMissionChances(mission);
        game.Run.SpawnChances.UpdateSpawnWeights();
    }
}
