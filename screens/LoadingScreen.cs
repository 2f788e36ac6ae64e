using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The splash screen, which is visible while the town is loaded. The hero's silhouette fills with colour in about two seconds, however long the loading
/// takes.
/// </summary>
public sealed class LoadingScreen : PanelComponent
{
    private const float FillFractionPerFixedStep = 0.009f, FillFractionToStartLoading = 0.1f, MinFillFractionToClose = 0.9f;

    public float SilhouetteFillFraction;
    public SceneLoad? TownSceneLoad;
    public bool CanStartLoadingTown;

    private Image? coloredSilhouette;
    private SceneObject? loadingCamera;
    private Image homeSquarePicture = null!;
    private bool isTownShown, isClosing;

    public override void OnCreated()
    {
        coloredSilhouette = Object.GetWidget<Image>("CharacterClr");
        homeSquarePicture = Object.GetWidget<Image>("Square");
        App.RunsInBackground = true; // otherwise the game would stop loading while the player uses another window
    }

    public override void OnStarted()
    {
        SilhouetteFillFraction = 0;
        CanStartLoadingTown = true;
        // Keep the splash screen visible while the scene changes, so that the window is never empty.
        Object.SurvivesSceneChange = true;
        loadingCamera = Scene.Find("Loading Camera");
        if (loadingCamera is not null) loadingCamera.SurvivesSceneChange = true;
        UpdateSilhouetteColor();
        FitHomeSquarePictureToWindow();
    }

    public override void FixedStep()
    {
        if (SilhouetteFillFraction < 1) SilhouetteFillFraction += FillFractionPerFixedStep;
        if (SilhouetteFillFraction >= FillFractionToStartLoading && CanStartLoadingTown)
        {
            TownSceneLoad = Scene.Load("Game");
            Crossfade.CanFadeBeginAnyTime = true;
            // Preload the characters that the first frame of the town shows. Otherwise this frame would take too long.
            _ = Content.PreloadPrefabs(PlayableCharacters.PreloadedPrefabPaths);
            CanStartLoadingTown = false;
        }
        // The game can't continue without the town.
        if (TownSceneLoad is { HasFailed: true }) App.QuitAfterFailedStart();
        if (!PelloranGame.IsLoaded || SilhouetteFillFraction <= MinFillFractionToClose || isClosing) return;
        isClosing = true;
        foreach (string widgetName in (ReadOnlySpan<string>)["Title", "Grey", "CharacterClr"]) Object.GetWidget<ClipPlayer>(widgetName).Play();
        loadingCamera?.Destroy(1);
        Object.Destroy(1);
    }

    public override void FrameStep()
    {
        UpdateSilhouetteColor();
        FitHomeSquarePictureToWindow();
        if (Input.WasBackKeyReleased && Input.TryConsumeBackKey()) App.RequestMinimize();
        if (isTownShown || TownSceneLoad is not { IsOpened: true }) return;
        isTownShown = true;
        homeSquarePicture.IsEnabled = false;
        Crossfade.BeginFade();
    }

    // Fills the window with the picture of the home square. The picture is twice as wide as high, and is cropped if necessary.
    private void FitHomeSquarePictureToWindow()
    {
        Vector2 windowSize = Object.Get<Canvas>()!.WindowSizeInUnits;
        homeSquarePicture.Size = new Vector2(2, 1) * Math.Max(windowSize.X / 2, windowSize.Y);
    }

    private void UpdateSilhouetteColor()
    {
        if (coloredSilhouette is { } picture) picture.FillAmount = SilhouetteFillFraction;
    }
}
