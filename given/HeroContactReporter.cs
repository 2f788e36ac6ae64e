/*
 * Gives HeroContactReporter two extra members by reference: its private hero field and a lazily
 * found cube. The cube has no field on the reporter, so it lives in a State object attached
 * through a weak table.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenHeroContactReporter
{
    extension(HeroContactReporter reporter)
    {
        // ---- hero/HeroContactReporter.cs

        public ref PelloranGame? pHero => ref Private.hero(reporter);
        public ref SceneObject? CubeObj
        {
            // The scene is searched only while a hero is set and no cube is cached, so a failed
            // search is repeated on the next read. Without a hero the cached value is returned,
            // possibly null.
            get
            {
                if (Private.hero(reporter) is not null) GetState(reporter).cube ??= Scene.Find("Cube");
                return ref GetState(reporter).cube;
            }
        }
    }

    private sealed class State
    {
        public SceneObject? cube;
    }

    /// <summary>
    /// Keys are held weakly, so an entry doesn't keep its reporter alive.
    /// </summary>
    private static readonly ConditionalWeakTable<HeroContactReporter, State> states = [];
    private static State GetState(HeroContactReporter reporter) => states.GetOrCreateValue(reporter);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref PelloranGame? hero(HeroContactReporter owner);
    }
}
