using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>Plays clips by name on an object and what hangs below it: panels, gates, shards.</summary>
public sealed class ClipPlayer : Component, IMoves
{
    private readonly Dictionary<ClipCall, Action?> calls = [];
    private Rig? rig;
    private MotionClip? clip;
    private double time;

    /// <summary>Where its clips are: a model, or a `.clips` text.</summary>
    public string Clips { get; set; } = "";

    /// <summary>The clip that <see cref="Play()"/> starts; empty for the first one of the file.</summary>
    public string First { get; set; } = "";

    /// <summary>The clip that starts whenever the object is shown; empty for none.</summary>
    public string PlaysByItself { get; set; } = "";

    /// <summary>It goes on at its pace when game time runs slower.</summary>
    public bool KeepsPace { get; set; }

    /// <summary>Never while hidden.</summary>
    public bool Playing { get; private set; }

    /// <summary>A clip plays that will end by itself.</summary>
    internal bool Passing => Playing && !clip!.Loops;

    /// <summary>Seconds until the clip is over, for what has to wait for it.</summary>
    public float Left => Passing ? (float)(clip!.Length - time) : 0;

    public bool IsPlaying(string name) => Playing && clip!.Name == name;

    /// <summary>Starts a clip, also the one that plays already. Afterwards its last picture stays.</summary>
    public void Play(string name)
    {
        if (!Live || File() is not { } file) return;
        if (file[name] is { } known) Start(file, known);
        else Log.Warning($"{this}: {Clips} has no clip '{name}'");
    }

    /// <summary>Plays the first clip.</summary>
    public void Play()
    {
        if (First.Length > 0) Play(First);
        else if (Live && File() is { Clips: [var first, ..] } file) Start(file, first);
    }

    /// <summary>Ends the clip where it is.</summary>
    public void Stop()
    {
        if (Playing) Motion.Remove(this);
        Playing = false;
    }

    public override void Shown()
    {
        if (PlaysByItself.Length > 0) Play(PlaysByItself);
    }

    /// <summary>What is shown again stands as it was made.</summary>
    public override void Hidden()
    {
        Stop();
        if (clip is not null) rig!.GoToRest(clip);
        clip = null;
    }

    /// <summary>Goes to the last picture of a clip that would end by itself: time may stand still from now on.</summary>
    public void Finish()
    {
        if (Passing) GoTo(clip!.Length);
    }

    /// <summary>Leaves its things at rest until <see cref="TakeUp"/>, so that somebody else can lay them anew.</summary>
    internal void PutDown()
    {
        if (clip is not null) rig!.GoToRest(clip);
    }

    internal void TakeUp()
    {
        if (clip is null) return;
        rig!.Settle();
        Pose();
    }

    void IMoves.Advance(float seconds) => GoTo(time + (KeepsPace ? Clock.RealFrame : seconds));

    private void GoTo(double moment)
    {
        double from = time;
        time = moment;
        Pose();
        MotionClip now = clip!;
        if (!now.Loops && time >= now.Length) Stop();
        now.Pass(now.Calls, from, time, now.Loops, (Player: this, now), static (told, call) =>
        {
            told.Player.Call(call);
            return told.Player.clip == told.now;
        });
    }

    protected internal override void CopyFrom(Component original, Twins twins)
    {
        var from = (ClipPlayer)original;
        (Clips, First, PlaysByItself, KeepsPace) = (from.Clips, from.First, from.PlaysByItself, from.KeepsPace);
        if (from.rig is not null) rig = new(from.rig, twins);
    }

    private ClipFile? File() => rig?.Clips.Path == Clips ? rig.Clips : Clips.Length == 0 ? null : ClipFile.Of(Clips);

    private void Start(ClipFile file, MotionClip next)
    {
        if (rig?.Clips != file) rig = new(Object, file);
        // What the last clip moved and this one does not, goes back to its place.
        if (clip is not null && clip != next) rig.GoToRest(clip);
        rig.Settle();
        (clip, time) = (next, 0);
        Pose();
        if (!Playing) Motion.Add(this);
        Playing = true;
    }

    private void Pose()
    {
        float part = clip!.PartAt(time, clip.Loops);
        for (int i = 0; i < clip.Tracks.Length; i++)
        {
            if (clip.Tracks[i] is not { } track) continue;
            track.Read(part, out Posture posture);
            rig!.Put(i, track.Changes, posture);
        }
    }

    // ---- Calls by name

    private void Call(ClipCall call)
    {
        try
        {
            if (!calls.TryGetValue(call, out Action? method)) calls[call] = method = Bind(call);
            method?.Invoke();
        }
        catch (Exception slip) { Log.Error(ToString(), slip); }
    }

    private Action? Bind(ClipCall call)
    {
        for (SceneObject? at = Object; at is not null; at = at.Parent)
        {
            foreach (Component component in at.Components)
            {
                if (component.GetType().GetMethod(call.Method) is not { } method) continue;
                if (call.Argument is null) return method.CreateDelegate<Action>(method.IsStatic ? null : component);
                Type wanted = method.GetParameters()[0].ParameterType;
                object argument = Convert.ChangeType(call.Argument, wanted, CultureInfo.InvariantCulture);
                return () => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, [argument], CultureInfo.InvariantCulture);
            }
        }
        Log.Warning($"{this}: nobody has the method '{call.Method}' that its clip calls");
        return null;
    }
}
