using Engine;

namespace Game;

// The people who pass boxes in the alleys.
public sealed partial class QEL_Hero
{
    public SceneObject[] SingeLaneCharacters = new SceneObject[8];

    [Awaited] public void SingleLane_CharInstantiation() { }
}
