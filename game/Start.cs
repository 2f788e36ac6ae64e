using Engine;

namespace Game;

/// <summary>Opens the game: the window and the tests both begin here.</summary>
public static class Start
{
    private static readonly string[] layers =
    [
        "Default", "", "", "", "", "UI", "", "",
        QEL_Constants.layer_CollisionCheck, QEL_Constants.layer_Characters, QEL_Constants.layer_selection, QEL_Constants.layer_3DUI,
    ];

    private static readonly StartValues values = new(typeof(Start).Assembly.GetTypes());

    /// <summary>Puts engine and game back to where they are before the first scene.</summary>
    public static void Fresh()
    {
        Frame.Fresh();
        Template.Parts = typeof(Start).Assembly;
        Layers.Names = layers;
        Panel.Controller = typeof(QEL_GameView);
        values.Restore();
        StreetLine.Fresh();
    }

    /// <summary>Puts in what the game itself does of its <see cref="Services"/>. Tests look at the recorders instead.</summary>
    public static void Serve() => Services.Adverts = new OwnAdverts();

    /// <summary>Shows the first picture; behind it the town is read.</summary>
    public static void Open()
    {
        new SceneObject("Loading Camera").Add<Camera>();
        Panel.Load("LoadingScreen").Active = true;
    }
}
