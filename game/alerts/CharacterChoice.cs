namespace Game;

/// <summary>
/// A character that is offered for sale on the home screen. The dialog has three slots, and each slot shows one character. It is chosen from
/// four characters that are next to each other in the character menu. Slots further right have more expensive characters.
/// </summary>
internal readonly record struct CharacterChoice(int Model, int Price, bool IsOwned)
{
    private const int CandidatesPerPlace = 4;

    /// <summary>
    /// Chooses a character for a slot at random: one with a special offer if possible, otherwise one that the player doesn't own, otherwise any.
    /// </summary>
    /// <param name="placeIndex">The index of the slot, from 0 on the left to 2 on the right.</param>
    /// <param name="ownedCharacters">A flag for each character model, such as "1~0~0~…". It is 1 if the player owns the character.</param>
    /// <param name="offeredModels">The model numbers of the characters with a special offer.</param>
    /// <param name="offerPrices">The reduced prices of these characters, in the same order.</param>
    /// <param name="randomInRange">The random generator.</param>
    internal static CharacterChoice ChooseRandom(
        int placeIndex, string ownedCharacters, List<int> offeredModels, List<int> offerPrices, RandomInRange randomInRange)
    {
        int[] ownedFlags = OwnedCharacters.ReadOwnedFlags(ownedCharacters);
        int[] positions = [.. Enumerable.Range(placeIndex * CandidatesPerPlace + 1, CandidatesPerPlace)];
        int[] allModels = Array.ConvertAll(positions, static position => OwnedCharacters.ModelNumbersByRingIndex[position]);
        int[] notOwned = [.. allModels.Where((_, i) => ownedFlags[positions[i]] == 0)];
        int[] notOwnedWithOffer = [.. offeredModels.Where(notOwned.Contains)];

        if (notOwnedWithOffer.Length > 0)
        {
            int offeredModel = notOwnedWithOffer[randomInRange(0, notOwnedWithOffer.Length)];
            return new(offeredModel, offerPrices[offeredModels.IndexOf(offeredModel)], false);
        }
        int[] candidates = notOwned.Length > 0 ? notOwned : allModels;
        int model = candidates[randomInRange(0, candidates.Length)];
        return new(model, CharacterPrices.ByModelNumber[model], notOwned.Length == 0);
    }
}
