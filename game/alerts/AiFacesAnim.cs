using Engine;

namespace Game;

/// <summary>
/// Shows the faces of the ten robbers on the result screen of a chase. They appear one after another. The faces of caught robbers are crossed out.
/// </summary>
public sealed class AiFacesAnim : Component
{
    private const int FaceCount = 10;
    private static readonly Color unknownRobberColor = new(0.513f, 0.513f, 0.513f);

    public Image[] Chs_AI_Faces = [], Chs_AI_FacesCaught = [];
    public ClipPlayer[] AI_FaceAnim = [], AI_FaceCaughtAnim = [];

    /// <summary>The index of the robber whose face appears next.</summary>
    public int iVal;

    /// <summary>Whether at least one face has appeared (isPlayed), and whether all faces have appeared (allPlayed).</summary>
    public bool isPlayed, allPlayed;

    public override void OnCreated()
    {
        Chs_AI_Faces = FindAll<Image>("AI_");
        AI_FaceAnim = FindAll<ClipPlayer>("AI_");
        Chs_AI_FacesCaught = FindAll<Image>("CaughtCross_");
        AI_FaceCaughtAnim = FindAll<ClipPlayer>("CaughtCross_");

        T[] FindAll<T>(string name) where T : class => [.. Enumerable.Range(0, FaceCount).Select(i => Object.GetWidget<T>(name + i))];
    }

    public override void FrameStep()
    {
        bool isPreviousAppearing = isPlayed && !allPlayed && AI_FaceAnim[iVal - 1].IsPlaying;
        if (allPlayed || isPreviousAppearing || QEL_GameView.RateItAlertCanvas is { IsVisible: true }) return;

        QEL_Hero hero = QEL_GameView.pHero;
        Chs_AI_Faces[iVal].Picture = hero.enemyFaceSprite[iVal];
        Chs_AI_Faces[iVal].Color = iVal <= hero.nAIPlayerIndex ? Color.White : unknownRobberColor;
        ShowImageOfNextRobber(Chs_AI_Faces, AI_FaceAnim);
        if (iVal < hero.nAIPlayerIndex || hero.b10thEnemyCaught) ShowImageOfNextRobber(Chs_AI_FacesCaught, AI_FaceCaughtAnim);
        iVal++;
        isPlayed = true;
        allPlayed = iVal == FaceCount;
    }

    private void ShowImageOfNextRobber(Image[] images, ClipPlayer[] clips)
    {
        images[iVal].IsEnabled = true;
        clips[iVal].Play();
    }

    public override void OnHidden()
    {
        iVal = 0;
        isPlayed = false;
        allPlayed = false;
        for (int i = 0; i < FaceCount; i++) Chs_AI_Faces[i].IsEnabled = Chs_AI_FacesCaught[i].IsEnabled = false;
    }
}
