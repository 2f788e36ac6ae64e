using Engine;

namespace Game;

/// <summary>
/// Hides its button until the panel stands to which it leads: `class=LeadsTo`, and below it `set Panel=ShopScreenCanvas`.
/// Whoever lands that panel has nothing else to do.
/// </summary>
[Awaited]
public sealed class LeadsTo : Component
{
    public string Panel = "";

    private bool stands;

    /// <summary>Whether a button leads anywhere yet.</summary>
    internal static bool Somewhere(SceneObject button) => button.Get<LeadsTo>() is not { stands: false };

    public override void Created() => stands = Content.File("panels/" + Panel, ".panel") is not null;

    public override void Shown()
    {
        if (!stands) Object.Active = false;
    }
}
