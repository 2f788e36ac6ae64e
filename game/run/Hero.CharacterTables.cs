namespace Game;

// Reads the data of heroes from the tables in `content`.
public sealed partial class Hero
{
    public List<HeroProfile> CharacterData = [];
    public int CharacterIndex;
    internal bool IsHeroFemale => CharacterIndex is 1 or 3 or 4 or 6;

    internal void LoadCharacterData()
    {
        CharacterIndex = 0;
        CharacterData = [];
        for (int i = 0; i < GameTables.HeroCount; i++)
        {
            var row = new TableRow(GameTables.HeroRows[i], 12);
            // The parameters have the order of the table's columns.
            CharacterData.Add(new(
                row.ParseInt(0), row[1], row.ParseFloat(2), row.ParseFloat(3), row.ParseFloat(4), row.ParseFloat(5), row.ParseFloat(6),
                row.ParseFloat(7), row.ParseFloat(8), row.ParseFloat(9), row.ParseFloat(10), row.ParseFloat(11)));
        }
        ApplyHeroAbilities();
    }
}
