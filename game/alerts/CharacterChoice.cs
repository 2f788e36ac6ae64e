namespace Game;

/// <summary>
/// A character that is offered for sale on the home screen. The dialog has three slots, and each slot shows one character. It is chosen from
/// four characters that are next to each other in the character menu. Slots further right have more expensive characters.
/// </summary>
internal readonly record struct CharacterChoice(int ModelNumber, int Price, bool IsOwned)
{
    private const int CandidatesPerSlot = 4;

    /// <summary>
    /// Chooses a character for a slot at random: one with a special offer if possible, otherwise one that the player doesn't own, otherwise any.
    /// </summary>
    /// <param name="slotIndex">The index of the slot, from 0 on the left to 2 on the right.</param>
    /// <param name="ownedCharacters">A flag for each character model, such as "1~0~0~…". It is 1 if the player owns the character.</param>
    /// <param name="offeredModels">The model numbers of the characters with a special offer.</param>
    /// <param name="offerPrices">The reduced prices of these characters, in the same order.</param>
    /// <param name="randomInRange">The random generator.</param>
    internal static CharacterChoice ChooseRandom(
        int slotIndex, string ownedCharacters, List<int> offeredModels, List<int> offerPrices, RandomInRange randomInRange)
    {
        int[] ownedFlags = OwnedCharacters.ReadOwnedFlags(ownedCharacters);
        int[] ringIndexes = [.. Enumerable.Range(slotIndex * CandidatesPerSlot + 1, CandidatesPerSlot)];
        int[] allModels = Array.ConvertAll(ringIndexes, static ringIndex => OwnedCharacters.ModelNumbersByRingIndex[ringIndex]);
        int[] notOwnedModels = [.. allModels.Where((_, i) => ownedFlags[ringIndexes[i]] == 0)];
        int[] notOwnedOfferedModels = [.. offeredModels.Where(notOwnedModels.Contains)];

        if (notOwnedOfferedModels.Length > 0)
        {
            int offeredModelNumber = notOwnedOfferedModels[randomInRange(0, notOwnedOfferedModels.Length)];
            return new(offeredModelNumber, offerPrices[offeredModels.IndexOf(offeredModelNumber)], false);
        }
        int[] candidateModels = notOwnedModels.Length > 0 ? notOwnedModels : allModels;
        int modelNumber = candidateModels[randomInRange(0, candidateModels.Length)];
        return new(modelNumber, CharacterPrices.ByModelNumber[modelNumber], notOwnedModels.Length == 0);
    }
}
