using Engine;

namespace Game;

// What draws without panels.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static QEL_Textures pQel_Textures;
    public static QEL_Lable pQel_Lable;
}
