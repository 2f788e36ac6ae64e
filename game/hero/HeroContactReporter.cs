using Engine;

namespace Game;

/// <summary>Reports contacts of the hero's body with other objects to <see cref="HeroContacts"/>.</summary>
public sealed class HeroContactReporter : GameComponent
{
    public override void OnOverlapBegan(Collider otherCollider) => Run.Contacts.OnContactBegan(otherCollider);

    public override void OnOverlapEnded(Collider otherCollider) => Run.Contacts.OnContactEnded(otherCollider);
}
