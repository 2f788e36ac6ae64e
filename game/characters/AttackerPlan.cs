using static Game.Human_Animation_Types;
using static Game.SurpriseAIplayerActions;

namespace Game;

/// <summary>
/// Plans what an attacker does, and finds room for him. All racers have to meet the same attackers, so the order of the random draws matters.
/// </summary>
internal static class AttackerPlan
{
    private const float MinDistanceFromStart = 4, MinDistanceFromEnd = 3, MaxTries = 200;

    /// <summary>Returns the kind of attack. An attacker can only come running if a street goes straight on.</summary>
    internal static SurpriseAIplayerActions ChooseAction(bool straightOn, Draw draw)
    {
        int drawn;
        do drawn = draw(0, 100);
        while (drawn > 60 && !straightOn);
        return drawn > 60 ? Run_Slide : drawn > 30 ? Idle_Distraction : stand_Throw;
    }

    internal static Human_Animation_Types ChooseBlow(Draw draw) => (draw(0, 100) % 4) switch
    {
        0 => Human_Anim_Distract_punch,
        1 => Human_Anim_Rkick,
        2 => Human_Anim_Distract_legSweep,
        _ => Human_Anim_Distract_UpperKick,
    };

    /// <summary>
    /// Returns the first gap on a street that has room for the attacker. `next` finds the object
    /// after a distance, `free` checks for patterns of obstacles.
    /// </summary>
    internal static float? FindGap(float length, Func<float, QEL_ObjInfo?> next, Predicate<float> free)
    {
        float place = MinDistanceFromStart, from = MinDistanceFromStart;
        for (int attempt = 0; attempt < MaxTries && place < length - MinDistanceFromEnd; attempt++)
        {
            (float at, float half, float gap) = next(from) is { } thing
                ? (thing.fDistFrmStrtPnt, thing.fWidth / 2, thing.fMinDstBwObj / 2)
                : (length - MinDistanceFromEnd - 0.5f, 0, 0);
            place = from + 2;
            if (place < at - half - gap)
            {
                from = place + 0.5f;
                if (place < length - MinDistanceFromEnd && free(place)) return place;
            }
            else from = place = at + half;
        }
        return null;
    }
}
