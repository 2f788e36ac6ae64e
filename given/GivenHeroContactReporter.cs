/*
 * Adds pHero and CubeObj to HeroContactReporter as ref properties: the first refers to the one
 * current game, while the second is kept separately for each reporter in a weak table.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace Game;

public static class GivenHeroContactReporter
{
    extension(HeroContactReporter reporter)
    {
        // ---- hero/HeroContactReporter.cs

        public ref PelloranGame? pHero => ref PelloranGame.CurrentReference!;
        public ref SceneObject? CubeObj
        {
            get
            {
                // Searches only while a game exists and nothing is cached, so the ref can hold
                // null and a later read tries again.
                if (PelloranGame.Current is not null) GetState(reporter).cube ??= Scene.Find("Cube");
                return ref GetState(reporter).cube;
            }
        }
    }

    private sealed class State
    {
        public SceneObject? cube;
    }

    private static readonly ConditionalWeakTable<HeroContactReporter, State> states = [];
    private static State GetState(HeroContactReporter reporter) => states.GetOrCreateValue(reporter);
}
