using System.Reflection;
using Engine;

namespace Game;

/// <summary>Starts the game, in a window as well as in tests.</summary>
public static class Start
{
    private static readonly string[] layerNamesByNumber =
    [
        "Default", "", "", "", "", "UI", "", "",
        Constants.CollisionLayerName, Constants.CharacterLayerName, ScreenConstants.CharacterMenuLayerName, ScreenConstants.ResultScreenCharacterLayerName,
    ];

    /// <summary>The projects `game` and `screens`.</summary>
    public static Assembly[] GameAssemblies { get; } = [typeof(GameWorld).Assembly, typeof(Start).Assembly];

    private static readonly StaticStateReset initialStaticState = new(GameAssemblies.SelectMany(static assembly => assembly.GetTypes()));

    /// <summary>Called at the end of each reset. Other assemblies then reset their own static state.</summary>
    public static List<Action> ActionsAfterReset { get; } = [];

    /// <summary>Resets the static state of engine and game to its initial values.</summary>
    public static void ResetGame()
    {
        Frame.ResetEngine();
        GameComponentFactory.AssembliesWithComponents = [.. GameAssemblies];
        Layers.NamesByNumber = layerNamesByNumber;
        initialStaticState.RestoreInitialValues();
        StreetLine.LoadTownStreetLines();
        ActionsAfterReset.ForEach(static reset => reset());
    }

    /// <summary>Connects the built-in adverts. Tests don't call this method, so that no adverts are shown.</summary>
    public static void InstallBuiltInAdverts() => Services.Adverts = new BuiltInAdverts();

    /// <summary>Shows the loading screen, which loads the town and then opens the home screen.</summary>
    public static void OpenLoadingScreen()
    {
        new SceneObject("Loading Camera").Add<Camera>();
        Panel.Load("LoadingScreen").IsActive = true;
    }
}
