using Engine;

namespace Game;

/// <summary>Reports contacts of the hero's body with other objects to <see cref="Contacts"/>.</summary>
public sealed class HeroContactReporter : GameComponent
{
    public override void OnOverlapBegan(Collider other) => Run.Contacts.OnContactBegan(other);

    public override void OnOverlapEnded(Collider other) => Run.Contacts.OnContactEnded(other);
}
