using System.Numerics;
using Engine;

namespace Game;

/// <summary>The objects on the streets: a list for each kind, and the objects near the hero.</summary>
public sealed partial class PlacedObjects
{
    // ---- All placed objects

    /// <summary>All pits and building sites. They have fixed places in the town.</summary>
    public List<StreetObject> Sites = [];

    /// <summary>The scene object of each pit or building site, in the same order. For a pit, this is its lid.</summary>
    internal SceneObject[] SiteModels = [];

    public List<StreetObject> PlacedSites = [], Obstacles = [], Coins = [];
    public List<StreetObject> MissionItems = [], PowerUps = [];

    /// <summary>The marks of the placed patterns, at which items and power-ups may be placed.</summary>
    internal List<PlacedMark> PatternMarks = [];

    // ---- The objects near the hero

    public int HeroStreetIndex;

    /// <summary>Copies of the objects on the hero's street that he hasn't passed yet.</summary>
    public List<StreetObject> HeroStreetObjects = [];

    /// <summary>The ball and the bottle within the hero's reach: indices in <see cref="HeroStreetObjects"/>, or −1.</summary>
    public int ReachableBallIndex = -1, ReachableBottleIndex = -1;

    /// <summary>The distances from the hero to the ball and to the bottle within his reach.</summary>
    public float DistanceToBall, DistanceToBottle;

    /// <summary>Returns all objects on a street except coins.</summary>
    internal IEnumerable<StreetObject> GetObjectsOnStreet(int streetIndex)
    {
        List<StreetObject>[] lists = [PlacedSites, Obstacles, MissionItems, PowerUps];
        return lists.SelectMany(static list => list).Where(found => found.StreetIndex == streetIndex);
    }

    internal StreetSearch SearchStreet(int streetIndex) => new(GetObjectsOnStreet(streetIndex));

    /// <summary>Whether there is an object between two distances of a street, in any order.</summary>
    internal bool HasObjectBetween(int streetIndex, float firstDistance, float secondDistance)
    {
        float nearer = Math.Min(firstDistance, secondDistance), farther = Math.Max(firstDistance, secondDistance);
        return GetObjectsOnStreet(streetIndex).Any(found =>
            found.DistanceFromStart + found.SizeAlongStreet / 2 > nearer && found.DistanceFromStart - found.SizeAlongStreet / 2 < farther);
    }

    // ---- Objects that the hero has taken

    /// <summary>Marks an object as taken, so that it doesn't appear again when the street is filled again.</summary>
    internal static void MarkObjectTaken(List<StreetObject> streetObjects, Vector3 position)
    {
        if (streetObjects.Find(streetObject => streetObject.Position.NearlyEqualsIgnoringHeight(position)) is { } takenObject) takenObject.IsPassed = true;
    }

    /// <summary>
    /// Removes an object that the hero has taken. In a race it is only marked, because all racers must meet the same objects later.
    /// </summary>
    internal static void RemoveTakenObject(List<StreetObject> streetObjects, Vector3 position)
    {
        int index = streetObjects.FindIndex(streetObject => !streetObject.IsPassed && streetObject.Position.NearlyEqualsIgnoringHeight(position));
        if (index < 0) return;
        if (Hero.IsInRace) streetObjects[index].IsPassed = true;
        else streetObjects.RemoveAt(index);
    }
}
