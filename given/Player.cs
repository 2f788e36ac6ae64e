/*
 * Gives direct access to the stored device ID, record counters and option switches of the player.
 * Records and settings are plain refs to private fields, so writing them skips whatever the owning
 * classes do on a normal change. The device ID differs: its getter may fill the field before
 * handing out the ref.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenPlayerIdentity
{
    extension(PlayerIdentity identity)
    {
        // Because this is a ref getter, an assignment runs it too: the ID may be calculated first
        // and then overwritten.
        internal ref string? strDeviceID
        {
            get
            {
                // Calculates the ID only when the game is loaded and the field is still null, then
                // keeps it. Before loading, null can be returned, and a later access tries again.
                if (PelloranGame.IsLoaded) Private.deviceId(identity) ??= Private.CalculateDeviceId(null);
                return ref Private.deviceId(identity);
            }
        }
    }

    private static class Private
    {
        /// <summary>
        /// Static target: the null argument only identifies PlayerIdentity as the declaring type.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern string CalculateDeviceId(PlayerIdentity? type);
        [UnsafeAccessor(Field)] public static extern ref string? deviceId(PlayerIdentity owner);
    }
}

internal static class GivenPlayerRecords
{
    extension(PlayerRecords records)
    {
        // A raw write, with no comparison to the previous high score, so a lower value is accepted
        // as well.
        internal ref int ChaseHighScoreState => ref Private.ChaseHighScore(records);
        internal ref int TotalMissionScoreState => ref Private.TotalMissionScore(records);
        internal ref int ThrowHitCountState => ref Private.throwHitCount(records);
        internal ref int ChaseCountState => ref Private.ChaseCount(records);
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<ChaseCount>k__BackingField")] public static extern ref int ChaseCount(PlayerRecords owner);
        [UnsafeAccessor(Field, Name = "<ChaseHighScore>k__BackingField")] public static extern ref int ChaseHighScore(PlayerRecords owner);
        [UnsafeAccessor(Field)] public static extern ref int throwHitCount(PlayerRecords owner);
        [UnsafeAccessor(Field, Name = "<TotalMissionScore>k__BackingField")] public static extern ref int TotalMissionScore(PlayerRecords owner);
    }
}

internal static class GivenPlayerSettings
{
    extension(PlayerSettings settings)
    {
        // Changes only the flag; the write itself neither starts nor stops any sound.
        internal ref bool IsSoundOnState => ref Private.isSoundOn(settings);
        internal ref bool IsMusicOnState => ref Private.isMusicOn(settings);
        internal ref bool AreRemindersOnState => ref Private.areRemindersOn(settings);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool areRemindersOn(PlayerSettings owner);
        [UnsafeAccessor(Field)] public static extern ref bool isMusicOn(PlayerSettings owner);
        [UnsafeAccessor(Field)] public static extern ref bool isSoundOn(PlayerSettings owner);
    }
}
