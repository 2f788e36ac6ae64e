using Engine;

namespace Game;

/// <summary>
/// Shows the faces of the ten robbers on the result screen of a chase. They appear one after another. The faces of caught robbers are crossed out.
/// </summary>
public sealed partial class AiFacesAnim : Component
{
    private const int FaceCount = 10;
    private static readonly Color unknownRobberColor = new(0.513f, 0.513f, 0.513f);

    public Image[] Faces = [], Crosses = [];
    public ClipPlayer[] FaceAnimations = [], CrossAnimations = [];

    /// <summary>The index of the robber whose face appears next.</summary>
    public int NextFaceIndex;

    /// <summary>Whether at least one face has appeared (HasAnyFaceAppeared), and whether all faces have appeared (HaveAllFacesAppeared).</summary>
    public bool HasAnyFaceAppeared, HaveAllFacesAppeared;

    public override void OnCreated()
    {
        Faces = FindAll<Image>("AI_");
        FaceAnimations = FindAll<ClipPlayer>("AI_");
        Crosses = FindAll<Image>("CaughtCross_");
        CrossAnimations = FindAll<ClipPlayer>("CaughtCross_");

        T[] FindAll<T>(string name) where T : class => [.. Enumerable.Range(0, FaceCount).Select(i => Object.GetWidget<T>(name + i))];
    }

    public override void FrameStep()
    {
        bool isPreviousAppearing = HasAnyFaceAppeared && !HaveAllFacesAppeared && FaceAnimations[NextFaceIndex - 1].IsPlaying;
        if (HaveAllFacesAppeared || isPreviousAppearing || QEL_GameView.RatingDialog is { IsVisible: true }) return;

        QEL_Hero hero = QEL_GameView.Hero;
        Faces[NextFaceIndex].Picture = hero.RobberFaces[NextFaceIndex];
        Faces[NextFaceIndex].Color = NextFaceIndex <= hero.RobberIndex ? Color.White : unknownRobberColor;
        ShowImageOfNextRobber(Faces, FaceAnimations);
        if (NextFaceIndex < hero.RobberIndex || hero.IsLastRobberCaught) ShowImageOfNextRobber(Crosses, CrossAnimations);
        NextFaceIndex++;
        HasAnyFaceAppeared = true;
        HaveAllFacesAppeared = NextFaceIndex == FaceCount;
    }

    private void ShowImageOfNextRobber(Image[] images, ClipPlayer[] clips)
    {
        images[NextFaceIndex].IsEnabled = true;
        clips[NextFaceIndex].Play();
    }

    public override void OnHidden()
    {
        NextFaceIndex = 0;
        HasAnyFaceAppeared = false;
        HaveAllFacesAppeared = false;
        for (int i = 0; i < FaceCount; i++) Faces[i].IsEnabled = Crosses[i].IsEnabled = false;
    }
}
