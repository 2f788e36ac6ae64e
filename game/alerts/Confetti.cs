using System.Numerics;
using Engine;

namespace Game;

/// <summary>Coloured scraps that fall and turn over the whole panel. Its `Scrap` is the first of them.</summary>
public sealed class Confetti : Component
{
    private const float Edge = 20, Sway = 10, WidthForEach = 8;

    private static readonly Color[] colors = [new(1, 0.82f, 0.2f), new(0.95f, 0.3f, 0.25f), new(0.35f, 0.8f, 0.35f), new(0.3f, 0.7f, 0.95f), new(0.98f, 0.6f, 0.85f)];

    /// <summary>Seconds until the last one is there, and how much faster than paper they fall.</summary>
    public float ComeWithin = 3, Haste = 1;

    private readonly List<Widget> scraps = [];
    private float since;

    public override void Created() => scraps.Add(Object.Widget<Widget>("Scrap"));

    public override void Shown()
    {
        since = 0;
        place();
    }

    public override void FrameStep()
    {
        since += Clock.Frame;
        place();
    }

    private void place()
    {
        Vector2 room = Object.Get<Widget>()!.Size;
        int count = (int)(room.X / WidthForEach);
        while (scraps.Count < count) scraps.Add(scraps[0].Object.Copy(Object).Get<Widget>()!);
        for (int i = 0; i < scraps.Count; i++)
        {
            scraps[i].On = i < count;
            scraps[i].Color = colors[(int)(i * 0.569840f % 1 * colors.Length)];
            // Such ratios spread them evenly, and place, speed and colour don't go together.
            float own = i * 0.618034f % 1, speed = Haste * (70 + 60 * own);
            float fallen = Math.Max(0, since - ComeWithin * i / count) * speed % (room.Y + 2 * Edge), turned = since * (2 + 3 * own) + i;
            scraps[i].Place = new((i * 0.754878f % 1 - 0.5f) * room.X + Sway * MathF.Sin(turned), Edge - fallen);
            scraps[i].Turn = turned * 40;
            scraps[i].Object.LocalScale = new(1, MathF.Cos(turned * 1.7f), 1);
        }
    }
}
