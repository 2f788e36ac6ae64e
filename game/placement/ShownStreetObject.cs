using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Links a scene object to the record of the street object that it shows, so that the rules know what the hero and the robber touch.
/// </summary>
public sealed class ShownStreetObject : Component
{
    internal StreetObject Record { get; private set; } = null!;

    /// <summary>Stores which street object a scene object shows.</summary>
    internal static void Link(SceneObject sceneObject, StreetObject record) => sceneObject.GetOrAdd<ShownStreetObject>().Record = record;

    /// <summary>
    /// Returns the record of the street object that a scene object shows. Objects in content files, and objects of programs that use the old names
    /// (given/), have no record at first, so they get one with the ID that belongs to their name.
    /// </summary>
    internal static StreetObject GetRecord(SceneObject sceneObject)
    {
        if (sceneObject.Get<ShownStreetObject>() is { } shown) return shown.Record;
        StreetObject record = new() { Id = FindIdByName(sceneObject.Name) };
        Link(sceneObject, record);
        return record;
    }

    /// <summary>Returns the first scene object that shows the given record, or null.</summary>
    internal static SceneObject? Find(List<SceneObject> sceneObjects, StreetObject record)
    {
        // No lambda, because this is called in each frame while a ball is in reach, and mustn't allocate memory.
        foreach (SceneObject sceneObject in sceneObjects)
            if (!sceneObject.IsDestroyed && sceneObject.Get<ShownStreetObject>()?.Record == record.Original) return sceneObject;
        return null;
    }

    /// <summary>Returns the ID of a street object, an alley object or a letter whose scene object has this name, or 0 for unknown names.</summary>
    internal static int FindIdByName(string name) => name switch
    {
        "TriggerAnim" => (int)AlleyObjectKind.PorterTrigger,
        "Count" => (int)AlleyObjectKind.PassedBoxTrigger,
        "AIActionTrigger" => (int)AlleyObjectKind.RobberTrigger,
        nameof(PorterAction.Drop) => (int)AlleyObjectKind.DroppedBox,
        nameof(PorterAction.Lift) or nameof(PorterAction.Lift_1) => (int)AlleyObjectKind.LiftedBox,
        Attacker.BottleName => ThrowableKind.AttackerBottleId,
        [>= 'A' and <= 'Z'] => name[0] - 'A',
        _ when int.TryParse(name, NumberStyles.Integer, CultureInfo.InvariantCulture, out int objectId) => objectId,
        _ => Array.Find(ObjectTable.Current.Rows, row => row.HasFixedPlace && row.Name == name)?.Id ?? 0,
    };
}
