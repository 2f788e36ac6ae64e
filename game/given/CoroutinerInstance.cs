using Engine;

namespace Game;

public partial class CoroutinerInstance
{
    // ---- foundation/Coroutiner.cs

    public Coroutine ProcessWork(IEnumerator<Wait> iterationResult) => RunCoroutine(iterationResult);
}
