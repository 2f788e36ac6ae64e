namespace Game;

/// <summary>Splits a stored list of JSON texts. Each text ends with "~". A "~" inside a JSON string doesn't end the text.</summary>
internal static class JsonRecords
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
