namespace Game;

// Hooks for the developers' tools. The partial methods are implemented in the folder `debug`. Published games don't contain this folder, and the
// compiler removes the calls.
public sealed partial class PelloranGame
{
    internal override bool IsHeroProtectedByDevTools
    {
        get
        {
            bool isProtected = false;
            CheckProtectionByDevTools(ref isProtected);
            return isProtected;
        }
    }

    internal override bool TryMoveHeroByDevTools()
    {
        bool isHeroMoved = false;
        MoveHeroByDevTools(ref isHeroMoved);
        return isHeroMoved;
    }

    partial void MoveHeroByDevTools(ref bool isHeroMoved);
    partial void CheckProtectionByDevTools(ref bool isHeroProtected);
}
