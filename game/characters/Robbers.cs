using System.Numerics;
using Engine;

namespace Game;

/// <summary>The ten robbers of the game: their data, and how often the player has caught them. Creates the one whom the hero chases.</summary>
internal sealed class Robbers(Hero hero)
{
    /// <summary>The index of the last robber of a chase.</summary>
    internal const int LastRobberIndex = 9;

    private static readonly Vector3 robberStartPosition = new(0.5f, 0.08f, -63.59f);

    private List<RobberProfile> profiles = [];
    private List<CatchStatistics> statistics = [];
    private Picture?[] faces = [];
    private int[] requiredThrownObjectHits = null!, requiredBallHits = null!;

    // The animation clips when a robber is hit on the head, on the back, on the seat, or by a small object.
    private string headHitClipName = "hit_head", backHitClipName = "hit_back", seatHitClipName = "hit_seat", lightHitClipName = "hit_light";

    internal IReadOnlyList<RobberProfile> Profiles => profiles;
    internal IReadOnlyList<CatchStatistics> Statistics => statistics;
    internal IReadOnlyList<Picture?> Faces => faces;

    /// <summary>The index of the robber whom the hero chases. It is −1 if there is no robber.</summary>
    internal int CurrentIndex { get; private set; }

    internal bool IsCurrentFemale => RobberKind.All.ElementAtOrDefault(CurrentIndex) is { IsFemale: true };

    /// <summary>
    /// The robber whom the hero chases. After a run, this is still the last chased robber. Before the first run, this robber has no model.
    /// </summary>
    internal Robber Current { get; private set; } = new();

    private RobberProfile CurrentProfile => profiles[CurrentIndex];

    // ---- Data

    /// <param name="extraHits">How many more hits than usual make a robber fall in a chase.</param>
    internal void Load(int extraHits)
    {
        LoadProfiles();
        CalculateRequiredHits(extraHits);
    }

    private void LoadProfiles() => profiles = [.. GameTables.RobberRows.Take(GameTables.RobberCount).Select(RobberProfile.Parse)];

    internal void LoadFaces() =>
        faces = [.. Enumerable.Range(0, GameTables.RobberCount).Select(static index => Content.LoadPicture(Constants.RobberFacePathPrefix + index))];

    /// <summary>Calculates how many hits make each robber fall in a chase. Must be called again when the number of extra hits changes.</summary>
    internal void CalculateRequiredHits(int extraHits)
    {
        requiredThrownObjectHits = Array.ConvertAll(RobberKind.All, robber => robber.ThrownObjectHitsUntilFall + extraHits);
        requiredBallHits = Array.ConvertAll(RobberKind.All, robber => robber.BallHitsUntilFall + extraHits);
    }

    /// <summary>Returns how many hits by bottles or by balls it takes to use up the energy of the current robber.</summary>
    internal int GetRequiredHitCount(Run run, bool wasObjectThrown)
    {
        int[] hitsByRobber = wasObjectThrown ? requiredThrownObjectHits : requiredBallHits;
        // The lists include the additional hits from the remote settings, which only apply to a chase outside races.
        int excludedHits = run.IsChase && !run.IsRace ? 0 : run.Levels.RemoteDifficulty.ExtraHitsPerRobberInChase;
        return Math.Max(1, hitsByRobber[CurrentIndex] - excludedHits);
    }

    internal string GetHitClipName(RobberHitAnimation animation) => animation switch
    {
        RobberHitAnimation.Head => headHitClipName,
        RobberHitAnimation.Back => backHitClipName,
        RobberHitAnimation.Seat => seatHitClipName,
        _ => lightHitClipName,
    };

    // ---- Statistics

    /// <summary>The number of caught robbers. It equals the index of the next robber whom the player has to catch.</summary>
    internal int CaughtCount => statistics.Count(static robber => robber.CatchCount > 0);

    /// <summary>Loads how often each robber was chased and caught. Missing or damaged statistics start at 0.</summary>
    internal void LoadStatistics()
    {
        List<string> stored = JsonRecords.SplitRecords(SaveData.Get(Constants.CatchStatisticsKey, ""));
        statistics = [.. profiles.Select((profile, i) =>
        {
            CatchStatistics? record = i < stored.Count ? Json.Deserialize<CatchStatistics>(stored[i]) : null;
            return new CatchStatistics(profile.Name, record?.CatchCount ?? 0, record?.ChaseCount ?? 0);
        })];
        SaveStatistics();
    }

