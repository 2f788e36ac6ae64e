using System.Numerics;

namespace Engine;

/// <summary>Plays one layer of a controller on one figure: keeps the current state and its time, and fades from one state to the next.</summary>
internal sealed class LayerPlayback
{
    // Seconds in which the limbs blend to a state that is played by its name. The state itself begins at once.
    private const float PlayBlendSeconds = 0.08f;

    private readonly Animator animator;
    private readonly bool[]? targetMask;
    private readonly int[] mirroredTargets;
    private readonly JointPose[] poses, previousPoses;

    private AnimationState? state;
    private AnimationClip? currentClip;
    private double time, gaitTime;
    private int stateChanges;

    private AnimationState? previousState;
    private double previousTime;
    private float previousLength, previousSpeed, fadeSecondsLeft;

    private float blendProgress = 1, blendSeconds;
    private float layerWeight;

    internal LayerPlayback(Animator figure, AnimationLayer plan, Rig rig)
    {
        (this.animator, Layer, mirroredTargets) = (figure, plan, rig.ClipFile.MirroredTargetIndices);
        targetMask = plan.RootBoneName is null ? null : rig.AreTargetsBelow(plan.RootBoneName);
        poses = new JointPose[mirroredTargets.Length];
        previousPoses = new JointPose[mirroredTargets.Length];
    }

    internal AnimationLayer Layer { get; }

    internal AnimationState? CurrentState => previousState ?? state;

    internal bool IsChangingState => previousState is not null;

    internal float StateProgress => (float)(previousState is null ? time / ClipDuration : previousTime / previousLength);

    private float ClipDuration => currentClip?.DurationSeconds ?? 1;

    internal void EnterInitialState()
    {
        (previousState, state, currentClip, layerWeight) = (null, null, null, 0);
        Array.Fill(poses, JointPose.Rest);
        if (targetMask is null && Layer.States.Length > 0) EnterState(Layer.States[0], 0);
        blendProgress = 1;
    }

    internal void Play(AnimationState next, float start)
    {
        previousState = null;
        BeginBlend(PlayBlendSeconds);
        EnterState(next, start);
    }

    internal void EndState()
    {
        stateChanges++;
        (previousState, state, currentClip) = (null, null, null);
    }

    internal void RestartIfPlayingSlot(string slot)
    {
        if (state?.SlotOrClipName != slot) return;
        BeginBlend(PlayBlendSeconds);
        EnterState(state, 0);
    }

    internal void Advance(float seconds)
    {
        if (previousState is not null)
        {
            previousTime += seconds * previousSpeed;
            fadeSecondsLeft -= seconds;
            if (fadeSecondsLeft <= 0) previousState = null;
        }
        if (blendProgress < 1) blendProgress = Math.Min(1, blendProgress + seconds / blendSeconds);
        if (targetMask is not null) layerWeight = Math.Clamp(layerWeight + (state is null ? -seconds : seconds) / 0.12f, 0, 1);
        if (state is null || currentClip is null) return;

        double from = time;
        time += seconds * state.GetPlaybackSpeed(animator.ParameterValues);
        gaitTime += time - from;
        if (targetMask is null && animator.HasRootMotion && currentClip.RootMotion is { } root) ApplyRootMotion(root, from);

        int now = stateChanges;
        currentClip.RaiseEvents(state.Events, from, time, state.Loops, (Layer: this, now), static (context, stateEvent) =>
        {
            context.Layer.animator.RaiseEvent(stateEvent.Value);
            return context.Layer.stateChanges == context.now && context.Layer.animator.IsLive;
        });
        if (stateChanges == now && animator.IsLive) UpdateState(seconds);
    }

    /// <summary>Returns the current pose of all targets.</summary>
    internal Span<JointPose> GetPoses()
    {
        if (state is null || currentClip is null) return poses;
        bool mirrored = state.IsMirrored(animator.ParameterValues);
        float part = currentClip.GetProgress(time, state.Loops);
        for (int i = 0; i < poses.Length; i++)
        {
            JointPose next = JointPose.Rest;
            currentClip.Tracks[mirrored ? mirroredTargets[i] : i]?.SamplePose(part, out next);
            if (mirrored) next = next.Mirrored;
            if (state.BaseClip is { } gait && gait.Tracks[i] is { } step)
            {
                step.SamplePose(gait.GetProgress(gaitTime, true), out JointPose under);
                next = next.AddTo(under);
            }
            poses[i] = blendProgress < 1 ? JointPose.Lerp(previousPoses[i], next, blendProgress) : next;
        }
        return poses;
    }

    /// <summary>Blends the pose of this layer over that of the layers below.</summary>
    internal void BlendOver(Span<JointPose> below)
    {
        if (layerWeight <= 0) return;
        GetPoses();
        for (int i = 0; i < below.Length; i++)
            if (targetMask![i]) below[i] = JointPose.Lerp(below[i], poses[i], layerWeight);
    }

    private void UpdateState(float seconds)
    {
        if (state!.HasEnded(time, ClipDuration))
        {
            if (state.NextState is { } next) ChangeState(next, seconds);
            else EndState();
            return;
        }
        foreach (AnimationState wanted in Layer.States)
        {
            if (!wanted.IsRequested(animator.ParameterValues, state)) continue;
            if (wanted != state && state.CanChangeTo(wanted, time, ClipDuration)) ChangeState(wanted, seconds);
            return;
        }
    }

    private void ChangeState(AnimationState next, float seconds)
    {
        if (next.FadeSeconds > 0)
        {
            (previousState, previousTime, previousLength, previousSpeed) = (state, time, ClipDuration, state!.GetPlaybackSpeed(animator.ParameterValues));
            fadeSecondsLeft = next.FadeSeconds;
            BeginBlend(next.FadeSeconds);
            blendProgress = Math.Min(1, seconds / blendSeconds); // otherwise the figure would stand still for a frame
        }
        else previousState = null;

        double kept = gaitTime;
        bool keepsGait = next.GaitClip is not null && next.GaitClip == state!.GaitClip;
        EnterState(next, next.Start);
        if (!keepsGait) return;
        gaitTime = kept;
        if (next.BaseClip is null) time = kept % ClipDuration;
    }

    private void EnterState(AnimationState next, float start)
    {
        stateChanges++;
        state = next;
        currentClip = animator.GetStateClip(next);
        time = gaitTime = start * ClipDuration;
    }

    // Begins a blend from the current pose.
    private void BeginBlend(float seconds)
    {
        poses.CopyTo(previousPoses, 0);
        (blendProgress, blendSeconds) = (0, seconds);
    }

    private void ApplyRootMotion(AnimationTrack root, double from)
    {
        root.SamplePose(currentClip!.GetProgress(from, state!.Loops), out JointPose was);
        root.SamplePose(currentClip.GetProgress(time, state.Loops), out JointPose now);
        SceneObject carried = animator.Object;
        Quaternion start = carried.LocalRotation * Quaternion.Conjugate(was.Rotation);
        carried.LocalPosition += Vector3.Transform((now.Position - was.Position) * carried.LocalScale, start);
        carried.LocalRotation = Quaternion.Normalize(start * now.Rotation);
    }
}
