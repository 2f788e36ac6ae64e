using Engine;

namespace Game;

/// <summary>Reports contacts of the hero's body with other objects to <see cref="Contacts"/>.</summary>
public sealed partial class HeroContactReporter : Component
{
    public Hero? Hero;
    public SceneObject? Cube;

    public override void OnStarted()
    {
        Hero = Scene.FindTagged(Constants.PlayerTag)?.Get<Hero>();
        Cube = Scene.Find("Cube");
        if (Cube?.Get<Collider>() is { } cube) Hero?.Contacts.OnContactBegan(cube);
    }

    public override void OnOverlapBegan(Collider other) => Hero?.Contacts.OnContactBegan(other);

    public override void OnOverlapEnded(Collider other) => Hero?.Contacts.OnContactEnded(other);
}