    // Saves the statistics of all robbers as one text.
    private void SaveStatistics()
    {
        SaveData.Set(Constants.CatchStatisticsKey, JsonRecords.JoinRecords(statistics));
        SaveData.Save();
    }

    /// <summary>Counts that the hero begins to chase the current robber.</summary>
    internal void CountChase()
    {
        if (statistics.ElementAtOrDefault(CurrentIndex) is not { } robber) return;
        robber.ChaseCount++;
        SaveStatistics();
    }

    internal void CountCatch()
    {
        statistics[CurrentIndex].CatchCount++;
        SaveStatistics();
    }

    // ---- The current robber

    /// <summary>Creates a robber who is already running when the run starts.</summary>
    internal void CreateRunningRobber(Run run, int robberIndex, int streetIndex, int waypointNumber)
    {
        ReplaceRobber(Math.Clamp(robberIndex, 0, profiles.Count - 1), robberStartPosition).PrepareForRun(streetIndex, waypointNumber);
        ApplyProfile(run);
    }

    /// <summary>Creates a robber who snatches the bag before he runs away.</summary>
    internal void CreateRobberForRobbery(Run run, int robberIndex, int streetIndex, int waypointNumber)
    {
        ReplaceRobber(robberIndex, hero.Path.GetWaypoint(StreetMap.WestOfHomeStreetIndex, 1)).PrepareForRobbery(streetIndex, waypointNumber);
        ApplyProfile(run);
    }

    /// <summary>Creates the next robber of a chase. The caught robber stays in the scene.</summary>
    internal void CreateNextRobber(int streetIndex, int waypointNumber, Vector3 position)
    {
        CurrentIndex = (CurrentIndex + 1) % GameTables.RobberCount;
        CreateRobber(position).PrepareForRun(streetIndex, waypointNumber);
    }

    private Robber ReplaceRobber(int robberIndex, Vector3 position)
    {
        DestroyRobbers();
        CurrentIndex = robberIndex;
        return CreateRobber(position);
    }

    private Robber CreateRobber(Vector3 position)
    {
        SceneObject model = Content.LoadPrefab(Constants.RobberPrefabFolder + Constants.RobberNamePrefix + CurrentIndex)!.CreateObject();
        model.Name = CurrentProfile.Name;
        model.Layer = Layers.FindNumberOrDefault(Constants.CharacterLayerName);
        model.Position = position;
        return Current = model.Add<Robber>();
    }

    internal void DestroyRobbers()
    {
        DestroyModels();
        CurrentIndex = -1;
    }

    /// <summary>Removes the robber from the scene, but the screens continue to show his face and name.</summary>
    internal static void DestroyModels()
    {
        foreach (SceneObject model in FindModels()) model.Destroy();
    }

    private static SceneObject[] FindModels() =>
        [.. Enumerable.Range(0, GameTables.RobberCount).SelectMany(static i => Scene.FindAllTagged(Constants.RobberNamePrefix + i))];

    /// <summary>Applies the data of the current robber: how fast he and the hero run, how far ahead he is, and what appears on the streets.</summary>
    /// <param name="run">The run in which the hero chases the robber.</param>
    /// <param name="isFirstRobber">
    /// Whether the run begins with this robber. In a race, only the first robber changes which objects appear on the streets, so that all players meet
    /// the same objects, and only the later ones change the hero's speed. Keep both rules, because players with older versions take part in the race.
    /// </param>
    internal void ApplyProfile(Run run, bool isFirstRobber = true)
    {
        if (CurrentIndex != -1)
        {
            Current.ApplyProfile(CurrentProfile, hero.Characters.CurrentProfile);
            if (isFirstRobber || !run.IsRace) run.SpawnChances.ApplyRobberChances(CurrentProfile);
        }
        bool usesSpeedForRobber = CurrentIndex != -1 && run.IsChase && !(run.IsRace && isFirstRobber);
        if (usesSpeedForRobber) run.Speed.UseSpeedForRobber(CurrentProfile);
        else run.Speed.UseSpeedOfCharacter();
        if (hero.AnimationControl.Animator is { } body) body.Speed = Constants.DefaultCharacterAnimationSpeed;
    }
}
