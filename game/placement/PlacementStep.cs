namespace Game;

/// <summary>
/// The steps of filling the streets ahead with objects. They are spread over the first part of the hero's current street, so that no frame takes too
/// long.
/// </summary>
public enum PlacementStep
{
    EnterStreet,
    RemoveSites,
    PlaceSites,
    ShowSites,

    // These three steps do nothing, because the town has no traffic. Without them, the following steps would come too early for a race.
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
    Done,
}
