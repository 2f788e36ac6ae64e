using System.Numerics;

namespace Engine;

/// <summary>Plays one layer of a controller on one figure: keeps the current state and its time, and fades from one state to the next.</summary>
internal sealed class LayerPlayback
{
    // Seconds in which the limbs blend to a state that is played by its name. The state itself begins at once.
    private const float LimbsFollow = 0.08f;

    private readonly Animator figure;
    private readonly bool[]? mask;
    private readonly int[] partners;
    private readonly JointPose[] pose, before;

    private State? state;
    private AnimationClip? clip;
    private double time, stride;
    private int changes;

    private State? leaving;
    private double leavingTime;
    private float leavingLength, leavingSpeed, fadeLeft;

    private float blend = 1, blendSeconds;
    private float cover;

    internal LayerPlayback(Animator figure, Layer plan, Rig rig)
    {
        (this.figure, Plan, partners) = (figure, plan, rig.Clips.MirroredTargets);
        mask = plan.RootBone is null ? null : rig.FindTargetsBelow(plan.RootBone);
        pose = new JointPose[partners.Length];
        before = new JointPose[partners.Length];
    }

    internal Layer Plan { get; }

    internal State? CurrentState => leaving ?? state;

    internal bool IsFading => leaving is not null;

    internal float Progress => (float)(leaving is null ? time / Length : leavingTime / leavingLength);

    private float Length => clip?.Length ?? 1;

    internal void Begin()
    {
        (leaving, state, clip, cover) = (null, null, null, 0);
        Array.Fill(pose, JointPose.Rest);
        if (mask is null && Plan.States.Length > 0) Enter(Plan.States[0], 0);
        blend = 1;
    }

    internal void Play(State next, float start)
    {
        leaving = null;
        Blend(LimbsFollow);
        Enter(next, start);
    }

    internal void End()
    {
        changes++;
        (leaving, state, clip) = (null, null, null);
    }

    internal void RestartIfReplaced(string slot)
    {
        if (state?.Slot != slot) return;
        Blend(LimbsFollow);
        Enter(state, 0);
    }

    internal void Advance(float seconds)
    {
        if (leaving is not null)
        {
            leavingTime += seconds * leavingSpeed;
            fadeLeft -= seconds;
            if (fadeLeft <= 0) leaving = null;
        }
        if (blend < 1) blend = Math.Min(1, blend + seconds / blendSeconds);
        if (mask is not null) cover = Math.Clamp(cover + (state is null ? -seconds : seconds) / 0.12f, 0, 1);
        if (state is null || clip is null) return;

        double from = time;
        time += seconds * state.GetSpeed(figure.Values);
        stride += time - from;
        if (mask is null && figure.HasRootMotion && clip.Root is { } root) Carry(root, from);

        int now = changes;
        clip.RaiseEvents(state.Events, from, time, state.Loops, (Layer: this, now), static (context, stateEvent) =>
        {
            context.Layer.figure.RaiseEvent(stateEvent.Value);
            return context.Layer.changes == context.now && context.Layer.figure.IsLive;
        });
        if (changes == now && figure.IsLive) Follow(seconds);
    }

    /// <summary>Returns the current pose of all targets.</summary>
    internal Span<JointPose> Pose()
    {
        if (state is null || clip is null) return pose;
        bool mirrored = state.IsMirrored(figure.Values);
        float part = clip.GetProgress(time, state.Loops);
        for (int i = 0; i < pose.Length; i++)
        {
            JointPose next = JointPose.Rest;
            clip.Tracks[mirrored ? partners[i] : i]?.Sample(part, out next);
            if (mirrored) next = next.Mirrored;
            if (state.BaseClip is { } gait && gait.Tracks[i] is { } step)
            {
                step.Sample(gait.GetProgress(stride, true), out JointPose under);
                next = next.AddTo(under);
            }
            pose[i] = blend < 1 ? JointPose.Lerp(before[i], next, blend) : next;
        }
        return pose;
    }

    /// <summary>Blends the pose of this layer over that of the layers below.</summary>
    internal void BlendOver(Span<JointPose> below)
    {
        if (cover <= 0) return;
        Pose();
        for (int i = 0; i < below.Length; i++)
            if (mask![i]) below[i] = JointPose.Lerp(below[i], pose[i], cover);
    }

    private void Follow(float seconds)
    {
        if (state!.HasEnded(time, Length))
        {
            if (state.Next is { } next) Change(next, seconds);
            else End();
            return;
        }
        foreach (State wanted in Plan.States)
        {
            if (!wanted.IsRequested(figure.Values, state)) continue;
            if (wanted != state && state.CanChangeTo(wanted, time, Length)) Change(wanted, seconds);
            return;
        }
    }

    private void Change(State next, float seconds)
    {
        if (next.Fade > 0)
        {
            (leaving, leavingTime, leavingLength, leavingSpeed) = (state, time, Length, state!.GetSpeed(figure.Values));
            fadeLeft = next.Fade;
            Blend(next.Fade);
            blend = Math.Min(1, seconds / blendSeconds); // otherwise the figure would stand still for a frame
        }
        else leaving = null;

        double kept = stride;
        bool keepsGait = next.Gait is not null && next.Gait == state!.Gait;
        Enter(next, next.Start);
        if (!keepsGait) return;
        stride = kept;
        if (next.BaseClip is null) time = kept % Length;
    }

    private void Enter(State next, float start)
    {
        changes++;
        state = next;
        clip = figure.GetClip(next);
        time = stride = start * Length;
    }

    // Begins a blend from the current pose.
    private void Blend(float seconds)
    {
        pose.CopyTo(before, 0);
        (blend, blendSeconds) = (0, seconds);
    }

    private void Carry(Track root, double from)
    {
        root.Sample(clip!.GetProgress(from, state!.Loops), out JointPose was);
        root.Sample(clip.GetProgress(time, state.Loops), out JointPose now);
        SceneObject carried = figure.Object;
        Quaternion start = carried.LocalRotation * Quaternion.Conjugate(was.Rotation);
        carried.LocalPosition += Vector3.Transform((now.Position - was.Position) * carried.LocalScale, start);
        carried.LocalRotation = Quaternion.Normalize(start * now.Rotation);
    }
}
