using Engine;

namespace Game;

/// <summary>The race: what all its runners share.</summary>
public sealed partial class QEL_MultiplayerManager
{
    public readonly QEL_MultiplayerData pMultiplyerData = new();

    // Each concern draws from a stream of its own, so that a draw more in one doesn't shift the others.
    // There are none before the first race.
    public Dice? sysRandomWithSeed;
    public Dice? sysRandomWithSeed_AI;
    public Dice? sysRandomWithSeed_AISurprise;
    public Dice? sysRandomWithSeed_Hero;
    public Dice? sysRandomWithSeed_AIPathSelection;
    public Dice? sysRandomWithSeed_ObjInfo;
    public Dice? sysRandomWithSeed_SplObj;
    public Dice? sysRandomWithSeed_WordObj;
    public Dice? sysRandomWithSeed_AIOffset;

    /// <summary>Starts all streams anew from the number that the room gives to every racer.</summary>
    public void SeedStreams(int room)
    {
        sysRandomWithSeed = new(room);
        sysRandomWithSeed_AI = new(room);
        sysRandomWithSeed_AISurprise = new(room);
        sysRandomWithSeed_Hero = new(room);
        sysRandomWithSeed_AIPathSelection = new(room);
        sysRandomWithSeed_ObjInfo = new(room);
        sysRandomWithSeed_SplObj = new(room);
        sysRandomWithSeed_WordObj = new(room);
        sysRandomWithSeed_AIOffset = new(room);
    }
}
