using Engine;

namespace Game;

/// <summary>Moves the main camera in the town, and sets its field of view.</summary>
public sealed class CameraControl : GameComponent
{
    /// <summary>Reduces the field of view during the robbery, so that the camera zooms in.</summary>
    private const float RobberyFieldOfViewFactor = 0.86f;

    /// <summary>
    /// The minimum draw distance on the home square. Without it, slow machines wouldn't show the clock tower, which is the town's landmark.
    /// </summary>
    private const float HomeSquareDrawDistance = 37;

    public FollowCamera? FollowCamera;
    private readonly CameraResponse response = new();

    internal void CreateFollowCamera()
    {
        FollowCamera = new(Object);
        FollowCamera.FindHeroAndCreateIntro();
    }

    public override void LateFrameStep()
    {
        // Set the field of view in each frame, because the player can resize the window at any time.
        if (Object.Get<Camera>() is { } cameraComponent)
        {
            float zoomProgress = Run.HasStarted ? Run.Robbery.CameraZoomProgress : 0;
            float zoomFactor = 1 - (1 - RobberyFieldOfViewFactor) * zoomProgress;
            cameraComponent.FieldOfView = GetFieldOfViewDegrees(Screen.AspectRatio) * zoomFactor;
            cameraComponent.MinDrawDistance = Town.View == TownView.HomeSquare ? HomeSquareDrawDistance : 0;
        }

        if (Town.View == TownView.Map) return; // the map moves the camera itself
        FollowCamera?.Update(Run);
        if (Run.HasStarted && Run.Robbery.IsOver && Hero.AnimationControl?.Animator is { } heroAnimator && Object.Get<Camera>() is { } camera)
            response.Update(Object, camera, heroAnimator, Run.Lanes.LaneOffset);
        else response.Reset();
    }

    /// <summary>Returns the vertical field of view. It is larger on narrow screens, so that all three lanes stay visible.</summary>
    internal static float GetFieldOfViewDegrees(float aspectRatio) => aspectRatio switch
    {
        <= 0.55f => 92,
        > 0.7f and < 0.8f => 76,
        _ => 80,
    };
}
