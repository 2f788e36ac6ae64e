using Engine;

namespace Game;

/// <summary>Runs coroutines that must survive a change of the screen or the scene, for example web requests.</summary>
public static class Coroutiner
{
    public static Coroutine StartCoroutine(IEnumerator<Wait> steps) =>
        new SceneObject("Coroutiner").Add<CoroutinerInstance>().RunCoroutine(steps);
}

/// <summary>Runs a single coroutine for <see cref="Coroutiner"/>, and destroys its own object afterwards.</summary>
public sealed partial class CoroutinerInstance : Component
{
    public override void OnCreated() => Object.SurvivesSceneChange = true;

    internal Coroutine RunCoroutine(IEnumerator<Wait> steps) => StartCoroutine(DestroyWhenComplete(steps));

    public IEnumerator<Wait> DestroyWhenComplete(IEnumerator<Wait> steps)
    {
        yield return Wait.For(StartCoroutine(steps));
        Object.Destroy();
    }
}
