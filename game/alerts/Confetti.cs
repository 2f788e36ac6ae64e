using System.Numerics;
using Engine;

namespace Game;

/// <summary>Confetti that falls over the whole panel. The pieces are copies of the widget `Scrap`.</summary>
public sealed class Confetti : Component
{
    private const float EdgeMargin = 20, SwayWidth = 10, WidthPerScrap = 8;

    private static readonly Color[] colors = [new(1, 0.82f, 0.2f), new(0.95f, 0.3f, 0.25f), new(0.35f, 0.8f, 0.35f), new(0.3f, 0.7f, 0.95f), new(0.98f, 0.6f, 0.85f)];

    /// <summary>The time in seconds until all pieces have begun to fall, and a factor for their speed.</summary>
    public float ComeWithin = 3, Haste = 1;

    private readonly List<Widget> scraps = [];
    private float elapsed;

    public override void OnCreated() => scraps.Add(Object.GetWidget<Widget>("Scrap"));

    public override void OnShown()
    {
        elapsed = 0;
        place();
    }

    public override void FrameStep()
    {
        elapsed += Clock.DeltaTime;
        place();
    }

    private void place()
    {
        Vector2 size = Object.Get<Widget>()!.Size;
        int count = (int)(size.X / WidthPerScrap);
        while (scraps.Count < count) scraps.Add(scraps[0].Object.Copy(Object).Get<Widget>()!);
        for (int i = 0; i < scraps.Count; i++)
        {
            scraps[i].IsEnabled = i < count;
            scraps[i].Color = colors[(int)(i * 0.569840f % 1 * colors.Length)];
            // Multiples of such ratios distribute the pieces evenly. Place, speed and colour use different
            // ratios, so that they don't depend on each other.
            float fraction = i * 0.618034f % 1, speed = Haste * (70 + 60 * fraction);
            float fallen = Math.Max(0, elapsed - ComeWithin * i / count) * speed % (size.Y + 2 * EdgeMargin), turned = elapsed * (2 + 3 * fraction) + i;
            scraps[i].AnchoredPosition = new((i * 0.754878f % 1 - 0.5f) * size.X + SwayWidth * MathF.Sin(turned), EdgeMargin - fallen);
            scraps[i].Angle = turned * 40;
            scraps[i].Object.LocalScale = new(1, MathF.Cos(turned * 1.7f), 1);
        }
    }
}
