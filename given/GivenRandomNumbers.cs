/*
 * Exposes the storage of the default generator and chooses the generator from which a caller
 * draws: the shared stream during a race, the default one otherwise.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenRandomNumbers
{
    extension(RandomNumbers numbers)
    {
        internal ref SeededRandom DefaultGeneratorState
        {
            get
            {
                _ = Private.get_DefaultGenerator(numbers); // creates it
                // Reads the field without its getter, so the call above has to come first. As a
                // reference, it lets the caller replace the generator.
                return ref Private.DefaultGenerator(numbers);
            }
        }

        internal SeededRandom GetGenerator(SeededRandom? sharedStream, string name)
        {
            // Leaves before any counting, so numbers from the default generator never reach the
            // synchronizers.
            if (!Private.get_IsInRace(numbers) || sharedStream is null) return Private.get_DefaultGenerator(numbers);
            // One call counts one number, before the caller draws it. Fetch the generator anew for
            // each number, or the count falls behind the stream. Streams with other names are
            // returned uncounted.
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
        [UnsafeAccessor(Field)] public static extern ref RandomStreamSynchronizer objectStreamSynchronizer(RandomNumbers owner);
        [UnsafeAccessor(Field, Name = "<DefaultGenerator>k__BackingField")]
        public static extern ref SeededRandom DefaultGenerator(RandomNumbers owner);
    }
}
