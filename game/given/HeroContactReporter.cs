/*
 * Gives ref access to the reporter's hero and to a scene object named "Cube" that is looked up on
 * demand.
 */
using Engine;

namespace Game;

public partial class HeroContactReporter
{
    // ---- rules/HeroContactReporter.cs

    public ref Hero? pHero => ref hero;

    private SceneObject? cube;
    public ref SceneObject? CubeObj
    {
        get
        {
            // The search waits until a hero is set. A found object is kept, while a null result
            // makes the next read search again.
            if (hero is not null) cube ??= Scene.Find("Cube");
            return ref cube;
        }
    }
}
