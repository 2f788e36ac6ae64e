/*
 * Lets callers start a coroutine as ProcessWork, which passes the iterator to RunCoroutine.
 */
using Engine;

namespace Game;

public static class GivenCoroutineHost
{
    extension(CoroutineHost host)
    {
        // ---- screens/common/CoroutineRunner.cs

        public Coroutine ProcessWork(IEnumerator<Wait> iterationResult) => host.RunCoroutine(iterationResult);
    }
}
