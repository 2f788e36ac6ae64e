namespace Game;

// The state to which the given members of GameView forward.
internal static partial class CurrentTime
{
    internal static ref DateTime June2017 => ref june2017;
    internal static ref DateTime Jan1970 => ref january1970;
}
