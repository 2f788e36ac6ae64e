namespace Game;

// Hooks for the developers' tools. The partial methods are implemented in the folder `debug`. Published games don't contain this folder, and the
// compiler removes the calls.
public sealed partial class PelloranGame
{
    /// <summary>Whether the developers' tools choose the hero's way and protect him from obstacles.</summary>
    internal bool IsHeroProtectedByDevTools
    {
        get
        {
            bool isProtected = false;
            CheckProtectionByDevTools(ref isProtected);
            return isProtected;
        }
    }

    /// <summary>Moves the hero for one frame if the developers' tools control him. Returns whether they do.</summary>
    internal bool TryMoveHeroByDevTools()
    {
        bool isHeroMoved = false;
        MoveHeroByDevTools(ref isHeroMoved);
        return isHeroMoved;
    }

    partial void MoveHeroByDevTools(ref bool isHeroMoved);
    partial void CheckProtectionByDevTools(ref bool isHeroProtected);
}
