/*
 * Holds one adjustable number, which starts at 10.
 */
namespace Game;

public sealed partial class QEL_ThrowObjects
{
    public float fForce = 10;
}
