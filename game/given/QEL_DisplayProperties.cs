/*
 * Describes a power-up on display, and offers its kind as a number and its values under second
 * names.
 */
using Engine;

namespace Game;

public sealed partial class QEL_DisplayProperties
{
    /// <summary>
    /// The cast doesn't check the number, so an unknown id raises no exception.
    /// </summary>
    public QEL_DisplayProperties(int id, Rect area, Picture? picture, float startTime, float durationSeconds)
        : this((PowerUpKind)id, area, picture, startTime, durationSeconds) { }

    public float fAnimStrtTime, fAnimTotTime = 1;

    // ---- shell/QEL_DisplayProperties.cs

    public int ID { get => (int)Kind; set => Kind = (PowerUpKind)value; }
    public ref Rect drawPos => ref Area;
    public ref Picture? pSprite => ref Picture;
    public ref float fStrtTime => ref StartTime;
    public ref float fTotTime => ref DurationSeconds;
}
