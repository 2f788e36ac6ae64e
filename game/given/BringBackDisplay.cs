namespace Game;

// The state to which the given members of GameView forward.
public partial class BringBackDisplay
{
    internal const float SpeechLength = SpeechSeconds;

    internal ref float MessageStartTime => ref message.StartTime;

    internal bool IsHeroineSpeaking
    {
        get => message.Kind is Message.Speech or Message.FadingSpeech;
        set
        {
            if (value != IsHeroineSpeaking) message.Kind = value ? Message.Speech : Message.None;
        }
    }

    internal bool IsSpeechFading
    {
        get => message.Kind == Message.FadingSpeech;
        set
        {
            if (IsHeroineSpeaking) message.Kind = value ? Message.FadingSpeech : Message.Speech;
        }
    }

    internal bool IsExplainingMap
    {
        get => message.Kind == Message.MapExplanation;
        set
        {
            if (value != IsExplainingMap) message.Kind = value ? Message.MapExplanation : Message.None;
        }
    }
}
