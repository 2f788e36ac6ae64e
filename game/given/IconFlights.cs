namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class IconFlights
{
    internal ref List<IconFlight> Flights => ref flights;
}
