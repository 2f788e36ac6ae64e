using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;

namespace Game;

/// <summary>Connects the old names with the game as soon as a program uses one of them.</summary>
internal static class GivenNames
{
    private static readonly Assembly assembly = typeof(GivenNames).Assembly;
    private static readonly StaticStateReset initialStaticState = new(assembly.GetTypes());

    // Programs schedule these requests by their names, also repeatedly.
    private static readonly string[] musicRequests =
    [
        "PlayMusicWithFade", "PlayMusicWithFadeAfterDelay", "ResumeMusicWithFade",
        "StopMusicWithFade", "StopMusicWithFadeAndPlayAnother", "StopMusicWithFadeAndPlayAfterDelay",
    ];

#pragma warning disable CA2255 // A program can use any of the names first, so none of them can initialize the others.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Initialize()
    {
        Connect();
        Start.ActionsAfterReset.Add(static () =>
        {
            initialStaticState.RestoreInitialValues();
            Connect();
        });
    }

    private static void Connect()
    {
        if (!GameComponentFactory.AssembliesWithComponents.Contains(assembly)) GameComponentFactory.AssembliesWithComponents.Add(assembly);
        GivenScreens.AddSettingsScreen();
        ExternalControl.ImportedScoreReader = static levelIndex => levelIndex < CloudData.nHighScoreSavedMsnCount ? CloudData.LevelHighScoreReturn(levelIndex) : 0;
        ExternalControl.MusicRequestHandler = static () =>
        {
            foreach (string name in musicRequests) PelloranGame.Current.CancelCalls(name);
        };
    }
}

/// <summary>
/// Runs what some old names need in each frame, and when the player returns to the game. These names call <see cref="Start"/> when a program uses them.
/// </summary>
internal sealed class FrameSteps : Component
{
    public static void Start()
    {
        if (PelloranGame.Current?.Object is { } hero && hero.Get<FrameSteps>() is null) hero.Add<FrameSteps>();
    }

    public override void LateFrameStep()
    {
        GivenScreens.TakeRequestedTap();
        GivenScreens.BlockCharacterRingBehindDialogs();
        GivenScreens.PayLivesForSharing();
        GivenScreens.HideSpinnerAfterShop();
        GivenShownPickups.LinkAddedPickups();
        GivenThrows.AdjustHeldObject();
    }

    // The game itself requests friends when it shows them.

    public override void OnAppInForeground()
    {
        if (Wallet.Lives is not null) PelloranGame.Current.Online.Friends.Refresh();
    }
}
