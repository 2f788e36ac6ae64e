namespace Game;

/// <summary>Splits a stored list of JSON texts. Each text ends with "~". A "~" inside a JSON string doesn't end the text.</summary>
internal static class JsonRecords
{
    public static List<string> SplitRecords(string storedList)
    {
        List<string> records = [];
        bool isInString = false;
        int recordStart = 0;
        for (int i = 0; i < storedList.Length; i++)
            switch (storedList[i])
            {
                case '\\' when isInString: i++; break;
                case '"': isInString = !isInString; break;
                case '~' when !isInString:
                    records.Add(storedList[recordStart..i]);
                    recordStart = i + 1;
                    break;
            }
        return records;
    }
}
