namespace Game;

/// <summary>The steps of filling the streets ahead with objects. They are spread over the first part of the hero's current street.</summary>
public enum PlacementStep
{
    EnterStreet,
    RemoveSites,
    PlaceSites,
    ShowSites,
    RemoveVehicles,
    PlaceVehicles,
    ShowVehicles,
    RemoveObstacles,
    PlaceObstacles,
    ShowObstacles,
    RemoveItems,
    PlaceItems,
    ShowItems,
    UpdatePowerUps,
    UpdateAttacker,
}
