/*
 * Translates between the display's single message kind and three separate switches. Because there
 * is one kind, at most one message is set at a time, and switching on speech or the map
 * explanation replaces the other. The message's start time is left as it was.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenBringBackDisplay
{
    extension(BringBackDisplay display)
    {
        internal static float SpeechLength => BringBackDisplay.SpeechSeconds;

        internal bool IsHeroineSpeaking
        {
            // Speech that is fading still counts as speaking.
            get => Private.message(display).Kind is BringBackDisplay.Message.Speech or BringBackDisplay.Message.FadingSpeech;
            set
            {
                // Acts on a change only: true during FadingSpeech keeps the fading, and false
                // during MapExplanation doesn't remove the explanation.
                if (value != display.IsHeroineSpeaking) Private.message(display).Kind = value ? BringBackDisplay.Message.Speech : BringBackDisplay.Message.None;
            }
        }

        internal bool IsSpeechFading
        {
            get => Private.message(display).Kind == BringBackDisplay.Message.FadingSpeech;
            set
            {
                // Fading is a stage of speech, so without speech the assignment is ignored. Set
                // IsHeroineSpeaking first.
                if (display.IsHeroineSpeaking) Private.message(display).Kind = value ? BringBackDisplay.Message.FadingSpeech : BringBackDisplay.Message.Speech;
            }
        }

        internal bool IsExplainingMap
        {
            get => Private.message(display).Kind == BringBackDisplay.Message.MapExplanation;
            set
            {
                if (value != display.IsExplainingMap) Private.message(display).Kind = value ? BringBackDisplay.Message.MapExplanation : BringBackDisplay.Message.None;
            }
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref (BringBackDisplay.Message Kind, float StartTime) message(BringBackDisplay owner);
    }
}
