/*
 * Gives the Picture of a ScoreRow a second name by ref, so assigning it changes the row.
 */
using Engine;

namespace Game;

public static class GivenScoreRow
{
    extension(ScoreRow row)
    {
        // ---- social/boards/ScoreRow.cs

        public ref Picture? pTexture => ref row.Picture;
    }
}
