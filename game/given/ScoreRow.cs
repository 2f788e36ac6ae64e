using Engine;

namespace Game;

public partial class ScoreRow
{
    // ---- social/boards/ScoreRow.cs

    public ref Picture? pTexture => ref Picture;
}
