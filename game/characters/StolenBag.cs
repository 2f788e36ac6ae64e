using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The bag that the robber snatches from the companion, or a suitcase if the hero is a woman. It stays in the town until it appears in another hand,
/// the robber disappears, or the map opens.
/// </summary>
internal sealed class StolenBag(PlayableCharacters characters)
{
    private SceneObject? model;

    internal SceneObject? Model => model is { IsDestroyed: false } ? model : null;

    /// <summary>Moves the bag into a character's hand. If the hand doesn't exist, the bag only disappears from its last place.</summary>
    internal void AppearInHand(SceneObject? hand)
    {
        Remove();
        if (hand is not { IsDestroyed: false }) return;
        model = Content.LoadPrefab(characters.IsCurrentFemale ? "Objects/suitcase" : "Objects/Bag")?.CreateObject();
        if (model is null) return;
        model.Name = Constants.StolenBagObjectName;
        model.Tag = Constants.StolenBagTag;
        model.Position = hand.Position;
        model.Rotation = hand.Rotation;
    }

    /// <summary>Creates the bag in the hand of a robber who has snatched it before the run.</summary>
    internal void AppearInRobbersHand(Robber robber)
    {
        AppearInHand(robber.LeftHand);
        model?.Position += new Vector3(0.09f, -0.03f, 0);
        model?.EulerAngles = new(0, 90, 0);
    }

    internal void Remove()
    {
        model?.Destroy();
        model = null;
    }

    internal void Move(Vector3 position, Quaternion rotation)
    {
        if (Model is not { } bag) return;
        bag.Position = position;
        bag.Rotation = rotation;
    }
}
