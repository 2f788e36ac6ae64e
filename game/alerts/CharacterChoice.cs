namespace Game;

/// <summary>
/// The character that one of the three places in the dialog with characters for sale shows. Each place chooses from four characters that are next to
/// each other in the character menu. The characters of the places further right are more expensive.
/// </summary>
internal readonly record struct CharacterChoice(int Model, int Price, bool IsOwned)
{
    private const int CandidatesPerPlace = 4;

    /// <summary>Chooses a character at random. Characters with a special offer come first, then those that the player doesn't own.</summary>
    /// <param name="placeIndex">The place, from 0 on the left to 2 on the right.</param>
    /// <param name="ownedCharacters">The characters that the player owns, as "1~0~0~…" by the number of the model.</param>
    /// <param name="offeredModels">The numbers of the models with a special offer.</param>
    /// <param name="offerPrices">The prices of these offers, in the same order.</param>
    internal static CharacterChoice ChooseRandom(int placeIndex, string ownedCharacters, List<int> offeredModels, List<int> offerPrices, RandomInRange randomInRange)
    {
        int[] ownedFlags = OwnedCharacters.ReadOwnedFlags(ownedCharacters);
        int[] positions = [.. Enumerable.Range(placeIndex * CandidatesPerPlace + 1, CandidatesPerPlace)];
        int[] notOwned = [.. positions.Where(position => ownedFlags[position] == 0).Select(static position => OwnedCharacters.ModelNumbersByRingIndex[position])];
        int[] notOwnedWithOffer = [.. offeredModels.Where(notOwned.Contains)];

        if (notOwnedWithOffer.Length > 0)
        {
            int offeredModel = notOwnedWithOffer[randomInRange(0, notOwnedWithOffer.Length)];
            return new(offeredModel, offerPrices[offeredModels.IndexOf(offeredModel)], false);
        }
        int[] candidates = notOwned.Length > 0 ? notOwned : [.. positions.Select(static position => OwnedCharacters.ModelNumbersByRingIndex[position])];
        int model = candidates[randomInRange(0, candidates.Length)];
        return new(model, CharacterPrices.ByModelNumber[model], notOwned.Length == 0);
    }
}
