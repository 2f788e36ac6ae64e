using Engine;

namespace Game;

/// <summary>Reports contacts of the hero's body with other objects to <see cref="Contacts"/>.</summary>
public sealed class HeroContactReporter : Component
{
    private Hero? hero;

    public override void OnStarted() => hero = Scene.FindTagged(Constants.PlayerTag)?.Get<Hero>();

    public override void OnOverlapBegan(Collider other) => hero?.Contacts.OnContactBegan(other);

    public override void OnOverlapEnded(Collider other) => hero?.Contacts.OnContactEnded(other);
}
