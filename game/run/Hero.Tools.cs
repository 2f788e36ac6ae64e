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

    partial void MoveHeroByDevTools(ref bool isHeroMoved);
    partial void ReadProtectionSwitches(ref bool isProtected);
}
