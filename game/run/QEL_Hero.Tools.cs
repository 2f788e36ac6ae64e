namespace Game;

// Connects the developers' tools with the game. A published game is built without the folder `debug`, and the compiler removes these calls.
public sealed partial class QEL_Hero
{
    /// <summary>Whether the developers' tools let the hero find his way by himself and protect him from all obstacles.</summary>
    private bool Spared
    {
        get
        {
            bool spared = false;
            spare(ref spared);
            return spared;
        }
    }

    /// <summary>Whether the developers' tools have switched off analytics events.</summary>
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
