using Engine;

namespace Game;

/// <summary>Opens the game: the window and the tests both begin here.</summary>
public static class Start
{
    /// <summary>Puts every static of the game back to its start value.</summary>
    public static void Fresh()
    {
        Frame.Fresh();
        Template.Parts = typeof(Start).Assembly;
        QEL_Constants.Fresh();
        QEL_MultiplayerManager.Fresh();
    }

    /// <summary>Opens the first scene.</summary>
    public static void Open() => Scene.Load("Loading");
}
