using Engine;

namespace Game;

/// <summary>Plays the clip of its widget once, each time the widget is shown.</summary>
public sealed class PowerUpAnimHandler : Component
{
    public ClipPlayer? currAnimation;

    public override void OnShown() => (currAnimation ??= Object.Get<ClipPlayer>())?.Play();
}
