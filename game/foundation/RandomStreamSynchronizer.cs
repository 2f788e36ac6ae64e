using Engine;

namespace Game;

/// <summary>
/// Synchronises a stream of random numbers between all racers of a race. A racer who hits more obstacles takes more numbers than the others.
/// Therefore a fixed count of numbers is reserved for each street, and all racers begin the next street with the number after the reserved ones.
/// </summary>
internal struct RandomStreamSynchronizer(int reservedNumbersPerStreet)
{
    /// <summary>The number of random numbers that the racer has taken since he entered the street.</summary>
    public int TakenNumberCountOnStreet;

    // A copy of the stream from the moment when all reserved numbers had been taken. Null until then.
    private SeededRandom? streamAfterReservedNumbers;

    /// <summary>Must be called before each number that is taken from the stream.</summary>
    public void CountTakenNumber(SeededRandom stream)
    {
        if (TakenNumberCountOnStreet == reservedNumbersPerStreet) streamAfterReservedNumbers = stream.Copy();
        TakenNumberCountOnStreet++;
    }

    /// <summary>Sets the stream to the first number of the next street.</summary>
    public void SkipToNextStreet(SeededRandom stream)
    {
        if (TakenNumberCountOnStreet > reservedNumbersPerStreet) stream.CopyStateFrom(streamAfterReservedNumbers!);
        for (; TakenNumberCountOnStreet < reservedNumbersPerStreet; TakenNumberCountOnStreet++) stream.Next(0, 100);
        TakenNumberCountOnStreet = 0;
    }
}
