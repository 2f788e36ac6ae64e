using Engine;

namespace Game;

/// <summary>
/// Shows the faces of the ten robbers on the result screen of a chase. They appear one after another. The faces of caught robbers are crossed out.
/// </summary>
public sealed class RobberFaceAnimation : PanelComponent
{
    private const int FaceCount = 10;
    private static readonly Color unknownRobberColor = new(0.513f, 0.513f, 0.513f);

    public Image[] Faces = [];
    private Image[] crossImages = [];
    private ClipPlayer[] faceAnimations = [], crossAnimations = [];

    /// <summary>The index of the robber whose face appears next. This is also the number of faces that have appeared.</summary>
    private int nextFaceIndex;

    public override void OnCreated()
    {
        Faces = FindAll<Image>("AI_");
        faceAnimations = FindAll<ClipPlayer>("AI_");
        crossImages = FindAll<Image>("CaughtCross_");
        crossAnimations = FindAll<ClipPlayer>("CaughtCross_");

        T[] FindAll<T>(string name) where T : class => [.. Enumerable.Range(0, FaceCount).Select(i => Object.GetWidget<T>(name + i))];
    }

    public override void FrameStep()
    {
        bool isPreviousAppearing = nextFaceIndex > 0 && faceAnimations[nextFaceIndex - 1].IsPlaying;
        if (nextFaceIndex == FaceCount || isPreviousAppearing || Screens.RatingDialog.IsVisible) return;

        Faces[nextFaceIndex].Picture = Town.Robbers.Faces[nextFaceIndex];
        Faces[nextFaceIndex].Color = nextFaceIndex <= Run.RobberIndex ? Color.White : unknownRobberColor;
        ShowImageOfNextRobber(Faces, faceAnimations);
        if (nextFaceIndex < Run.RobberIndex || Run.IsLastRobberCaught) ShowImageOfNextRobber(crossImages, crossAnimations);
        nextFaceIndex++;
    }

    private void ShowImageOfNextRobber(Image[] images, ClipPlayer[] clips)
    {
        images[nextFaceIndex].IsEnabled = true;
        clips[nextFaceIndex].Play();
    }

    protected override void OnClosed()
    {
        nextFaceIndex = 0;
        for (int i = 0; i < FaceCount; i++) Faces[i].IsEnabled = crossImages[i].IsEnabled = false;
    }
}
