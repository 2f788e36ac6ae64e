using static Game.Human_Animation_Types;
using static Game.SurpriseAIplayerActions;

namespace Game;

/// <summary>
/// Chooses the kind of an attack on the hero. All players in a race must meet the same attackers, so the number and order of the random numbers must
/// not change.
/// </summary>
internal static class AttackerPlan
{
    /// <summary>
    /// Chooses a random kind of attack. An attacker can only run towards the hero if a street goes straight on at the next junction.
    /// </summary>
    internal static SurpriseAIplayerActions ChooseAttack(bool hasStreetAhead, RandomInRange randomInRange)
    {
        int randomPercent;
        do randomPercent = randomInRange(0, 100);
        while (randomPercent > 60 && !hasStreetAhead);

        if (randomPercent > 60) return Run_Slide;
        return randomPercent > 30 ? Idle_Distraction : stand_Throw;
    }

    internal static Human_Animation_Types ChooseBlowAnimation(RandomInRange randomInRange) => (randomInRange(0, 100) % 4) switch
    {
        0 => Human_Anim_Distract_punch,
        1 => Human_Anim_Rkick,
        2 => Human_Anim_Distract_legSweep,
        _ => Human_Anim_Distract_UpperKick,
    };
}
