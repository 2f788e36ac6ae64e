using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Creates and removes the robber whom the hero chases.
public sealed partial class Hero
{
    private const int RobberStartStreetIndex = 26; // the street beside the home square
    private static readonly Vector3 robberStartPosition = new(0.5f, 0.08f, -63.59f);

    /// <summary>The robber's animation clips when he is hit on the head, on the back, on the seat, or by a small object.</summary>
    public string HeadHitClip = "hit_head", BackHitClip = "hit_back", SeatHitClip = "hit_seat", LightHitClip = "hit_light";

    public Picture?[] RobberFaces = [];

    private RobberProfile CurrentRobberData => RobberData[RobberIndex];

    /// <summary>Creates a robber who is already running when the run starts.</summary>
    internal void CreateRunningRobber(int index, int streetIndex, int waypointNumber)
    {
        ReplaceAllRobbers(Math.Clamp(index, 0, RobberData.Count - 1), robberStartPosition).PrepareForRun(streetIndex, waypointNumber);
        ApplyRobberData();
    }

    /// <summary>Creates a robber who snatches the bag before he runs away.</summary>
    internal void CreateRobberForRobbery(int index, int streetIndex, int waypointNumber)
    {
        ReplaceAllRobbers(index, HeroPath.GetWaypoint(RobberStartStreetIndex, 1)).PrepareForRobbery(streetIndex, waypointNumber);
        ApplyRobberData();
        if (GameView.RobberFaceImage is { } face) face.Picture = RobberFaces.ElementAtOrDefault(index);
    }

    /// <summary>Creates the next robber of a chase. The caught robber stays in the scene.</summary>
    internal void CreateNextRobber(int streetIndex, int waypointNumber, Vector3 position)
    {
        CreateRobber(position).PrepareForRun(streetIndex, waypointNumber);
        GameView.ChangeScreen(GameScreen.None);
    }

    private Robber ReplaceAllRobbers(int robberIndex, Vector3 position)
    {
        DestroyRobbers();
        RobberIndex = robberIndex;
        return CreateRobber(position);
    }

    /// <summary>
    /// The robber whom the hero chases. After a run, this is still the last robber. Before the first one appears, the object has no model.
    /// </summary>
    internal Robber Robber { get; private set; } = new();

    private Robber CreateRobber(Vector3 position)
    {
        SceneObject robber = Content.LoadPrefab(Constants.RobberPrefabFolder + Constants.RobberNamePrefix + RobberIndex)!.CreateObject();
        robber.Name = CurrentRobberData.Name;
        robber.Layer = GetLayerNumber(Constants.CharacterLayer);
        robber.Position = position;
        return Robber = robber.Add<Robber>();
    }

    internal void DestroyRobbers()
    {
        foreach (SceneObject robber in FindRobbers()) robber.Destroy();
        RobberIndex = -1;
    }

    private static SceneObject[] FindRobbers() =>
        [.. Enumerable.Range(0, GameTables.RobberCount).SelectMany(static i => Scene.FindAllTagged(Constants.RobberNamePrefix + i))];

    /// <summary>Applies the data of the current robber: how fast he runs, how far ahead he is, and what appears on the streets.</summary>
    /// <param name="appliesToStreets">
    /// Whether the robber also changes which objects appear on the streets. In a race only the first robber does, so that all players meet the same
    /// objects.
    /// </param>
    internal void ApplyRobberData(bool appliesToStreets = true)
    {
        if (RobberIndex != -1)
        {
            Robber.IntelligencePercent = CurrentRobberData.IntelligencePercent;
            ApplyRobberAbilities(Robber.RobberPath ??= new());
            Robber.IntendedLead = CurrentRobberData.LeadDistance;
            if (appliesToStreets) SpawnChances.ApplyRobber(CurrentRobberData);
        }
        ApplyHeroAbilities();
        if (AnimationControl.Animator is { } body) body.Speed = Constants.DefaultAnimationSpeed;
    }

    // Returns the given factor of the remote settings. Returns 1 in a race, because not all racers may have received the settings.
    internal static float GetFactorOrOneInRace(float factor) => IsInRace ? 1 : factor;

    // Makes the robber as fast as the hero. The robber's energy loss comes from his own data.
    private void ApplyRobberAbilities(RunnerPath robberPath)
    {
        HeroProfile hero = CharacterData[CharacterIndex];
        robberPath.BaseSpeed = robberPath.Speed = hero.BaseSpeed;
        robberPath.MaxSpeed = hero.MaxSpeed;
        robberPath.EnergyLossPerSecond = CurrentRobberData.EnergyLossPerSecond;
        robberPath.MinEnergyLossPerHit = CurrentRobberData.MinEnergyLossPerHit;
        robberPath.MaxEnergyLossPerHit = CurrentRobberData.MaxEnergyLossPerHit;
    }
}
