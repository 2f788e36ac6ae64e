using static Game.Human_Animation_Types;
using static Game.SurpriseAIplayerActions;

namespace Game;

/// <summary>
/// Chooses the kind of an attack on the hero, and a place for the attacker on a street. All players in a race must meet the same attackers, so the
/// number and order of the random numbers must not change.
/// </summary>
internal static class AttackerPlan
{
    private const float MinDistanceFromStart = 4, MinDistanceFromEnd = 3;
    private const int MaxSearchSteps = 200;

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

    /// <summary>
    /// Returns the first distance from the start of the street at which an attacker has room to stand between the objects, or null if there is none.
    /// </summary>
    /// <param name="findNextObject">Returns the first object beyond a distance from the start of the street, or null.</param>
    /// <param name="isOutsidePatterns">
    /// Whether a distance from the start of the street is outside of all patterns (fixed layouts of obstacles).
    /// </param>
    internal static float? FindDistanceWithRoom(float streetLength, Func<float, QEL_ObjInfo?> findNextObject, Predicate<float> isOutsidePatterns)
    {
        float maxDistance = streetLength - MinDistanceFromEnd;
        float distance = MinDistanceFromStart, searchStart = MinDistanceFromStart;
        for (int step = 0; step < MaxSearchSteps && distance < maxDistance; step++)
        {
            // Without a following object, the gap ends shortly before the end of the street.
            float gapEnd = maxDistance - 0.5f, nextGapStart = gapEnd;
            if (findNextObject(searchStart) is { } streetObject)
            {
                gapEnd = streetObject.fDistFrmStrtPnt - streetObject.fWidth / 2 - streetObject.fMinDstBwObj / 2;
                nextGapStart = streetObject.fDistFrmStrtPnt + streetObject.fWidth / 2;
            }

            distance = searchStart + 2;
            if (distance >= gapEnd)
            {
                searchStart = distance = nextGapStart;
                continue;
            }
            searchStart = distance + 0.5f;
            if (distance < maxDistance && isOutsidePatterns(distance)) return distance;
        }
        return null;
    }
}
