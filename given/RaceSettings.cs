/*
 * Adds to RaceSettings a way to get settings even when no game exists yet, and two switches seen
 * as integers. Current gives the running game's settings, or else one blank object that
 * CreateUnset builds and unsetSettings keeps. Writes go through the Private accessors straight to
 * the fields.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenRaceSettings
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    extension(RaceSettings settings)
    {
        // The settings of the game, or an object without values before the game has started.
        internal static RaceSettings Current => PelloranGame.Current is null ? unsetSettings ??= CreateUnset() : RaceManager.Settings;

        // The setter turns the switch on for 1 alone, so 2 or -1 turns it off.
        internal int ButtonState { get => settings.AreRacesAvailable ? 1 : 0; set => Private.AreRacesAvailable(settings) = value == 1; }
        // Unlike in ButtonState, a value other than 0 turns this switch on: 2 is stored as true
        // and reads back as 1.
        internal int VersionControl { get => settings.MustMatchVersion ? 1 : 0; set => Private.MustMatchVersion(settings) = value != 0; }
    }

    /// <summary>
    /// Kept so that repeated reads before the start get the same object. Values set on it aren't
    /// carried over to the game's settings.
    /// </summary>
    private static RaceSettings? unsetSettings;

    private static RaceSettings CreateUnset()
    {
        RaceSettings unset = new();
        (Private.AreRacesAvailable(unset), Private.MustMatchVersion(unset), Private.InitialFreeRaceCount(unset), Private.installedGameVersion(unset)) = (false, false, 0, "");
        // The null! silences the null check at build time, so code reading these fields must
        // expect null although their type is string.
        Private.entryFees(unset) = Private.roomSizeChances(unset) = Private.raceKindChances(unset) = Private.raceDurationChances(unset) = Private.raceDurations(unset) = null!;
        Private.coinRaceDurations(unset) = Private.roomWaitingSeconds(unset) = Private.roomHeartbeatSeconds(unset) = Private.lobbySideButtonChances(unset) = Private.latestGameVersion(unset) = null!;
        return unset;
    }

    /// <summary>
    /// Fields are found by name at run time; renaming one in RaceSettings breaks the call, not the
    /// build.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<AreRacesAvailable>k__BackingField")] public static extern ref bool AreRacesAvailable(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string coinRaceDurations(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string raceDurations(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string entryFees(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string roomHeartbeatSeconds(RaceSettings owner);
        [UnsafeAccessor(Field, Name = "<InitialFreeRaceCount>k__BackingField")]
        public static extern ref int InitialFreeRaceCount(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string installedGameVersion(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string latestGameVersion(RaceSettings owner);
        [UnsafeAccessor(Field, Name = "<MustMatchVersion>k__BackingField")] public static extern ref bool MustMatchVersion(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string raceDurationChances(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string raceKindChances(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string roomSizeChances(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string roomWaitingSeconds(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string lobbySideButtonChances(RaceSettings owner);
    }
}
