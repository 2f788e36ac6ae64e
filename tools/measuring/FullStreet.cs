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
    private const int Level = 5, Minutes = 10, FramesPerMinute = 3600, FramesBetweenLooks = 15;

    private static readonly QEL_Missions level = new()
    {
        nMissionType = (int)MissionTypes.MT_Collection, nTargetCount = 10_000, nLevelStarCount = -1, HeroStartEnergy = 100,
        nCollectionInnerItemType = (int)CollectionItemTypes.Coins, nCollectionItemPlacingProb = 100, fMinDistBtwCollectionObj = 1,
        nStartPathID = StreetMap.HomeStreetIndex, nStartPointID = 1,
        nStaticObjEnablingInPathVal = 100, StaticObjPlacingDifficulty = 100, nDynamicObjPlacingProb = 60, nCoinPlacingProb = 100,
        nSplPowersProb = 100, nSpl_Pos_AdjVal = 5, nSpl_Neg_AdjVal = 5, nKickThrowAdjVal = 1, spdFactor = 1,
    };

    private static SkilledBot player = null!;

    /// <summary>
    /// Plays until nearly the maximum number of objects is visible, and stops the game time there. Panels and sky are hidden, because the simple loop
    /// doesn't draw them.
    /// </summary>
    internal static Camera Find(Renderer painter)
    {
        SetOff();
        Screen.SetSize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Desktop.Window.UpdateSize();
        int most = 0;
        for (int frame = 0; frame < Minutes * FramesPerMinute; frame++)
        {
            Play();
            if (frame % FramesBetweenLooks == 0) most = Math.Max(most, InSight(painter));
        }
        while (InSight(painter) < 0.95f * most) Play();

        ShowRobber();
        Clock.TimeScale = 0;
        foreach (SceneObject canvas in Panels()) canvas.IsActive = false;
        Camera.Main!.Background = CameraBackground.Color;
        return Camera.Main;
    }

    // Adds the robber with his bag, his outline and his shadow, as in a chase.
    private static void ShowRobber()
    {
        SceneObject hero = QEL_GameView.pHero.player;
        foreach (string path in (string[])["AIPlayer/low/AIPlayer0", "Objects/Bag"])
        {
            SceneObject made = Content.LoadPrefab(path)!.CreateObject();
            (made.Position, made.Rotation, made.IsActive) = (hero.Position + hero.Forward * 4.2f, hero.Rotation, true);
            if (made.Get<Animator>() is { } body) body.Play("Running");
            else made.Position += WorldSpace.Up * 0.3f;
            foreach (MeshRenderer view in made.FindAllInChildren<MeshRenderer>()) (view.OutlineColor, view.CastsShadow) = (Color.White, view.Mesh?.SkinningData is not null);
        }
    }

    private static SceneObject[] Panels() => [.. Scene.RootObjects.Where(static top => top.IsVisible && top.FindAllInChildren<Widget>().Any())];

    private static int InSight(Renderer painter)
    {
        painter.FindVisibleMeshes(Camera.Main!);
        return painter.VisibleMeshes.Count();
    }

    /// <summary>Prints the duration of the frames in which objects are placed: the 99th percentile, in units of 1/60 s.</summary>
    internal static void TimePlacement()
    {
        SetOff();
        for (int frame = 0; frame < Minutes * FramesPerMinute; frame++) Play(); // until the runtime has fully optimized the code
        Console.WriteLine(Rounds.Median(static () =>
        {
            var seconds = new List<double>();
            for (int frame = 0; frame < Minutes * FramesPerMinute; frame++)
            {
                int step = QEL_GameView.pHero.PartialObjPlacement_curStep;
                long began = Stopwatch.GetTimestamp();
                Play();
                if (QEL_GameView.pHero.PartialObjPlacement_curStep != step) seconds.Add(Stopwatch.GetElapsedTime(began).TotalSeconds);
            }
            seconds.Sort();
            return seconds[seconds.Count * 99 / 100] * 60;
        }));
    }

    private static void SetOff()
    {
        Running.Begin();
        QEL_GameView.pHero.Save_LevelData(Level, (int)SavingDataType.SDT_LevelInfo, level, false);
        Begin();
    }

    private static void Begin()
    {
        QEL_GameView.pHero.StartMissionWithoutDialog(Level);
        player = new(QEL_GameView.pHero);
    }

    private static void Play()
    {
        QEL_GameView.pHero.bInvisibleMode = true;
        QEL_GameView.pHero.PlayerObj.nEnergyMeter = 1;
        player.PlayFrame();
        Running.Step();
        if (QEL_Hero.bGameOver) Begin();
    }
}
