namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class StartStreets
{
    internal ref List<StartStreet>[] StreetsByZone => ref streetsByZone;
    internal ref StartStreet CurrentStreet => ref currentStartStreet;
    internal StartStreet ChooseRandomStreet(int zoneId) => GetRandomStreet(zoneId);
}
