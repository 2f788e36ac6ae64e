namespace Game;

public sealed partial class AchievementAlertScript
{
    public float hei => wid;
}
