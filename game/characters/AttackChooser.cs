using static Game.CharacterAnimation;
using static Game.AttackKind;

namespace Game;

/// <summary>
/// Chooses the kind of an attack on the hero. All players in a race must meet the same attackers, so the number and order of the random numbers must
/// not change.
/// </summary>
internal static class AttackChooser
{
    /// <summary>
    /// Chooses a random kind of attack. An attacker can only run towards the hero if a street goes straight on at the next junction.
    /// </summary>
    internal static AttackKind ChooseAttackKind(bool hasStreetAhead, RandomInRange randomInRange)
    {
        int randomPercent;
        do randomPercent = randomInRange(0, 100);
        while (randomPercent > 60 && !hasStreetAhead);

        if (randomPercent > 60) return SlideTackle;
        return randomPercent > 30 ? Strike : BottleThrow;
    }

    internal static CharacterAnimation ChooseStrikeAnimation(RandomInRange randomInRange) => (randomInRange(0, 100) % 4) switch
    {
        0 => Punch,
        1 => RightKick,
        2 => LegSweep,
        _ => HighKick,
    };
}
