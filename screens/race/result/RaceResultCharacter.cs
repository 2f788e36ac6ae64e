using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The player's character on the result screen of a race. He stands below the list of the racers, or beside it in a wide window. For a victory he gets
/// a crown and cheers.
/// </summary>
public sealed class RaceResultCharacter : PanelComponent
{
    private const float MaxHeight = 235;

    // How high the crown on the character's head reaches during a jump, as a multiple of the character's height.
    private const float CrownJumpHeightFactor = 1.32f;

    private Widget area = null!, crown = null!;
    private Canvas canvas = null!;
    private float originalCrownY;
    private bool isWinner;
    private CharacterMood? shownMood;

    public override void OnCreated()
    {
        canvas = Object.FindInParents<Canvas>()!;
        area = Object.Get<Widget>()!;
        crown = Object.GetWidget<Widget>("Crown");
        originalCrownY = crown.AnchoredPosition.Y;
    }

    protected override void OnClosed() => shownMood = null;

    /// <summary>Shows the crown for rank 1 or 2, and lets the winner cheer. Rank 0 removes the crown.</summary>
    internal void SetCrown(int rank)
    {
        isWinner = rank == 1;
        crown.Object.IsActive = rank > 0;
        if (rank > 0) crown.Object.Get<Image>()!.Picture = Content.LoadPicture($"UI/rank_{rank}");
    }

    /// <summary>Adapts the character to the height below the list, and to the player's rank.</summary>
    internal void UpdateSizeAndMood()
    {
        if (!canvas.HasSideSpace) FitBelowList();
        if (shownMood == Mood) return;
        shownMood = Mood;
        RaceManager.PlayerCharacter.ShowCharacter(canvas.Object, Mood);
    }

    private void FitBelowList()
    {
        float feetHeight = area.AnchoredPosition.Y, freeHeight = RaceManager.ResultScreen.RacerList.HeightBelowBoard - feetHeight;
        Object.LocalScale = new(Math.Min(MaxHeight, freeHeight / CrownJumpHeightFactor) / area.Size.Y);
    }

    // The character cheers after a victory, is proud in the better half of the racers, and is tired otherwise.
    private CharacterMood Mood
    {
        get
        {
            if (isWinner) return CharacterMood.Cheers;
            List<Racer> racers = RaceManager.Racers;
            return racers.Find(static racer => racer.IsLocal)?.RankWithTies > (racers.Count + 1) / 2 ? CharacterMood.Tired : CharacterMood.Proud;
        }
    }

    // Moves the crown with the character's head.
    public override void LateFrameStep()
    {
        if (!crown.Object.IsActive || RaceManager.PlayerCharacter.HeadPixelPosition is not { } headPixel) return;
        Vector2 headMarker = Object.GetWidget<Widget>("Head").GetScreenPosition(), feetMarker = Object.GetWidget<Widget>("Feet").GetScreenPosition();
        crown.AnchoredPosition = new Vector2(0, originalCrownY) + (headPixel - headMarker) * area.Size.Y / (headMarker.Y - feetMarker.Y);
    }
}
