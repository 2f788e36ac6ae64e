namespace Game;

// Where the developers' tools reach into the game. A published game is built without debug/, and these calls vanish from it.
public sealed partial class QEL_Hero
{
    /// <summary>The hero finds his way by himself, and nothing that he runs into hurts him.</summary>
    private bool Spared
    {
        get
        {
            bool spared = false;
            spare(ref spared);
            return spared;
        }
    }

    /// <summary>No event is told.</summary>
    private static bool Silent
    {
        get
        {
            bool silent = false;
            silence(ref silent);
            return silent;
        }
    }

    partial void steerByItself(ref bool steered);
    partial void spare(ref bool spared);
    static partial void silence(ref bool silent);
}
