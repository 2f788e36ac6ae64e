namespace Game;

// Connects the developers' tools with the game. The partial methods at the end are implemented in the folder `debug`. Published games are built
// without this folder. The compiler then removes the calls of these methods.
public sealed partial class QEL_Hero
{
    /// <summary>Whether the developers' tools choose the hero's way and protect him from all obstacles.</summary>
    private bool IsProtectedByTools
    {
        get
        {
            bool isProtected = false;
            ProtectByTools(ref isProtected);
            return isProtected;
        }
    }

    /// <summary>Whether the developers' tools have switched off analytics events.</summary>
    private static bool IsAnalyticsOff
    {
        get
        {
            bool isOff = false;
            SwitchOffAnalytics(ref isOff);
            return isOff;
        }
    }

    partial void MoveByTools(ref bool isMoved);
    partial void ProtectByTools(ref bool isProtected);
    static partial void SwitchOffAnalytics(ref bool isOff);
}
