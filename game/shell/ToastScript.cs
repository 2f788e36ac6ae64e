using Engine;

namespace Game;

/// <summary>A short notice at the lower edge. It fades by itself.</summary>
public sealed partial class ToastScript : Component
{
    private const float FadesAfter = 2, GoneAfter = 3, FirstFaded = 0.75f;

    public Image ToastBg = null!;
    public float StartTime;

    public override void Created() => ToastBg = Object.Widget<Image>("ToastBg");

    public override void Shown() => begin();

    public override void Hidden() => StartTime = 0;

    /// <summary>Each toast has its own three seconds, also one that takes another's place.</summary>
    internal void begin()
    {
        StartTime = 0;
        if (ToastBg is not null) ToastBg.Alpha = 1;
    }

    public override void FrameStep()
    {
        StartTime += Clock.Frame;
        if (StartTime > GoneAfter) Object.Active = false;
        else if (StartTime > FadesAfter) ToastBg.Alpha = Math.Max(0, FirstFaded - (StartTime - FadesAfter));
    }
}
