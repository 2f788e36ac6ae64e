using System.Numerics;
using Engine;

namespace Game;

// Prices that have fallen: the old one stays, struck out.
public sealed partial class QEL_GameView
{
    private const string Strike = "Srike"; // the name by which others look for it
    private const float StrikeHeight = 0.9f;

    /// <summary>Strikes a price out. Whoever changes it calls again, and the line follows.</summary>
    public static void DrawStrikeWidthGameObj(SceneObject label, Color textColor)
    {
        Text price = label.Get<Text>()!;
        Image line = label.Child(Strike)?.Get<Image>() ?? makeLine(label, textColor);
        line.Size = new(MathF.Min(price.Size.X, price.Size.Y * 0.5f * price.Words.Length), StrikeHeight);
        line.Place = Vector2.Zero;
    }

    private static Image makeLine(SceneObject label, Color color)
    {
        Image line = new SceneObject(Strike, label).Add<Image>();
        (line.Picture, line.Color) = (Picture.White, color);
        return line;
    }
}
