using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenRun
{
    extension(Run run)
    {
        internal ref RunPhase PhaseState => ref Private.phase(run);
        internal ref bool IsLastRobberCaughtState => ref Private.IsLastRobberCaught(run);

        /// <summary>Changes the phase if a program sets or clears one of the former flags of a run.</summary>
        internal void SetFlag(bool isSet, bool wasSet, RunPhase phaseIfSet, RunPhase phaseIfCleared)
        {
            if (isSet != wasSet) run.PhaseState = isSet ? phaseIfSet : phaseIfCleared;
        }

        /// <summary>Changes the stage of the end if a program sets or clears the flag that stands for this stage.</summary>
        internal void SetLossStage(bool isSet, LossStage stage, LossStage stageIfCleared)
        {
            if (isSet != (run.LossStage == stage)) Private.LossStage(run) = isSet ? stage : stageIfCleared;
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<LossStage>k__BackingField")] public static extern ref LossStage LossStage(Run owner);
        [UnsafeAccessor(Field)] public static extern ref RunPhase phase(Run owner);
        [UnsafeAccessor(Field, Name = "<IsLastRobberCaught>k__BackingField")] public static extern ref bool IsLastRobberCaught(Run owner);
    }
}
