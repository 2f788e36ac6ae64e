namespace Game;

// Gives the given members of RaceConnection access to single steps of an update.
internal sealed partial class RaceScores
{
    internal void DecideRank() => UpdateRankDecision();
    internal void ReadScores() => ReadRacerStates();
}
