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

    // The next three steps do nothing, because the town has no traffic. They must stay, because the steps after them would otherwise come too early
    // for a race.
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
