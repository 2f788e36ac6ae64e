/*
 * Adds a way to switch off all robber models that FindModels returns and to clear the current
 * index, using private members of Robbers.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenRobbers
{
    extension(Robbers robbers)
    {
        internal void DisableAllAIPlayersUsingTags()
        {
            foreach (SceneObject model in Private.FindModels(null)) model.IsActive = false;
            // Written through the backing field; -1 is no valid index, so no hidden model stays
            // selected.
            Private.CurrentIndex(robbers) = -1;
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<CurrentIndex>k__BackingField")] public static extern ref int CurrentIndex(Robbers owner);
        [UnsafeAccessor(StaticMethod)] public static extern SceneObject[] FindModels(Robbers? type);
    }
}
