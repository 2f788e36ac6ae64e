/*
 * Copies the constructor's arguments into public fields that can be changed later.
 */
namespace Game;

public sealed partial class QEL_CharArray
{
    public float fwidth = wid, fHeight = height;
    public int fFontSize = fontSize;
}
