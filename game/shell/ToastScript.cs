using Engine;

namespace Game;

/// <summary>A toast: a short message at the lower edge, which fades out by itself.</summary>
public sealed partial class ToastScript : Component
{
    private const float FadesAfter = 2, GoneAfter = 3, FirstFaded = 0.75f;

    public Image ToastBg = null!;
    public float StartTime;

    public override void Created() => ToastBg = Object.Widget<Image>("ToastBg");

    public override void Shown() => begin();

    public override void Hidden() => StartTime = 0;

    /// <summary>Starts the three seconds of a toast again, so that one that replaces another is shown just as long.</summary>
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
