using Engine;

namespace Game;

/// <summary>Stores a list of records as one text, in which the JSON text of each record ends with "~".</summary>
internal static class JsonRecords
{
    public static string JoinRecords<T>(IEnumerable<T> records) => string.Concat(records.Select(static record => Json.Serialize(record) + "~"));

    /// <summary>Returns the JSON texts of the records. A "~" inside a JSON string is ignored.</summary>
    public static List<string> SplitRecords(string joinedRecords)
    {
        List<string> records = [];
        bool isInString = false;
        int recordStart = 0;
        for (int i = 0; i < joinedRecords.Length; i++)
            switch (joinedRecords[i])
            {
                case '\\' when isInString: i++; break;
                case '"': isInString = !isInString; break;
                case '~' when !isInString:
                    records.Add(joinedRecords[recordStart..i]);
                    recordStart = i + 1;
                    break;
            }
        return records;
    }
}
