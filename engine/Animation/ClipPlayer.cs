using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>Plays clips by name on an object and everything below it, for example on panels, gates or shards.</summary>
public sealed class ClipPlayer : Component, IAnimated
{
    private readonly Dictionary<ClipMethodCall, Action?> calls = [];
    private Rig? rig;
    private AnimationClip? clip;
    private double time;

    /// <summary>The path of the file that contains the clips: a model or a `.clips` text.</summary>
    public string Clips { get; set; } = "";

    /// <summary>The clip that <see cref="Play()"/> starts. If it is empty, this is the first one of the file.</summary>
    public string DefaultClip { get; set; } = "";

    /// <summary>The clip that starts each time the object is shown. Empty for none.</summary>
    public string AutoPlayClip { get; set; } = "";

    /// <summary>Whether the clip plays in real time, even if game time is slower.</summary>
    public bool UsesRealTime { get; set; }

    /// <summary>Whether a clip is playing. Always false while the object is hidden.</summary>
    public bool Playing { get; private set; }

    /// <summary>Whether a clip is playing that ends by itself.</summary>
    internal bool IsPlayingOnce => Playing && !clip!.Loops;

    /// <summary>The seconds until the current clip ends. 0 if none is playing or if it repeats.</summary>
    public float SecondsLeft => IsPlayingOnce ? (float)(clip!.Length - time) : 0;

    public bool IsPlaying(string name) => Playing && clip!.Name == name;

    /// <summary>Starts a clip, or starts it again if it is already playing. Its last pose remains when it has ended.</summary>
    public void Play(string name)
    {
        if (!IsLive || File() is not { } file) return;
        if (file[name] is { } known) Start(file, known);
        else Log.Warning($"{this}: {Clips} has no clip '{name}'");
    }

    /// <summary>Plays the <see cref="DefaultClip"/>.</summary>
    public void Play()
    {
        if (DefaultClip.Length > 0) Play(DefaultClip);
        else if (IsLive && File() is { Clips: [var first, ..] } file) Start(file, first);
    }

    /// <summary>Stops the clip. The current pose remains.</summary>
    public void Stop()
    {
        if (Playing) AnimationSystem.Remove(this);
        Playing = false;
    }

    public override void OnShown()
    {
        if (AutoPlayClip.Length > 0) Play(AutoPlayClip);
    }

    /// <summary>Restores the rest pose, so that the object looks as at first when it is shown again.</summary>
    public override void OnHidden()
    {
        Stop();
        if (clip is not null) rig!.ResetPose(clip);
        clip = null;
    }

    /// <summary>Skips to the end of the clip, unless it repeats. Needed if game time is about to stop.</summary>
    public void SkipToEnd()
    {
        if (IsPlayingOnce) GoTo(clip!.Length);
    }

    /// <summary>Restores the rest pose until <see cref="Resume"/> is called, so that other code can change the layout.</summary>
    internal void Suspend()
    {
        if (clip is not null) rig!.ResetPose(clip);
    }

    /// <summary>Continues the clip from the new layout.</summary>
    internal void Resume()
    {
        if (clip is null) return;
        rig!.UpdateRestPose();
        Pose();
    }

    void IAnimated.Advance(float seconds) => GoTo(time + (UsesRealTime ? Clock.RealDelta : seconds));

    private void GoTo(double moment)
    {
        double from = time;
        time = moment;
        Pose();
        AnimationClip now = clip!;
        if (!now.Loops && time >= now.Length) Stop();
        now.RaiseEvents(now.Calls, from, time, now.Loops, (Player: this, now), static (context, call) =>
        {
            context.Player.Call(call);
            return context.Player.clip == context.now;
        });
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var from = (ClipPlayer)original;
        (Clips, DefaultClip, AutoPlayClip, UsesRealTime) = (from.Clips, from.DefaultClip, from.AutoPlayClip, from.UsesRealTime);
        if (from.rig is not null) rig = new(from.rig, copies);
    }

    private ClipFile? File() => rig?.Clips.Path == Clips ? rig.Clips : Clips.Length == 0 ? null : ClipFile.Load(Clips);

    private void Start(ClipFile file, AnimationClip next)
    {
        if (rig?.Clips != file) rig = new(Object, file);
        // Resets what the last clip has moved and the next one doesn't.
        if (clip is not null && clip != next) rig.ResetPose(clip);
        rig.UpdateRestPose();
        (clip, time) = (next, 0);
        Pose();
        if (!Playing) AnimationSystem.Add(this);
        Playing = true;
    }

    private void Pose()
    {
        float part = clip!.GetProgress(time, clip.Loops);
        for (int i = 0; i < clip.Tracks.Length; i++)
        {
            if (clip.Tracks[i] is not { } track) continue;
            track.Sample(part, out JointPose posture);
            rig!.SetPose(i, track.Changes, posture);
        }
    }

    // ---- Method calls

    private void Call(ClipMethodCall call)
    {
        try
        {
            if (!calls.TryGetValue(call, out Action? method)) calls[call] = method = Bind(call);
            method?.Invoke();
        }
        catch (Exception exception) { Log.Error(ToString(), exception); }
    }

    private Action? Bind(ClipMethodCall call)
    {
        for (SceneObject? current = Object; current is not null; current = current.Parent)
        {
            foreach (Component component in current.Components)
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
