using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The icons and letters that fly from collected items to their counters on the display. Positions are in pixels from the upper left corner.
/// <see cref="PickupIcons"/> moves them. Each run has its own instance.
/// </summary>
internal sealed class IconFlights(Run run, Screens screens)
{
    private const float NormalFlightSpeed = 0.75f, SpeedAcrossScreen = 0.5f;
    private static readonly Color letterColor = new(1, 0.92f, 0.016f);

    private readonly List<IconFlight> flights = [];

    public IReadOnlyList<IconFlight> All => flights;

    public void Add(IconFlight flight) => flights.Add(flight);
    public void Remove(IconFlight flight) => flights.Remove(flight);
    public void Clear() => flights.Clear();

    // ---- Collected objects

    /// <summary>Lets an object that the hero has collected fly to its counter. <see cref="RaceRun"/> does the same for the counters of a race.</summary>
    public void OnObjectCollected(CollectedObject collected)
    {
        Vector3 position = collected.Position;
        switch (collected.Kind)
        {
            case CollectedKind.MissionCoin:
                FlyPictureAcrossScreen(screens.Pictures.RequiredCollectionItem, position, GetItemIconPosition(1, 0));
                break;
            case CollectedKind.Item when run.MissionType == MissionType.Collection:
                FlyPicture(screens.Pictures.RequiredCollectionItem, position, GetItemIconPosition(1, 0), 80);
                break;
            case CollectedKind.Item:
                int itemKind = run.Mission.GetItemDetail(collected.Index, ItemDetail.Kind);
                Vector3 counter = GetItemCounterPosition(collected.Index, run.Mission.ItemKindCount);
                FlyPicture(screens.Pictures.CollectionItems[itemKind], position, counter - LayoutUnits.ScaleX(20) * WorldSpace.Right, counter.X);
                break;
            case CollectedKind.Letter when collected.Index < 0:
                FlyLetterAway($"{collected.Letter}", position);
                break;
            case CollectedKind.Letter when !run.IsRace:
                FlyLetter($"{collected.Letter}", position, GetDisplayPosition(screens.WordDisplay.GetLetterText(collected.Index)), fontSize: 10);
                break;
            case CollectedKind.PowerUp:
                IReadOnlyList<ActivePowerUp> powerUps = run.ActivePowerUps.InOrderTaken;
                FlyPictureToCounter(screens.Pictures.GetPowerUp(powerUps[^1].Kind), position, PowerUpDisplay.GetFlightTarget(powerUps.Count - 1));
                break;
            case CollectedKind.HealthItem:
                FlyPictureToCounter(screens.Pictures.GetPowerUp((PowerUpKind)collected.Index), position, EnergyBar.HeroBarScreenArea);
                break;
        }
    }

    private static Vector3 GetItemIconPosition(int itemKindCount, int itemKindIndex) =>
        GetDisplayPosition(CollectionDisplay.GetForItemKindCount(itemKindCount).GetItemIcon(itemKindIndex));

    /// <summary>Returns the display position of the counter for one kind of item.</summary>
    private static Vector3 GetItemCounterPosition(int itemKindIndex, int itemKindCount)
    {
        float sidewaysOffset = (itemKindCount, itemKindIndex) switch { (3, 0) => 19, (3, 1) => 16, _ => 18 };
        return GetItemIconPosition(itemKindCount, itemKindIndex) + LayoutUnits.ScaleX(sidewaysOffset) * WorldSpace.Right;
    }

    // ---- Flights that begin at a place in the town

    /// <summary>Lets the picture of a power-up fly to the top centre of its counter.</summary>
    private void FlyPictureToCounter(Picture? picture, Vector3 scenePosition, Rect counterRect)
    {
        Vector3 endPosition = new(counterRect.X + counterRect.Width / 2, counterRect.Y, 0);
        FlyPicture(picture, scenePosition, endPosition, endPosition.X);
    }

    /// <summary>
    /// Lets a picture fly from a place in the town to a position on the display. It first rises towards the x position controlPointX.
    /// </summary>
    private void FlyPicture(Picture? picture, Vector3 scenePosition, Vector3 displayEndPosition, float controlPointX)
    {
        Vector3 startPosition = GetDisplayPosition(scenePosition);
        AddPictureFlight(picture, startPosition, GetRisingControlPoint(startPosition, controlPointX), displayEndPosition, NormalFlightSpeed);
    }

    public void FlyPictureAcrossScreen(Picture? picture, Vector3 scenePosition, Vector3 displayEndPosition) =>
        AddPictureFlight(picture, GetDisplayPosition(scenePosition), ControlPointNearScreenCenter, displayEndPosition, SpeedAcrossScreen);

    public void FlyLetter(string letter, Vector3 scenePosition, Vector3 displayEndPosition, float fontSize)
    {
        Vector3 startPosition = GetDisplayPosition(scenePosition);
        Vector3 controlPoint = GetRisingControlPoint(startPosition, displayEndPosition.X);
        AddTextFlight(letter, startPosition, controlPoint, displayEndPosition, fontSize, NormalFlightSpeed);
    }

    /// <summary>Lets a letter that isn't needed fly to the lower left corner of the display and disappear.</summary>
    private void FlyLetterAway(string letter, Vector3 scenePosition)
    {
        Vector3 startPosition = GetDisplayPosition(scenePosition), corner = new(LayoutUnits.ScaleX(10), Screen.Height, 0);
        AddTextFlight(letter, startPosition, new(corner.X, startPosition.Y - LayoutUnits.ScaleY(200), -10), corner, 50, NormalFlightSpeed);
    }

    public void FlyTextAcrossScreen(string text, Vector3 scenePosition, Vector3 displayEndPosition) =>
        AddTextFlight(text, GetDisplayPosition(scenePosition), ControlPointNearScreenCenter, displayEndPosition, fontSize: 16, SpeedAcrossScreen);

    private void AddPictureFlight(Picture? picture, Vector3 startPosition, Vector3 controlPoint, Vector3 endPosition, float flightSpeed) =>
        Add(new() { Picture = picture, StartPosition = startPosition, ControlPoint = controlPoint, EndPosition = endPosition, Speed = flightSpeed });

    private void AddTextFlight(string text, Vector3 startPosition, Vector3 controlPoint, Vector3 endPosition, float fontSize, float flightSpeed) =>
        Add(new()
        {
            IsLetter = true, Letter = text, LetterColor = letterColor, FontSize = fontSize,
            StartPosition = startPosition, ControlPoint = controlPoint, EndPosition = endPosition, Speed = flightSpeed,
        });

    // ---- Positions

    /// <summary>Converts a position in the scene to one on the display.</summary>
    private Vector3 GetDisplayPosition(Vector3 scenePosition)
    {
        Vector3 screenPosition = run.Town.Camera.WorldToScreen(scenePosition);
        return new(screenPosition.X, Screen.Height - screenPosition.Y, 0);
    }

    /// <summary>Returns the position of a widget on the display.</summary>
    public static Vector3 GetDisplayPosition(Widget? widget) =>
        widget is null ? Vector3.Zero : new(widget.Object.Position.X, LayoutUnits.ScaleY(480) - widget.Object.Position.Y, 0);

    private static Vector3 ControlPointNearScreenCenter => new(LayoutUnits.ScaleX(300), LayoutUnits.ScaleY(240), -10);
    private static Vector3 GetRisingControlPoint(Vector3 startPosition, float controlPointX) =>
        new(controlPointX, startPosition.Y - LayoutUnits.ScaleY(40), -10);
}
