using System.Numerics;
using Engine;

namespace Game;

/// <summary>The bag that the robber snatches from the companion, or a suitcase if the hero is a woman.</summary>
internal sealed class StolenBag(PlayableCharacters characters)
{
    private SceneObject? model;

    internal SceneObject? Model => model is { IsDestroyed: false } ? model : null;

    /// <summary>Creates the bag in somebody's hand.</summary>
    internal void AppearInHand(SceneObject hand)
    {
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
        Remove(); // before a lesson, the victim still holds the bag
        if (robber.LeftHand is not { IsDestroyed: false } hand) return;
        AppearInHand(hand);
        if (model is null) return;
        model.Position = hand.Position + new Vector3(0.09f, -0.03f, 0);
        model.EulerAngles = new(0, 90, 0);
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
