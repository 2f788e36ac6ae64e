using Engine;

namespace Game;

// Now and then a passer-by turns out to be one of them.
public sealed partial class QEL_Hero
{
    /// <summary>One for each robber's model, hidden until he is called.</summary>
    public SceneObject[] SurpriseCharacters = [];

    public int surprisePlayerId;

    [Awaited] public void Surprise_CharInstantiation() { }
    [Awaited] public void SurpriseAIPlayerDataSelection() { }
    [Awaited] public void surprisePlayerActionInit() { }
    [Awaited] public void change_SurprisePlayerOffset() { }
    [Awaited] public void destroy_SurprisePlayer() { }
}
