namespace Game;

// Hooks for the developers' tools. The partial methods are implemented in the folder `debug`. Published games don't contain this folder, and the
// compiler removes the calls.
public sealed partial class Hero
{
    /// <summary>Whether the developers' tools choose the hero's way and protect him from obstacles.</summary>
    internal bool IsProtectedByDevTools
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
