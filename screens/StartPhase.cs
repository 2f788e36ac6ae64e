namespace Game;

/// <summary>How far the start of the game has come. The values are in chronological order.</summary>
public enum StartPhase
{
    LoadingTown,
    CreatingPanels,
    FlyingToHomeSquare,

    /// <summary>The title and the buttons of the home screen are appearing.</summary>
    OpeningHomeScreen,
    Complete,
}
