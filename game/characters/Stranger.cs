using static Game.Human_Animation_Types;
using static Game.SurpriseAIplayerActions;

namespace Game;

/// <summary>What a stranger plans, and where there is room for him. All racers meet the same ones, so the order of draws counts.</summary>
internal static class Stranger
{
    private const float FirstPlace = 4, FreeEnd = 3, MostTries = 200;

    /// <summary>Only where a street goes straight on can one come running from there.</summary>
    internal static SurpriseAIplayerActions Plan(bool straightOn, Draw draw)
    {
        int drawn;
        do drawn = draw(0, 100);
        while (drawn > 60 && !straightOn);
        return drawn > 60 ? Run_Slide : drawn > 30 ? Idle_Distraction : stand_Throw;
    }

    internal static Human_Animation_Types Blow(Draw draw) => (draw(0, 100) % 4) switch
    {
        0 => Human_Anim_Distract_punch,
        1 => Human_Anim_Rkick,
        2 => Human_Anim_Distract_legSweep,
        _ => Human_Anim_Distract_UpperKick,
    };

    /// <summary>The first gap on a street in which he can stand. Next finds the thing after a distance; free asks the patterns.</summary>
    internal static float? Room(float length, Func<float, QEL_ObjInfo?> next, Predicate<float> free)
    {
        float place = FirstPlace, from = FirstPlace;
        for (int attempt = 0; attempt < MostTries && place < length - FreeEnd; attempt++)
        {
            (float at, float half, float gap) = next(from) is { } thing
                ? (thing.fDistFrmStrtPnt, thing.fWidth / 2, thing.fMinDstBwObj / 2)
                : (length - FreeEnd - 0.5f, 0, 0);
            place = from + 2;
            if (place < at - half - gap)
            {
                from = place + 0.5f;
                if (place < length - FreeEnd && free(place)) return place;
            }
            else from = place = at + half;
        }
        return null;
    }
}
