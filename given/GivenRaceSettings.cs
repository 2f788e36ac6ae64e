/*
 * Gives RaceSettings a static Current and integer views of two of its flags, and reaches the
 * private fields of that class through accessor methods. Current leads to the settings of the race
 * manager once PelloranGame.Current exists. Before that it returns one placeholder, which
 * CreateUnset builds on the first read and unsetSettings keeps. The setters here write straight to
 * the storage of the properties in RaceSettings.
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

        // Reads as 1 or 0. The setter stores true for 1 alone, so 2 gives false here, while
        // VersionControl takes 2 as true.
        internal int ButtonState { get => settings.AreRacesAvailable ? 1 : 0; set => Private.AreRacesAvailable(settings) = value == 1; }
        internal int VersionControl { get => settings.MustMatchRaceVersion ? 1 : 0; set => Private.MustMatchRaceVersion(settings) = value != 0; }
    }

    /// <summary>
    /// Kept after the first early read, so that a value written to the placeholder is still there
    /// at the next read. Nothing carries it over to the real settings.
    /// </summary>
    private static RaceSettings? unsetSettings;

    private static RaceSettings CreateUnset()
    {
        // The constructor runs before the assignments below, so they overwrite whatever it puts in
        // these fields.
        RaceSettings unset = new();
        (Private.AreRacesAvailable(unset), Private.MustMatchRaceVersion(unset), Private.InitialFreeRaceCount(unset), Private.installedGameVersion(unset)) = (false, false, 0, "");
        // The null! only silences the nullability warning: code that reads these strings from the
        // placeholder does get null.
        Private.entryFeesSetting(unset) = Private.roomSizeChancesSetting(unset) = Private.raceKindChancesSetting(unset) = Private.raceDurationChancesSetting(unset) = Private.raceDurationsSetting(unset) = null!;
        Private.coinRaceDurationsSetting(unset) = Private.roomWaitingSecondsSetting(unset) = Private.roomHeartbeatSecondsSetting(unset) = Private.lobbySideButtonChancesSetting(unset) = Private.latestGameVersion(unset) = null!;
        return unset;
    }

    private static class Private
    {
        /// <summary>
        /// An auto-property stores its value in a field with a name of this form, so it has to be
        /// spelled out. If the property is renamed, the build still succeeds and the first call
        /// throws MissingFieldException.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<AreRacesAvailable>k__BackingField")] public static extern ref bool AreRacesAvailable(RaceSettings owner);
        /// <summary>
        /// Without a Name, the runtime looks for a field called exactly like the accessor method,
        /// so don't restyle these method names.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref string coinRaceDurationsSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string raceDurationsSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string entryFeesSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string roomHeartbeatSecondsSetting(RaceSettings owner);
        [UnsafeAccessor(Field, Name = "<InitialFreeRaceCount>k__BackingField")]
        public static extern ref int InitialFreeRaceCount(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string installedGameVersion(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string latestGameVersion(RaceSettings owner);
        [UnsafeAccessor(Field, Name = "<MustMatchRaceVersion>k__BackingField")] public static extern ref bool MustMatchRaceVersion(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string raceDurationChancesSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string raceKindChancesSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string roomSizeChancesSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string roomWaitingSecondsSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string lobbySideButtonChancesSetting(RaceSettings owner);
    }
}
