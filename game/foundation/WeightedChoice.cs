namespace Game;

/// <summary>Weighted random choice: the larger the weight of an entry, the more likely it is chosen.</summary>
internal static class WeightedChoice
{
    /// <summary>
    /// Returns the index of the first entry at which the sum of the weights is greater than a random number. The last entry also gets all larger
    /// numbers, so its own weight doesn't matter.
    /// </summary>
    public static int FindIndex(ReadOnlySpan<int> weights, int randomNumber)
    {
        int sum = 0;
        for (int i = 0; i < weights.Length - 1; i++)
        {
            sum += weights[i];
            if (randomNumber < sum) return i;
        }
        return weights.Length - 1;
    }

    /// <summary>
    /// Does the same as <see cref="FindIndex"/>, except that a random number equal to the sum still belongs to the entry. Objects on the streets are
    /// chosen this way in all versions of the game, so that all racers see the same ones.
    /// </summary>
    public static int FindIndexInclusive(ReadOnlySpan<int> weights, int randomNumber) => FindIndex(weights, randomNumber - 1);
}
