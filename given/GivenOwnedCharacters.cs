/*
 * Shows the private ownership flags as numbers, 1 for owned and 0 for not owned, in a new array
 * that must be assigned back to take effect.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenOwnedCharacters
{
    extension(OwnedCharacters characters)
    {
        internal int[] ready_character_idx
        {
            get => Array.ConvertAll(Private.isOwnedByCharacterIndex(characters), static isOwned => isOwned ? 1 : 0);
            // Only 1 counts as owned: 1, 0, 2 is stored as true, false, false.
            set => Private.isOwnedByCharacterIndex(characters) = Array.ConvertAll(value, static flag => flag == 1);
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool[] isOwnedByCharacterIndex(OwnedCharacters owner);
    }
}
