namespace Game;

/// <summary>The switches of the settings screen. Each change is saved at once.</summary>
internal sealed class PlayerSettings
{
    private bool isSoundOn = true, isMusicOn = true, areRemindersOn = true;

    public bool IsSoundOn => isSoundOn;
    public bool IsMusicOn => isMusicOn;
    public bool AreRemindersOn => areRemindersOn;

    public void Load()
    {
        isMusicOn = LoadSwitchState(Constants.MusicDisabledKey);
        isSoundOn = LoadSwitchState(Constants.SoundDisabledKey);
        areRemindersOn = LoadSwitchState(Constants.RemindersDisabledKey);
    }

    public void ToggleSound() => Toggle(ref isSoundOn, Constants.SoundDisabledKey);
    public void ToggleMusic() => Toggle(ref isMusicOn, Constants.MusicDisabledKey);
    public void ToggleReminders() => Toggle(ref areRemindersOn, Constants.RemindersDisabledKey);

    // A switch that is on is stored as 0, which is also the initial value.
    private static bool LoadSwitchState(string key) => SaveData.GetOrAdd(key, 0) == 0;

    private static void Toggle(ref bool isOn, string key)
    {
        isOn = !isOn;
        SaveData.Set(key, isOn ? 0 : 1);
        SaveData.Save();
    }
}
