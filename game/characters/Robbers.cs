using Engine;

namespace Game;

/// <summary>The data of the ten robbers, and how often the player has caught them. <see cref="Run.Robber"/> is the one whom the hero chases.</summary>
internal sealed class Robbers
{
    /// <summary>The index of the last robber of a chase.</summary>
    internal const int LastRobberIndex = 9;

    private List<RobberProfile> profiles = [];
    private List<CatchStatistics> statistics = [];
    private Picture?[] faces = [];
    private int[] requiredThrownObjectHits = null!, requiredBallHits = null!;

    // The animation clips when a robber is hit on the head, on the back, on the seat, or by a small object.
    private readonly string headHitClipName = "hit_head", backHitClipName = "hit_back", seatHitClipName = "hit_seat", lightHitClipName = "hit_light";

    internal IReadOnlyList<RobberProfile> Profiles => profiles;
    internal IReadOnlyList<CatchStatistics> Statistics => statistics;
    internal IReadOnlyList<Picture?> Faces => faces;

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

    /// <summary>Returns how many hits by bottles or by balls it takes to use up the energy of a robber in this run.</summary>
    internal int GetRequiredHitCount(Run run, int robberIndex, bool wasObjectThrown)
    {
        int[] hitsByRobber = wasObjectThrown ? requiredThrownObjectHits : requiredBallHits;
        // The lists include the additional hits from the remote settings, which only apply to a chase outside races.
        int excludedHits = run.IsChase && !run.IsRace ? 0 : run.Levels.RemoteDifficulty.ExtraHitsPerRobberInChase;
        return Math.Max(1, hitsByRobber[robberIndex] - excludedHits);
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

    /// <summary>Counts that the hero begins to chase a robber.</summary>
    internal void CountChase(int robberIndex)
    {
        if (statistics.ElementAtOrDefault(robberIndex) is not { } robber) return;
        robber.ChaseCount++;
        SaveStatistics();
    }

    internal void CountCatch(int robberIndex)
    {
        statistics[robberIndex].CatchCount++;
        SaveStatistics();
    }
}
