/*
 * Lets an IconFlight be read and set under a second set of names, nearly all of them refs into the
 * flight itself, so that writes take effect there, while _GObj alone is kept outside it in a State
 * object.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;

namespace Game;

public static class GivenIconFlight
{
    extension(IconFlight flight)
    {
        // Independent of GO, which refers to the flight's own Icon: setting one leaves the other
        // unchanged. It is null until something is assigned.
        public ref SceneObject? _GObj => ref GetState(flight)._GObj;

        // ---- screens/display/IconFlight.cs

        public ref Vector3 StrtPos => ref flight.StartPosition;
        public ref Vector3 IntermediatePos => ref flight.ControlPoint;
        public ref Vector3 TarPos => ref flight.EndPosition;
        public ref float fTime => ref flight.Progress;
        public ref float fAnimSpd => ref flight.Speed;
        public ref Picture? pSprite => ref flight.Picture;
        public ref bool isSameRatio => ref flight.KeepsAspectRatio;
        public ref bool createdComponent => ref flight.HasStarted;
        public ref SceneObject? GO => ref flight.Icon;
        public ref Widget? img_Rect => ref flight.IconWidget;
        public ref float fstrtWidth => ref flight.StartWidth;
        public ref float fstrtHeight => ref flight.StartHeight;
        public ref float fcenterWidth => ref flight.ControlWidth;
        public ref float fcenterHeight => ref flight.ControlHeight;
        public ref float fendWidth => ref flight.EndWidth;
        public ref float fendHeight => ref flight.EndHeight;
        public ref string? textToDisplay => ref flight.Letter;
        public ref Color textColor => ref flight.LetterColor;
        public ref float fFontSize => ref flight.FontSize;
        public ref bool isWordFinding => ref flight.IsLetter;
    }

    private sealed class State
    {
        public SceneObject? _GObj;
    }

    /// <summary>
    /// Entries are found by object identity and don't keep a flight alive. The State is created on
    /// first access, so no flight has to be registered beforehand.
    /// </summary>
    private static readonly ConditionalWeakTable<IconFlight, State> states = [];
    private static State GetState(IconFlight flight) => states.GetOrCreateValue(flight);
}
