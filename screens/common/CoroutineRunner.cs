using Engine;

namespace Game;

/// <summary>Runs coroutines that must survive a change of the screen or the scene, for example web requests.</summary>
public static class CoroutineRunner
{
    public static Coroutine StartCoroutine(IEnumerator<Wait> steps) =>
        new SceneObject("Coroutiner").Add<CoroutineHost>().RunCoroutine(steps);
}

/// <summary>Runs a single coroutine for <see cref="CoroutineRunner"/>, and destroys its own object afterwards.</summary>
public sealed class CoroutineHost : Component
{
    public override void OnCreated() => Object.SurvivesSceneChange = true;

    internal Coroutine RunCoroutine(IEnumerator<Wait> steps) => StartCoroutine(DestroyWhenComplete(steps));

    public IEnumerator<Wait> DestroyWhenComplete(IEnumerator<Wait> steps)
    {
        yield return Wait.For(StartCoroutine(steps));
        Object.Destroy();
    }
}
