namespace Game;

// Connects the developers' tools with the game. A published game is built without the folder `debug`, and the compiler removes these calls.
public sealed partial class QEL_Hero
{
    /// <summary>Whether the developers' tools let the hero find his way by himself and protect him from all obstacles.</summary>
    private bool IsProtectedByTools
    {
        get
        {
            bool spared = false;
            protectByTools(ref spared);
            return spared;
        }
    }

    /// <summary>Whether the developers' tools have switched off analytics events.</summary>
    private static bool IsAnalyticsOff
    {
        get
        {
            bool silent = false;
            switchOffAnalytics(ref silent);
            return silent;
        }
    }

    partial void steerByItself(ref bool steered);
    partial void protectByTools(ref bool spared);
    static partial void switchOffAnalytics(ref bool silent);
}
