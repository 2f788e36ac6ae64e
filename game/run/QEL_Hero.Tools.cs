namespace Game;

// Connects the developers' tools with the game. The partial methods at the end are implemented in the folder `debug`. Published games are built
// without this folder. The compiler then removes the calls of these methods.
public sealed partial class QEL_Hero
{
    /// <summary>Whether the developers' tools choose the hero's way and protect him from all obstacles.</summary>
    private bool IsProtectedByDevTools
    {
        get
        {
            bool isProtected = false;
            ReadProtectionSwitches(ref isProtected);
            return isProtected;
        }
    }

    /// <summary>Whether the developers' tools have switched off analytics events.</summary>
    private static bool IsAnalyticsOff
    {
        get
        {
            bool isAnalyticsOff = false;
            ReadAnalyticsSwitch(ref isAnalyticsOff);
            return isAnalyticsOff;
        }
    }

    partial void MoveHeroByDevTools(ref bool isHeroMoved);
    partial void ReadProtectionSwitches(ref bool isProtected);
    static partial void ReadAnalyticsSwitch(ref bool isAnalyticsOff);
}
