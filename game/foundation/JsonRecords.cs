namespace Game;

/// <summary>Splits a list of JSON texts that each end with "~". A "~" inside a JSON string is ignored.</summary>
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
