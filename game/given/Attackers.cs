using Engine;

namespace Game;

// The state to which the given members of Hero and Attacker forward.
internal partial class Attackers
{
    internal Attacker Latest => latest;

    internal ref SceneObject[] SurpriseCharacters => ref models;
    internal ref int surprisePlayerId => ref modelIndex;
    internal ref bool isSurpriseAiAvailable => ref hasAttacker;
}

internal partial class Porters
{
    internal ref SceneObject[] SingeLaneCharacters => ref models;
}
