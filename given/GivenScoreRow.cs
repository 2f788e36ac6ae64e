/*
 * Lets callers read or replace a score row's picture through pTexture.
 */
using Engine;

namespace Game;

public static class GivenScoreRow
{
    extension(ScoreRow row)
    {
        // ---- screens/online/boards/ScoreRow.cs

        public ref Picture? pTexture => ref row.Picture;
    }
}
