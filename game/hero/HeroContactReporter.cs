using Engine;

namespace Game;

/// <summary>Reports contacts of the hero's body with other objects to <see cref="Contacts"/>.</summary>
public sealed class HeroContactReporter : Component
{
    private PelloranGame? hero;

    public override void OnStarted() => hero = Scene.FindTagged(Constants.PlayerTag)?.Get<PelloranGame>();

    public override void OnOverlapBegan(Collider other) => hero?.Run.Contacts.OnContactBegan(other);

    public override void OnOverlapEnded(Collider other) => hero?.Run.Contacts.OnContactEnded(other);
}
