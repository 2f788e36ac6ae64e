using Game;

namespace Tests.Profile;

public sealed class OwnedCharactersTests
{
    [Theory]
    [InlineData("1~0~0~0~0~0~0~0~0~0~0~0~0", "0")]
    [InlineData("1~1~0~0~0", "0 3")]                          // an older version had five characters
    [InlineData("1~0~0~0~1~0~0~0~0~0~0~0~0", "0 12")]
    [InlineData("0~x~~1", "0 11")]                            // damaged
    [InlineData("", "0")]
    public void Owned_characters_are_read_from_old_and_damaged_lists(string stored, string ownedIndexes)
    {
        bool[] isOwned = OwnedCharacters.ParseStoredList(stored);
        Assert.Equal(ownedIndexes, string.Join(' ', Enumerable.Range(0, 13).Where(index => isOwned[index])));
        Assert.Equal(isOwned, OwnedCharacters.ParseStoredList(OwnedCharacters.FormatStoredList(isOwned)));
    }

    [Theory]
    [InlineData(3, false, 3)]
    [InlineData(1, true, 3)]      // an older version stored the number of the model
    [InlineData(5, false, 0)]     // the player doesn't own this character
    [InlineData(99, false, 0)]
    [InlineData(-1, false, 0)]
    public void Chosen_character_must_be_owned_by_the_player(int storedValue, bool isModelNumber, int expectedIndex) =>
        Assert.Equal(expectedIndex, OwnedCharacters.GetSelectedCharacterIndex(storedValue, isModelNumber, OwnedCharacters.ParseStoredList("1~1~0~0~0")));
}
