using Engine;

namespace Game;

public partial class HeroContactReporter
{
    // ---- rules/HeroContactReporter.cs

    public ref Hero? pHero => ref Hero;
    public ref SceneObject? CubeObj => ref Cube;
}
