/*
 * Exposes the generators and counters inside RandomNumbers, and picks the generator for a named
 * purpose. In a race, GetGenerator returns the shared stream if there is one, and reports the use
 * for two of the names; otherwise it falls back to the default generator.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenRandomNumbers
{
    extension(RandomNumbers numbers)
    {
        // This and the next two refs reach the counter of one synchronizer each, so callers can
        // also set it.
        internal ref int MainCount => ref Private.mainStreamSynchronizer(numbers).TakenNumberCountOnStreet;
        internal ref int ObjectCount => ref Private.objectStreamSynchronizer(numbers).TakenNumberCountOnStreet;
        internal ref int LetterCount => ref Private.letterStreamSynchronizer(numbers).TakenNumberCountOnStreet;

        internal ref SeededRandom DefaultGeneratorState
        {
            get
            {
                // Must come first: the ref returned next points to the storage behind the
                // property, which could otherwise still be empty.
                _ = Private.get_DefaultGenerator(numbers); // creates it
                return ref Private.DefaultGenerator(numbers);
            }
        }

        // The enum value is the array index, and the slot may hold null.
        internal ref SeededRandom? GetStream(RaceRandomStream stream) => ref Private.raceGenerators(numbers)[(int)stream];

        internal SeededRandom GetGenerator(SeededRandom? sharedStream, string name)
        {
            if (!Private.get_IsInRace(numbers) || sharedStream is null) return Private.get_DefaultGenerator(numbers);
            // Runs once per request, however many numbers the caller then draws. Other names get
            // the stream without a count here.
            if (name == "sysRandomWithSeed_ObjInfo") Private.objectStreamSynchronizer(numbers).CountTakenNumber(sharedStream);
            if (name == "sysRandomWithSeed_WordObj") Private.letterStreamSynchronizer(numbers).CountTakenNumber(sharedStream);
            return sharedStream;
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern SeededRandom get_DefaultGenerator(RandomNumbers owner);
        [UnsafeAccessor(Method)] public static extern bool get_IsInRace(RandomNumbers owner);
        [UnsafeAccessor(Field)] public static extern ref RandomStreamSynchronizer letterStreamSynchronizer(RandomNumbers owner);
        [UnsafeAccessor(Field)] public static extern ref RandomStreamSynchronizer mainStreamSynchronizer(RandomNumbers owner);
        [UnsafeAccessor(Field)] public static extern ref RandomStreamSynchronizer objectStreamSynchronizer(RandomNumbers owner);
        [UnsafeAccessor(Field, Name = "<DefaultGenerator>k__BackingField")]
        public static extern ref SeededRandom DefaultGenerator(RandomNumbers owner);
        [UnsafeAccessor(Field)] public static extern ref SeededRandom?[] raceGenerators(RandomNumbers owner);
    }
}
