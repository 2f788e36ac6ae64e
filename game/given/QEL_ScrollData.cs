using Engine;

namespace Game;

public partial class QEL_ScrollData
{
    // ---- social/boards/QEL_ScrollData.cs

    public ref Picture? pTexture => ref Picture;
}
