using System.Numerics;

namespace Engine;

/// <summary>A switch that each tap turns on or off. It shows its check mark while it is on.</summary>
public sealed class Toggle : Button
{
    private bool isOn;
    private Picture? checkMark;

    public bool IsOn
    {
        get => isOn;
        set => SetField(ref isOn, value);
    }

    public Picture? CheckMark
    {
        get => checkMark;
        set => SetField(ref checkMark, value);
    }

    internal override void Tap()
    {
        IsOn = !IsOn;
        base.Tap();
    }

    internal override void Draw(in QuadWriter writer)
    {
        base.Draw(writer);
        if (!isOn || checkMark is null) return;
        (Vector2 lowerLeft, Vector2 size) = LocalBounds;
        Vector2 upperLeft = lowerLeft + new Vector2(0, size.Y), lowerRight = lowerLeft + new Vector2(size.X, 0);
        writer.DrawRectangle(checkMark, upperLeft, lowerRight, Vector2.Zero, Vector2.One, writer.GetFadedColorBytes(Color));
    }

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal)
    {
        base.CopyPrivateStateFrom(original, copiesByOriginal);
        var source = (Toggle)original;
        isOn = source.isOn;
        checkMark = source.checkMark;
    }
}
