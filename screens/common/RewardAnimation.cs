using System.Numerics;
using Engine;

namespace Game;

/// <summary>The state of an icon that flies to a counter after the player has received a reward.</summary>
public sealed class RewardIconFlight
{
    public bool IsFlying = true;

    /// <summary>The progress of the flight (Progress), and the progress at which the icon arrives (ProgressAtArrival).</summary>
    public float ProgressAtArrival, Progress;

    /// <summary>The speed of the flight: Progress increases by this value per second.</summary>
    public float ProgressPerSecond;

    public Vector2 StartPosition, EndPosition, ControlPoint, Position;
    public Vector2 StartAnchorOffset, ControlAnchorOffset, EndAnchorOffset;
}

/// <summary>
/// Animates a reward: several icons fly to a counter, for example coins to the coin counter. Only one such animation can run at a time.
/// </summary>
public sealed class RewardAnimation : PanelComponent
{
    private static RewardAnimation? currentAnimation;

    private SceneObject? iconParent;
    private SceneObject[] icons = [];
    private readonly List<RewardIconFlight> iconFlights = [];

    public bool IsPlaying, MovesIconsByAnchors;

    // ---- Starting an animation

    /// <summary>Starts an animation. Positions are in pixels from the lower left corner of the screen, and sizes in units of the canvas.</summary>
    internal void Play(
        Vector2 start, Vector2 controlPoint, Vector2 end, float endProgress, float speedDifferencePerIcon,
        Picture? picture, Vector2 iconSize, int iconCount, int drawOrder)
    {
        StartNewAnimation(movesIconsByAnchors: false);
        iconParent = new("parentCanvas");
        iconParent.Add<Canvas>().DrawOrder = drawOrder;
        icons = new SceneObject[iconCount];
        for (int i = 0; i < iconCount; i++)
        {
            icons[i] = CreateIcon(i, iconParent, picture, iconSize);
            PlaceIconAtPixel(icons[i], start);
            iconFlights.Add(new()
            {
                ProgressAtArrival = endProgress, ProgressPerSecond = endProgress + i * speedDifferencePerIcon,
                StartPosition = start, ControlPoint = controlPoint, EndPosition = end,
            });
        }
    }

    /// <summary>Starts an animation with a text beside each icon.</summary>
    internal void PlayWithText(
        Vector2 start, Vector2 controlPoint, Vector2 end, float endProgress, float speedDifferencePerIcon,
        Picture? picture, Vector2 iconSize, int iconCount, string textBesideIcon, Font? font, int drawOrder)
    {
        Play(start, controlPoint, end, endProgress, speedDifferencePerIcon, picture, iconSize, iconCount, drawOrder);
        for (int i = 0; i < icons.Length; i++)
        {
            Text text = new SceneObject($"textObj{i}", icons[i]).Add<Text>();
            text.Value = textBesideIcon;
            text.Font = font;
            text.FontSize = 20;
            text.ShrinksToFit = true;
            text.Size = new(40, 14);
            text.AnchoredPosition = iconSize / 2 + new Vector2(4);
            text.OutlineColor = new(0.357f, 0.184f, 0.059f);
            text.OutlineWidth = 1.5f;
        }
    }

    /// <summary>
    /// Starts an animation within a panel. The positions of the icons are anchors, which are fractions of the panel's size, plus offsets from them.
    /// </summary>
    internal void PlayInPanel(
        SceneObject panel, Vector2 startAnchor, Vector2 controlAnchor, Vector2 endAnchor, Vector2 startOffset, Vector2 controlOffset, Vector2 endOffset,
        float iconScale, float endProgress, float speedDifferencePerIcon, Picture? picture, Vector2 iconSize, int iconCount)
    {
        StartNewAnimation(movesIconsByAnchors: true);
        icons = new SceneObject[iconCount];
        for (int i = 0; i < iconCount; i++)
        {
            icons[i] = CreateIcon(i, panel, picture, iconSize);
            icons[i].LocalScale = new(iconScale);
            iconFlights.Add(new()
            {
                ProgressAtArrival = endProgress, ProgressPerSecond = endProgress + i * speedDifferencePerIcon,
                StartPosition = startAnchor, ControlPoint = controlAnchor, EndPosition = endAnchor,
                StartAnchorOffset = startOffset, ControlAnchorOffset = controlOffset, EndAnchorOffset = endOffset,
            });
        }
    }

    private void StartNewAnimation(bool movesIconsByAnchors)
    {
        currentAnimation?.Stop();
        iconFlights.Clear();
        currentAnimation = this;
        IsPlaying = true;
        MovesIconsByAnchors = movesIconsByAnchors;
    }

    private static SceneObject CreateIcon(int iconIndex, SceneObject parent, Picture? picture, Vector2 iconSize)
    {
        SceneObject iconObject = new($"childcanvas{iconIndex}", parent);
        Image image = iconObject.Add<Image>();
        image.Picture = picture;
        image.Size = iconSize;
        image.KeepsAspectRatio = true;
        return iconObject;
    }

    // ---- Moving the icons

    public override void FrameStep()
    {
        if (IsPlaying) MoveFlyingIcons();
    }

    internal void MoveFlyingIcons()
    {
        for (int i = 0; i < iconFlights.Count; i++)
            if (iconFlights[i].IsFlying) MoveIcon(iconFlights[i], icons[i]);

        // The first icon is the slowest, so it arrives last.
        if (!iconFlights[0].IsFlying) Stop();
    }

    private void MoveIcon(RewardIconFlight flight, SceneObject icon)
    {
        flight.Progress += Clock.DeltaTime * flight.ProgressPerSecond;
        if (flight.Progress >= flight.ProgressAtArrival)
        {
            flight.IsFlying = false;
            flight.Progress = 0;
            icon.IsActive = false;
            return;
        }
        flight.Position = EasingFunctions.GetBezierPoint(flight.StartPosition, flight.ControlPoint, flight.EndPosition, flight.Progress);
        if (!MovesIconsByAnchors)
        {
            PlaceIconAtPixel(icon, flight.Position);
            return;
        }
        Widget widget = icon.Get<Widget>()!;
        widget.Anchor = flight.Position;
        widget.AnchoredPosition =
            EasingFunctions.GetBezierPoint(flight.StartAnchorOffset, flight.ControlAnchorOffset, flight.EndAnchorOffset, flight.Progress);
    }

    private static void PlaceIconAtPixel(SceneObject icon, Vector2 pixelPosition) =>
        icon.Get<Widget>()!.AnchoredPosition = (pixelPosition - new Vector2(Screen.Width, Screen.Height) / 2) / Canvas.PixelsPerUnit;

    /// <summary>Ends the animation at once.</summary>
    internal void Stop()
    {
        IsPlaying = false;
        if (currentAnimation != this) return;

        currentAnimation = null;
        foreach (SceneObject icon in icons)
            if (!icon.IsDestroyed) icon.Destroy();
        icons = [];
        iconFlights.Clear();
        iconParent?.Destroy();
        iconParent = null;
    }

    protected override void OnClosed()
    {
        if (IsPlaying) Stop();
    }
}
