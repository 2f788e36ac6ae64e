namespace Game;

// Gives the given members of Hero and the tests access to the settings.
internal sealed partial class PlayerSettings
{
    internal ref bool IsSoundOnState => ref isSoundOn;
    internal ref bool IsMusicOnState => ref isMusicOn;
    internal ref bool AreRemindersOnState => ref areRemindersOn;
}
