using System.Numerics;
using Engine;

namespace Game;

/// <summary>Animates confetti that falls over the whole panel. The pieces are copies of the panel's widget `Scrap`.</summary>
public sealed class Confetti : PanelComponent
{
    private const float VerticalMarginOutsidePanel = 20, SwayWidth = 10, PanelWidthPerPiece = 8;

    private static readonly Color[] pieceColors =
    [
        new(1, 0.82f, 0.2f), new(0.95f, 0.3f, 0.25f), new(0.35f, 0.8f, 0.35f), new(0.3f, 0.7f, 0.95f), new(0.98f, 0.6f, 0.85f),
    ];

    /// <summary>The time until the last piece of confetti begins to fall. Panel files can set it.</summary>
    public float LastPieceDelaySeconds = 3;

    /// <summary>Multiplies the speed at which the confetti falls. Panel files can set it.</summary>
    public float FallSpeedFactor = 1;

    private readonly List<Widget> pieces = [];
    private float elapsedSeconds;

    public override void OnCreated() => pieces.Add(Object.GetWidget<Widget>("Scrap"));

    // Also called while the panel is created, so that the pieces exist before the panel opens.
    public override void OnShown()
    {
        elapsedSeconds = 0;
        PlacePieces();
    }

    public override void FrameStep()
    {
        elapsedSeconds += Clock.DeltaTime;
        PlacePieces();
    }

    private void PlacePieces()
    {
        Vector2 panelSize = Object.Get<Widget>()!.Size;
        int pieceCount = (int)(panelSize.X / PanelWidthPerPiece);
        while (pieces.Count < pieceCount) pieces.Add(pieces[0].Object.Copy(Object).Get<Widget>()!);
        for (int i = 0; i < pieces.Count; i++)
        {
            // The multiples of an irrational number, modulo 1, are evenly distributed and look random. Each property needs its own number, otherwise
            // speed, position and colour would depend on each other.
            float speedFraction = i * 0.618034f % 1, xFraction = i * 0.754878f % 1, colorFraction = i * 0.569840f % 1;
            float speed = FallSpeedFactor * (70 + 60 * speedFraction);
            float fallDistance =
                Math.Max(0, elapsedSeconds - LastPieceDelaySeconds * i / pieceCount) * speed % (panelSize.Y + 2 * VerticalMarginOutsidePanel);
            float rotation = elapsedSeconds * (2 + 3 * speedFraction) + i;

            Widget piece = pieces[i];
            piece.IsEnabled = i < pieceCount;
            piece.Color = pieceColors[(int)(colorFraction * pieceColors.Length)];
            piece.AnchoredPosition =
                new((xFraction - 0.5f) * panelSize.X + SwayWidth * MathF.Sin(rotation), VerticalMarginOutsidePanel - fallDistance);
            piece.RotationDegrees = rotation * 40;
            piece.Object.LocalScale = new(1, MathF.Cos(rotation * 1.7f), 1);
        }
    }
}
