using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using Raylib_cs;
using Camera = Engine.Camera;
using Color = Engine.Color;

namespace Bench;

/// <summary>A simulated player collects coins on streets with as many objects as possible.</summary>
internal static class FullStreet
{
    private const int Level = 5, Minutes = 10, FramesPerMinute = 3600, FramesBetweenCounts = 15;

    private static readonly Mission levelData = new()
    {
        Type = MissionType.Collection, Target = 10_000, StarCount = -1, HeroStartEnergy = 100,
        CollectionItemType = CollectionItemType.Coin, ItemPercent = 100, MinItemSpacing = 1,
        StartStreetIndex = StreetMap.HomeStreetIndex, StartWaypointNumber = 1,
        BuildingSiteStreetPercent = 100, BuildingSitePercent = 100, ObstaclePercent = 60, CoinPercent = 100,
        PowerUpPercent = 100, HelpfulPowerUpFactor = 5, HarmfulPowerUpFactor = 5, ThrowableWeightFactor = 1, SpeedFactor = 1,
    };

    private static SkilledBot bot = null!;

    /// <summary>Plays until nearly the maximum number of objects is visible, and stops the game time there.</summary>
    internal static Camera OpenFullestView(Renderer renderer)
    {
        StartGameAndLevel();
        Screen.SetSize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Desktop.Window.UpdateSizeIfChanged();
        int maxCount = 0;
        for (int frame = 0; frame < Minutes * FramesPerMinute; frame++)
        {
            PlayFrame();
            if (frame % FramesBetweenCounts == 0) maxCount = Math.Max(maxCount, CountVisibleMeshes(renderer));
        }
        while (CountVisibleMeshes(renderer) < 0.95f * maxCount) PlayFrame();

        ShowRobber();
        return Running.StopTime();
    }

    // Adds the robber with his bag, his outline and his shadow, as in a chase.
    private static void ShowRobber()
    {
        SceneObject hero = PelloranGame.Current.Hero.Model;
        foreach (string path in (string[])["AIPlayer/low/AIPlayer0", "Objects/Bag"])
        {
            SceneObject sceneObject = Content.LoadPrefab(path)!.CreateObject();
            sceneObject.Position = hero.Position + hero.Forward * 4.2f;
            sceneObject.Rotation = hero.Rotation;
            sceneObject.IsActive = true;
            if (sceneObject.Get<Animator>() is { } animator) animator.Play("Running");
            else sceneObject.Position += WorldSpace.Up * 0.3f;
            foreach (MeshRenderer renderer in sceneObject.FindAllInChildren<MeshRenderer>())
            {
                renderer.OutlineColor = Color.White;
                renderer.CastsShadow = renderer.Mesh?.SkinningData is not null;
            }
        }
    }

    private static int CountVisibleMeshes(Renderer renderer)
    {
        renderer.FindVisibleMeshes(Camera.Main!);
        return renderer.VisibleMeshes.Count();
    }

    /// <summary>Prints the duration of the frames in which objects are placed: the 99th percentile, in units of 1/60 s.</summary>
    internal static void MeasurePlacement()
    {
        StartGameAndLevel();
        for (int frame = 0; frame < Minutes * FramesPerMinute; frame++) PlayFrame(); // until the runtime has fully optimized the code
        Console.WriteLine(Rounds.GetMedian(static () =>
        {
            var seconds = new List<double>();
            for (int frame = 0; frame < Minutes * FramesPerMinute; frame++)
            {
                PlacementStep stepBefore = PelloranGame.Current.Run.StreetFiller.NextPlacementStep;
                long startTime = Stopwatch.GetTimestamp();
                PlayFrame();
                if (PelloranGame.Current.Run.StreetFiller.NextPlacementStep != stepBefore)
                    seconds.Add(Stopwatch.GetElapsedTime(startTime).TotalSeconds);
            }
            seconds.Sort();
            return seconds[seconds.Count * 99 / 100] * 60;
        }));
    }

    private static void StartGameAndLevel()
    {
        Running.StartGame();
        PelloranGame.Current.Levels.PlayedLevels.Store(Level, levelData);
        StartLevel();
    }

    private static void StartLevel()
    {
        PelloranGame.Current.StartMissionWithoutDialog(Level);
        bot = new(PelloranGame.Current);
    }

    private static void PlayFrame()
    {
        Running.ProtectHero();
        bot.PlayFrame();
        Running.Step();
        if (PelloranGame.Current.Run.IsOver) StartLevel();
    }
}
