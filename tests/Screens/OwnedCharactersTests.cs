using Game;

namespace Tests.Screens;

public sealed class OwnedCharactersTests
{
    [Theory]
    [InlineData("1~0~0~0~0~0~0~0~0~0~0~0~0", "0")]
    [InlineData("1~1~0~0~0", "0 3")]                          // an older version had five characters
    [InlineData("1~0~0~0~1~0~0~0~0~0~0~0~0", "0 12")]
    [InlineData("0~x~~1", "0 11")]                            // damaged
    [InlineData("", "0")]
    public void Owned_characters_are_read_from_old_and_damaged_lists(string stored, string places)
    {
        int[] owned = OwnedCharacters.ReadOwnedFlags(stored);
        Assert.Equal(places, string.Join(' ', Enumerable.Range(0, 13).Where(place => owned[place] == 1)));
        Assert.Equal(owned, OwnedCharacters.ReadOwnedFlags(OwnedCharacters.FormatOwnedFlags(owned)));
    }

    [Theory]
    [InlineData(3, false, 3)]
    [InlineData(1, true, 3)]      // an older version stored the number of the model
    [InlineData(5, false, 0)]     // the player doesn't own this character
    [InlineData(99, false, 0)]
    [InlineData(-1, false, 0)]
    public void Chosen_character_must_be_owned_by_the_player(int stored, bool old, int place) => Assert.Equal(place, OwnedCharacters.GetSelectedRingIndex(stored, old, OwnedCharacters.ReadOwnedFlags("1~1~0~0~0")));
}
