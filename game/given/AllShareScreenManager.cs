namespace Game;

public sealed partial class AllShareScreenManager
{
    /// <summary>How long each way rests, in seconds, and what it pays.</summary>
    public float whatsAppInterval, twitterInterval, smsInterval, mailInterval;

#nullable disable annotations
    public static QEL_GameView gameViewObj;
#nullable restore annotations
}
