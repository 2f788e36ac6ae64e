using Engine;

namespace Game;

// The robber whom the hero chases. A chase has several, one after another.
internal sealed partial class Run
{
    public bool HasRobber { get; private set; }

    /// <summary>The robber whom the hero chases, or has chased last. Before he appears, he has no model.</summary>
    internal Robber Robber { get; private set; } = new();

    /// <inheritdoc cref="Robber.Index"/>
    internal int RobberIndex => Robber.Index;

    /// <summary>The rank of the robber in a chase: 1 for the first, 10 for the last.</summary>
    internal int RobberNumber => RobberIndex + 1;

    /// <summary>Whether the current robber is the last one of a chase. Races have no last robber.</summary>
    internal bool IsLastRobber => IsChase && !IsRace && RobberIndex == Robbers.LastRobberIndex;

    /// <summary>Creates a robber who is already running when the run starts.</summary>
    internal void CreateRunningRobber(int robberIndex, int streetIndex, int waypointNumber)
    {
        RemoveRobber();
        CreateRobber(Math.Clamp(robberIndex, 0, Robbers.LastRobberIndex)).PrepareForRun(streetIndex, waypointNumber);
        ApplyRobberProfile();
    }

    /// <summary>Creates a robber who snatches the bag before he runs away.</summary>
    internal void CreateRobberForRobbery(int robberIndex, int streetIndex, int waypointNumber)
    {
        RemoveRobber();
        CreateRobber(robberIndex).PrepareForRobbery(streetIndex, waypointNumber);
        ApplyRobberProfile();
    }

    /// <summary>Creates the next robber of a chase. The caught robber stays in the scene.</summary>
    internal void CreateNextRobber(int streetIndex, int waypointNumber)
    {
        CreateRobber((RobberIndex + 1) % (Robbers.LastRobberIndex + 1)).PrepareForRun(streetIndex, waypointNumber);
        ApplyRobberProfile(isFirstRobber: false);
    }

    private Robber CreateRobber(int robberIndex)
    {
        SceneObject model = Content.LoadPrefab(Constants.RobberPrefabFolder + Constants.RobberNamePrefix + robberIndex)!.CreateObject();
        model.Name = Town.Robbers.Profiles[robberIndex].Name;
        model.Layer = Layers.FindNumberOrDefault(Constants.CharacterLayerName);
        Robber = new() { Index = robberIndex };
        model.Add(Robber.Lean); // before the robber, so that the bag follows his hand when his body has already been tilted
        model.Add(Robber);
        return Robber;
    }

    /// <summary>Removes the robber from the scene. The screens continue to show his face and name.</summary>
    private void RemoveRobber() => Robber.Model?.Destroy();

    /// <summary>Applies the data of the robber: how fast he is and, in a chase, how fast the hero is and what appears on the streets.</summary>
    /// <param name="isFirstRobber">
    /// Whether the run begins with this robber. In a race, only the first robber changes which objects appear on the streets, so that all players meet
    /// the same objects, and only the later ones change the hero's speed. Keep both rules, because players with older versions take part in the race.
    /// </param>
    private void ApplyRobberProfile(bool isFirstRobber = true)
    {
        RobberProfile profile = Town.Robbers.Profiles[RobberIndex];
        Robber.ApplyProfile(profile, Hero.Characters.CurrentProfile);
        if (!IsChase) return;
        if (isFirstRobber || !IsRace) SpawnChances.ApplyRobberChances(profile);
        if (!isFirstRobber || !IsRace) Speed.UseSpeedForRobber(profile);
    }
}
