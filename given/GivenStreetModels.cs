/*
 * Switches on the scene objects of the junctions of a StreetModels, after clearing the alleys of
 * its streets if the caller asks for that. Private supplies the private dictionary and the array
 * behind Streets.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenStreetModels
{
    extension(StreetModels models)
    {
        internal void ShowJunctions(bool clearsAlleys)
        {
            if (clearsAlleys) Array.ForEach(Private.Streets(models), AlleyObjects.ClearAlley);
            foreach (SceneObject junction in Private.junctionsByName(models).Values) junction.IsActive = true;
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Dictionary<string, SceneObject> junctionsByName(StreetModels owner);
        [UnsafeAccessor(Field, Name = "<Streets>k__BackingField")] public static extern ref SceneObject[] Streets(StreetModels owner);
    }
}
