using Engine;

namespace Game;

/// <summary>Runs coroutines that have to continue when the current screen closes or the scene changes, for example web requests.</summary>
public static class Coroutiner
{
    public static Coroutine StartCoroutine(IEnumerator<Wait> iterationResult) =>
        new SceneObject("Coroutiner").Add<CoroutinerInstance>().ProcessWork(iterationResult);
}

/// <summary>Runs one coroutine of <see cref="Coroutiner"/> on an object of its own, and destroys this object when the coroutine has ended or failed.</summary>
public sealed class CoroutinerInstance : Component
{
    public override void OnCreated() => Object.SurvivesSceneChange = true;

    public Coroutine ProcessWork(IEnumerator<Wait> iterationResult) => StartCoroutine(DestroyWhenComplete(iterationResult));

    public IEnumerator<Wait> DestroyWhenComplete(IEnumerator<Wait> iterationResult)
    {
        yield return Wait.For(StartCoroutine(iterationResult));
        Object.Destroy();
    }
}
