using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The level map: a path through the town with a sign for each level.</summary>
public sealed partial class LevelMap
{
    private const float PathHeightAboveGround = 0.02f;

    private static readonly Vector3 positionOutOfView = new(-100);

    // The distance along the path from its beginning to the last point that the camera has passed, including complete laps.
    private double cameraDistanceFromPathStart;

    // The direction in which the camera moved last: 1 towards higher levels, -1 towards lower ones. Not read by the game itself.
    private float lastCameraDirection = 1;

    private readonly List<Vector3> pathPoints = [];
    private readonly List<float> signAnglesDegrees = [];

    private readonly MapProgress progress;
    private readonly Levels levels;
    private readonly Screens screens;
    private readonly RunStarter runStarter;

    internal LevelMap(MapProgress mapProgress, Levels levels, Screens screens, RunStarter runStarter, Sounds sounds)
    {
        (this.progress, this.levels, this.screens, this.runStarter) = (mapProgress, levels, screens, runStarter);
        NextLevelAnimation = new(this, mapProgress, screens, runStarter, sounds);
        ReadPathPoints();
        LoadSignMaterials();
        HighestUnlockedLevelWhenOpened = mapProgress.HighestUnlockedLevel;
    }

    /// <summary>The highest unlocked level when the map was opened. The signs of all higher levels show a lock.</summary>
    public int HighestUnlockedLevelWhenOpened { get; private set; }

    internal MapPath Path { get; private set; } = null!;

    internal NextLevelAnimation NextLevelAnimation { get; }

    // Reads the points of the path. The file has four lines for each point: x, y, z, and the rotation of the sign at that point.
    private void ReadPathPoints()
    {
        IEnumerable<string> lines = TextFile.ReadLines("Info/MapPoint").Where(static line => line.Length > 0);
        float[] numbers = [.. lines.Select(static line => float.Parse(line, CultureInfo.InvariantCulture))];
        for (int i = 0; i + 3 < numbers.Length; i += 4)
        {
            pathPoints.Add(new(numbers[i], numbers[i + 1] + PathHeightAboveGround, numbers[i + 2]));
            signAnglesDegrees.Add(numbers[i + 3]);
        }
        Path = new(pathPoints);
        signPositions = CalculatePositionsOfSigns();
    }

    // ---- Opening

    /// <summary>Prepares the town: removes old signs and the bag, shows all streets, and moves the characters of the last run out of view.</summary>
    internal void PrepareTownForMap(Run lastRun)
    {
        RecreateSigns(lastRun);
        Town town = lastRun.Town;
        lastRun.Hero.Model.Position = positionOutOfView;
        if (lastRun.HasRobber && lastRun.Robber.Model is { IsDestroyed: false } robber) robber.Position = positionOutOfView;
        town.StolenBag.Remove();
        if (town.Companion.Model is { } companion) companion.Position = positionOutOfView;
        town.StreetModels.SetAllVisible(true);
        foreach (int alleyIndex in (ReadOnlySpan<int>)[40, 43])
        {
            SceneObject? alleyObject = town.StreetModels.Streets.ElementAtOrDefault(alleyIndex);
            alleyObject?.FindChild("PassingObstacle")?.IsActive = false;
        }
    }

    private void RecreateSigns(Run lastRun)
    {
        screens.MapCamera.OnMapOpened();
        ResetSigns();
        lastRun.StreetFiller.RemoveObjects();
    }
}
