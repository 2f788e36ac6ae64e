namespace Engine;

/// <summary>An event in a clip that calls a method by its name, with an optional argument.</summary>
internal sealed record ClipMethodCall(string MethodName, string? Argument, float SecondsIntoClip) : ITimedEvent;

/// <summary>An event at a certain time of a clip, in seconds.</summary>
internal interface ITimedEvent
{
    float SecondsIntoClip { get; }
}

/// <summary>An animation clip, shared by all objects that play it.</summary>
internal sealed class AnimationClip
{
    internal required string Name { get; init; }

    /// <summary>The duration at normal playback speed.</summary>
    internal required float DurationSeconds { get; init; }

    internal bool Loops { get; init; }

    /// <summary>One track for each name in <see cref="ClipFile.AnimatedObjectNames"/>. Null for an object that the clip doesn't animate.</summary>
    internal required AnimationTrack?[] TracksByObjectIndex { get; init; }

    /// <summary>The movement of the whole figure (root motion). Null if the clip contains none.</summary>
    internal AnimationTrack? RootMotionTrack { get; init; }

    /// <summary>The method calls, sorted by time.</summary>
    internal ClipMethodCall[] MethodCalls { get; init; } = [];

    /// <summary>Converts a playing time to the progress of the clip: 0 at its start, 1 at its end.</summary>
    internal float GetProgress(double playedSeconds, bool loops) =>
        (float)(loops ? playedSeconds / DurationSeconds % 1 : Math.Clamp(playedSeconds / DurationSeconds, 0, 1));

    /// <summary>
    /// Raises the events after `fromTime`, up to and including `toTime`, in order. A looping clip raises them again in each repetition. Stops when
    /// the callback returns false, because the event has then ended the clip.
    /// </summary>
    internal void RaiseEvents<TEvent, TContext>(
        TEvent[] events, double fromTime, double toTime, bool loops, TContext context, Func<TContext, TEvent, bool> raiseEvent) where TEvent : ITimedEvent
    {
        if (events.Length == 0 || toTime <= fromTime) return;
        double firstRepetition = loops ? Math.Floor(fromTime / DurationSeconds) : 0;
        double lastRepetition = loops ? Math.Floor(toTime / DurationSeconds) : 0;
        for (double repetition = firstRepetition; repetition <= lastRepetition; repetition++)
        {
            double startTime = repetition * DurationSeconds;
            // Playing from the start also raises the events at time 0.
            double after = repetition == firstRepetition && fromTime > 0 ? fromTime - startTime : -1;
            double until = toTime - startTime;
            foreach (TEvent timedEvent in events)
                if (after < timedEvent.SecondsIntoClip && timedEvent.SecondsIntoClip <= until && !raiseEvent(context, timedEvent)) return;
        }
    }
}
