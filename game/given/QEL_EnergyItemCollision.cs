/*
 * Gives two values second names by reference, readable and writable.
 */
using Engine;

namespace Game;

public partial class QEL_EnergyItemCollision
{
    // ---- rules/QEL_EnergyItemCollision.cs

    public ref QEL_Hero? pHero => ref Hero;
    public ref SceneObject? CubeObj => ref Cube;
}
