namespace Game;

/// <summary>
/// A character that the home screen offers for sale. The dialog has three slots with one character each. Their normal prices increase from left to
/// right.
/// </summary>
internal readonly record struct CharacterForSale(int ModelNumber, int Price, bool IsOwned)
{
    private const int CandidateCharactersPerSlot = 4;

    /// <summary>Chooses one of four characters for a slot at random. Prefers a special offer, then a character that the player doesn't own.</summary>
    /// <param name="slotIndex">The index of the slot, from 0 on the left to 2 on the right.</param>
    /// <param name="ownedCharacters">The characters that the player owns, by model number: "1~0~0~…" means only the first.</param>
    /// <param name="offeredModels">The model numbers of the characters with a special offer.</param>
    /// <param name="offerPrices">The reduced prices, in the order of <paramref name="offeredModels"/>.</param>
    /// <param name="randomInRange">The random generator.</param>
    internal static CharacterForSale ChooseRandom(
        int slotIndex, string ownedCharacters, IReadOnlyList<int> offeredModels, IReadOnlyList<int> offerPrices, RandomInRange randomInRange)
    {
        bool[] isOwned = OwnedCharacters.ParseStoredList(ownedCharacters);
        int[] characterIndexes = [.. Enumerable.Range(slotIndex * CandidateCharactersPerSlot + 1, CandidateCharactersPerSlot)];
        int[] allModels = Array.ConvertAll(characterIndexes, static characterIndex => PlayableCharacter.All[characterIndex].ModelNumber);
        int[] notOwnedModels = [.. allModels.Where((_, i) => !isOwned[characterIndexes[i]])];
        int[] notOwnedOfferedModels = [.. offeredModels.Where(notOwnedModels.Contains)];

        if (notOwnedOfferedModels.Length > 0)
        {
            int offeredModelNumber = notOwnedOfferedModels[randomInRange(0, notOwnedOfferedModels.Length)];
            return new(offeredModelNumber, offerPrices[offeredModels.ToList().IndexOf(offeredModelNumber)], false);
        }
        int[] candidateModels = notOwnedModels.Length > 0 ? notOwnedModels : allModels;
        int modelNumber = candidateModels[randomInRange(0, candidateModels.Length)];
        return new(modelNumber, PlayableCharacter.PricesByModelNumber[modelNumber], notOwnedModels.Length == 0);
    }
}
