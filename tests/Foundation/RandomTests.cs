/*
 * Checks that random numbers drawn during a race repeat for all who share the seed of a room, and
 * that those drawn outside a race do not. StartRace resets the game and seeds the race.
 * GetRandomNumbers then draws a fixed mix from the streams, so two lists are comparable only if
 * both begin right after such a start. The tests compare whole lists, or count how far a stream
 * has advanced.
 */
using Engine;
using Game;

namespace Tests.Foundation;

public sealed class RandomTests : TestGame
{
    private static void StartRace(int roomSeed)
    {
        Start.ResetGame();
        PelloranGame.Current = new();
        RaceManager.CurrentRace.BeginRace(roomSeed);
        PelloranGame.RandomNumbers.SeedRaceGenerators(roomSeed);
    }

    private static List<float> GetRandomNumbers()
    {
        var numbers = new List<float>();
        for (int i = 0; i < 20; i++)
        {
            // This draw and the next name no stream and count towards Main, which makes 2 × 20 =
            // 40 numbers from this loop.
            numbers.Add(PelloranGame.RandomNumbers.Next(0, 1000));
            numbers.Add(PelloranGame.RandomNumbers.Next(0f, 1f));
            numbers.Add(PelloranGame.RandomNumbers.Next(RaceRandomStream.StreetObjects, 0, 1000));
            numbers.Add(PelloranGame.RandomNumbers.Next(RaceRandomStream.Letters, 0, 1000));
            numbers.Add(PelloranGame.RandomNumbers.Next(RaceRandomStream.PowerUps, 0, 1000));
        }
        int[] shuffledNumbers = [.. Enumerable.Range(0, 30)];
        Shuffler.Shuffle(shuffledNumbers);
        numbers.AddRange(shuffledNumbers.Select(static n => (float)n));
        return numbers;
    }

    [Fact]
    public void All_racers_in_a_room_get_the_same_random_numbers()
    {
        StartRace(2017);
        List<float> firstNumbers = GetRandomNumbers();
        StartRace(2017);
        Assert.Equal(firstNumbers, GetRandomNumbers());
        StartRace(2018);
        Assert.NotEqual(firstNumbers, GetRandomNumbers());
    }

    [Fact]
    public void Each_random_number_of_a_race_is_the_next_one_of_its_stream()
    {
        const int seed = 2017;
        StartRace(seed);
        GetRandomNumbers();
        AssertTakenNumberCount(40 + 29, RaceRandomStream.Main); // shuffling 30 numbers takes 29
        AssertTakenNumberCount(20, RaceRandomStream.StreetObjects);
        AssertTakenNumberCount(20, RaceRandomStream.Letters);

        static void AssertTakenNumberCount(int expectedCount, RaceRandomStream stream)
        {
            // The streams start from the same seed, so a fresh generator can stand for any of
            // them. It skips the numbers already taken, for example 69 of Main, and its 70th must
            // be the next one of the race.
            var sameStream = new SeededRandom(seed);
            for (int i = 0; i < expectedCount; i++) sameStream.Next(0, int.MaxValue);
            Assert.Equal(sameStream.Next(0, int.MaxValue), PelloranGame.RandomNumbers.Next(stream, 0, int.MaxValue));
        }
    }

    [Fact]
    public void Outside_a_race_the_shared_random_numbers_are_not_used()
    {
        StartRace(1);
        List<float> raceNumbers = GetRandomNumbers();
        StartRace(1);
        RaceManager.CurrentRace.EndRace();
        List<float> firstNumbers = GetRandomNumbers();
        // Shuffling must keep the numbers 0 to 29 outside a race too, whatever their order.
        Assert.Equal(Enumerable.Range(0, 30).Select(static number => (float)number), firstNumbers.TakeLast(30).Order());
        Assert.NotEqual(firstNumbers, GetRandomNumbers());
        // The draws made since EndRace must leave no trace in the new race.
        RaceManager.CurrentRace.BeginRace(1);
        Assert.Equal(raceNumbers, GetRandomNumbers());
    }

    /// <summary>
    /// Each range leaves one possible result, so a single draw decides. The empty range from 5 to 5
    /// gives its lower bound.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 5)]
    [InlineData(0, 1, 0)]
    [InlineData(-3, -2, -3)]
    public void Upper_bound_of_random_numbers_is_exclusive(int min, int max, int expectedNumber) =>
        Assert.Equal(expectedNumber, PelloranGame.RandomNumbers.Next(min, max));
}
