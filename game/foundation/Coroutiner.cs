using Engine;

namespace Game;

/// <summary>Runs what must go on when its screen closes or the scene changes: web requests, rewards on their way.</summary>
public static class Coroutiner
{
    public static Routine StartCoroutine(IEnumerator<Wait> iterationResult) =>
        new SceneObject("Coroutiner").Add<CoroutinerInstance>().ProcessWork(iterationResult);
}

/// <summary>The host of one such routine. It goes when the routine is over, well or badly.</summary>
public sealed class CoroutinerInstance : Component
{
    public override void Created() => Object.Stays = true;

    public Routine ProcessWork(IEnumerator<Wait> iterationResult) => Run(DestroyWhenComplete(iterationResult));

    public IEnumerator<Wait> DestroyWhenComplete(IEnumerator<Wait> iterationResult)
    {
        yield return Wait.For(Run(iterationResult));
        Object.Destroy();
    }
}
