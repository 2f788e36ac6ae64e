/*
 * Checks that coroutines go on after the objects of their screen are destroyed, that an exception
 * in one leaves the other running, and that no object remains in the scene.
 */
using Engine;
using Game;

namespace Tests.Foundation;

public sealed class CoroutineRunnerTests : TestGame
{
    [Fact]
    public void Coroutine_outlives_its_screen_and_leaves_no_object_behind()
    {
        var calls = new List<string>();
        SceneObject screen = new("screen");
        CoroutineRunner.StartCoroutine(RecordAfterScreenClosed(3));
        CoroutineRunner.StartCoroutine(ThrowInNextFrame());
        Scene.Load("none");
        // Loading may take several frames, so step until the old screen is gone.
        while (!screen.IsDestroyed)
        {
            Thread.Sleep(1);
            StepFrames();
        }
        Assert.Single(LoggedErrors);
        LoggedErrors.Clear();
        StepFrames(5);
        Assert.Equal(["told", "told", "told"], calls);
        Assert.Empty(Scene.RootObjects);

        IEnumerator<Wait> RecordAfterScreenClosed(int callCount)
        {
            for (int i = 0; i < callCount; i++)
            {
                // From the second pass on the condition is already true, and the wait must still
                // end within the five frames.
                yield return Wait.For(() => screen.IsDestroyed);
                calls.Add("told");
            }
        }

        static IEnumerator<Wait> ThrowInNextFrame()
        {
            yield return Wait.NextFrame;
            throw new InvalidOperationException("oops");
        }
    }
}
