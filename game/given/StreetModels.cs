using Engine;

namespace Game;

// The state and the methods to which the given members of RunnerPath forward.
internal sealed partial class StreetModels
{
    internal ref SceneObject[] StreetObjects => ref streets;
    internal ref SceneObject[,] Junctions => ref junctions;
    internal void ShowHome() => ShowHomeStreets();
    internal void Show(int streetIndex, bool hasObjects) => ShowStreet(streetIndex, hasObjects);
    internal void HideOthers(int streetIndex, bool isReversed, bool hidesAll) => HideOtherStreets(streetIndex, isReversed, hidesAll);

    internal void ShowJunctions(bool clearsAlleys)
    {
        if (clearsAlleys) Array.ForEach(streets, AlleyObjects.ClearAlley);
        foreach (SceneObject junction in junctionsByName.Values) junction.IsActive = true;
    }
}
