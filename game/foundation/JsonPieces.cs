namespace Game;

/// <summary>A stored list: each record as JSON with a "~" behind it. One within a text belongs to the text.</summary>
internal static class JsonPieces
{
    public static List<string> Split(string text)
    {
        List<string> pieces = [];
        bool quoted = false;
        int start = 0;
        for (int i = 0; i < text.Length; i++)
            switch (text[i])
            {
                case '\\' when quoted: i++; break;
                case '"': quoted = !quoted; break;
                case '~' when !quoted:
                    pieces.Add(text[start..i]);
                    start = i + 1;
                    break;
            }
        return pieces;
    }
}
