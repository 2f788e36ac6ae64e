using Engine;

namespace Game;

/// <summary>Moves the main camera, both on the level map and in the town.</summary>
public sealed class CameraControl : GameComponent
{
    /// <summary>Reduces the field of view during the robbery, so that the camera zooms in.</summary>
    private const float RobberyFieldOfViewFactor = 0.86f;

    public FollowCamera? FollowCamera;
    public MapCamera? MapCamera;
    private bool isCameraOnMap;
    private readonly CameraResponse response = new();

    /// <summary>Creates the cameras that this component moves: the one in the town, and the one on the level map.</summary>
    internal void CreateCameras()
    {
        FollowCamera = new(Object);
        FollowCamera.FindHeroAndCreateIntro();
        MapCamera = new(Object, Profile.MapProgress, Screens);
        isCameraOnMap = false;
    }

    public override void LateFrameStep()
    {
        // Set the field of view in each frame, because the player can resize the window at any time.
        if (Object.Get<Camera>() is { } cameraComponent)
        {
            float zoomProgress = Run.HasStarted ? Run.Robbery.CameraZoomProgress : 0;
            float zoomFactor = 1 - (1 - RobberyFieldOfViewFactor) * zoomProgress;
            cameraComponent.FieldOfView = GetFieldOfViewDegrees(Screen.AspectRatio) * zoomFactor;
        }

        if (Screens.CurrentScreen != GameScreen.Map)
        {
            isCameraOnMap = false;
            FollowCamera?.Update(Run);
            if (Run.HasStarted && Run.Robbery.IsOver && Hero.AnimationControl?.Animator is { } heroAnimator && Object.Get<Camera>() is { } camera)
                response.Update(Object, camera, heroAnimator, Run.Lanes.LaneOffset);
            else response.Reset();
            return;
        }
        if (Screens.LivesDialog.IsVisible || Screens.AskFriendsDialog.IsVisible) return;
        if (!isCameraOnMap)
        {
            MapCamera!.StartFlightToLastChosenLevel();
            isCameraOnMap = true;
        }
        MapCamera!.MoveCameraForFrame();
    }

    /// <summary>Returns the vertical field of view. It is larger on narrow screens, so that all three lanes stay visible.</summary>
    internal static float GetFieldOfViewDegrees(float aspectRatio) => aspectRatio switch
    {
        <= 0.55f => 92,
        > 0.7f and < 0.8f => 76,
        _ => 80,
    };
}
