using Engine;

namespace Game;

public partial class CoroutineHost
{
    // ---- foundation/CoroutineRunner.cs

    public Coroutine ProcessWork(IEnumerator<Wait> iterationResult) => RunCoroutine(iterationResult);
}
