/*
 * Copies idx into a writable field when the object is created.
 */
namespace Game;

public sealed partial class QEL_AIPlayerData
{
    public int nIndex = idx;
}
