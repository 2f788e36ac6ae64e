using Engine;

namespace Game;

/// <summary>
/// Keeps a random stream of a race the same for all racers. A racer who hits more obstacles takes more numbers than the others, so each street has a
/// fixed quantity of reserved numbers. On the next street, the stream continues behind this quantity for all racers.
/// </summary>
internal struct StreamBudget(int reservedCountPerStreet)
{
    /// <summary>The number of random numbers that the racer has taken since he entered the street.</summary>
    public int TakenCount;

    // A copy of the stream, made when all reserved numbers had been taken.
    private SeededRandom? streamAtLimit;

    /// <summary>Must be called before each number that is taken from the stream.</summary>
    public void CountNumber(SeededRandom stream)
    {
        if (TakenCount == reservedCountPerStreet) streamAtLimit = stream.Copy();
        TakenCount++;
    }

    /// <summary>Sets the stream to the first number of the next street.</summary>
    public void BeginNextStreet(SeededRandom stream)
    {
        if (TakenCount > reservedCountPerStreet) stream.CopyStateFrom(streamAtLimit!);
        for (; TakenCount < reservedCountPerStreet; TakenCount++) stream.Next(0, 100);
        TakenCount = 0;
    }
}
