using System.Numerics;

namespace Engine;

/// <summary>Plays one animation layer on a figure, with crossfades between its states.</summary>
internal sealed class AnimationLayerPlayer
{
    // The duration in which the pose is blended after a call of Animator.Play. The new state itself begins at once.
    private const float BlendSecondsAfterPlay = 0.08f;

    // The duration in which an additional animation layer fades in or out.
    private const float LayerFadeSeconds = 0.12f;

    private readonly Animator animator;
    private readonly bool[]? animatedObjectMask;
    private readonly int[] mirroredObjectIndices;
    private readonly JointPose[] poses, blendStartPoses;

    private AnimationState? activeState;
    private AnimationClip? currentClip;
    private double stateTime, gaitTime;
    private int stateChangeCount;

    private AnimationState? previousState;
    private double previousStateTime;
    private float previousClipDuration, previousPlaybackSpeed, stateFadeSecondsLeft;

    private float poseBlendProgress = 1, poseBlendSeconds;
    private bool hasAdvanced;
    private float layerWeight;

    internal AnimationLayerPlayer(Animator animator, AnimationLayer layer, Rig rig)
    {
        this.animator = animator;
        Layer = layer;
        mirroredObjectIndices = rig.ClipFile.MirroredObjectIndices;
        animatedObjectMask = layer.RootBoneName is null ? null : rig.GetAnimatedObjectMask(layer.RootBoneName);
        poses = new JointPose[mirroredObjectIndices.Length];
        blendStartPoses = new JointPose[mirroredObjectIndices.Length];
    }

    internal AnimationLayer Layer { get; }

    internal AnimationState? CurrentState => previousState ?? activeState;

    internal bool IsChangingState => previousState is not null;

    internal float StateProgress => (float)(previousState is null ? stateTime / ClipDuration : previousStateTime / previousClipDuration);

    private float ClipDuration => currentClip?.DurationSeconds ?? 1;

    internal void EnterInitialState()
    {
        previousState = null;
        activeState = null;
        currentClip = null;
        layerWeight = 0;
        Array.Fill(poses, JointPose.RestPose);
        if (animatedObjectMask is null && Layer.States.Length > 0) EnterState(Layer.States[0], 0);
        poseBlendProgress = 1;
        hasAdvanced = false;
    }

    internal void Play(AnimationState nextState, float startProgress)
    {
        previousState = null;
        if (hasAdvanced) BeginBlendFromCurrentPose(BlendSecondsAfterPlay); // otherwise the initial pose has never been visible
        EnterState(nextState, startProgress);
    }

    internal void EndState()
    {
        stateChangeCount++;
        previousState = null;
        activeState = null;
        currentClip = null;
    }

    internal void RestartIfPlayingSlot(string slotName)
    {
        if (activeState?.SlotOrClipName != slotName) return;
        BeginBlendFromCurrentPose(BlendSecondsAfterPlay);
        EnterState(activeState, 0);
    }

    internal void Advance(float seconds)
    {
        hasAdvanced = true;
        if (previousState is not null)
        {
            previousStateTime += seconds * previousPlaybackSpeed;
            stateFadeSecondsLeft -= seconds;
            if (stateFadeSecondsLeft <= 0) previousState = null;
        }
        if (poseBlendProgress < 1) poseBlendProgress = Math.Min(1, poseBlendProgress + seconds / poseBlendSeconds);
        if (animatedObjectMask is not null) layerWeight = Math.Clamp(layerWeight + (activeState is null ? -seconds : seconds) / LayerFadeSeconds, 0, 1);
        if (activeState is null || currentClip is null) return;

        double timeBefore = stateTime;
        stateTime += seconds * activeState.GetPlaybackSpeed(animator.ParameterValues);
        gaitTime += stateTime - timeBefore;
        if (animatedObjectMask is null && animator.HasRootMotion && currentClip.RootMotion is { } rootMotion) ApplyRootMotion(rootMotion, timeBefore);

        // Skips the remaining events of the old state after an event has changed the state or hidden the figure.
        int changesBefore = stateChangeCount;
        var eventContext = (Layer: this, ChangesBefore: changesBefore);
        currentClip.RaiseEvents(activeState.Events, timeBefore, stateTime, activeState.Loops, eventContext, static (context, stateEvent) =>
        {
            context.Layer.animator.RaiseEvent(stateEvent.Value);
            return context.Layer.stateChangeCount == context.ChangesBefore && context.Layer.animator.IsLive;
        });
        if (stateChangeCount == changesBefore && animator.IsLive) UpdateState(seconds);
    }

    /// <summary>Calculates the current pose of each animated object.</summary>
    internal Span<JointPose> CalculatePoses()
    {
        if (activeState is null || currentClip is null) return poses;
        bool isMirrored = activeState.IsMirrored(animator.ParameterValues);
        float progress = currentClip.GetProgress(stateTime, activeState.Loops);
        for (int i = 0; i < poses.Length; i++)
        {
            JointPose pose = JointPose.RestPose;
            currentClip.Tracks[isMirrored ? mirroredObjectIndices[i] : i]?.SamplePose(progress, out pose);
            if (isMirrored) pose = pose.Mirrored;
            if (activeState.BaseClip is { } baseClip && baseClip.Tracks[i] is { } baseTrack)
            {
                baseTrack.SamplePose(baseClip.GetProgress(gaitTime, true), out JointPose basePose);
                pose = pose.AddTo(basePose);
            }
            poses[i] = poseBlendProgress < 1 ? JointPose.Lerp(blendStartPoses[i], pose, poseBlendProgress) : pose;
        }
        return poses;
    }

    /// <summary>Blends the poses of this animation layer over the poses of the lower layers.</summary>
    internal void BlendOverLowerLayers(Span<JointPose> lowerLayerPoses)
    {
        if (layerWeight <= 0) return;
        CalculatePoses();
        for (int i = 0; i < lowerLayerPoses.Length; i++)
            if (animatedObjectMask![i]) lowerLayerPoses[i] = JointPose.Lerp(lowerLayerPoses[i], poses[i], layerWeight);
    }

    private void UpdateState(float frameSeconds)
    {
        if (activeState!.HasEnded(stateTime, ClipDuration))
        {
            if (activeState.NextState is { } nextState) ChangeState(nextState, frameSeconds);
            else EndState();
            return;
        }
        foreach (AnimationState candidate in Layer.States)
        {
            if (!candidate.IsRequested(animator.ParameterValues, activeState)) continue;
            if (candidate != activeState && activeState.CanChangeTo(candidate, stateTime, ClipDuration)) ChangeState(candidate, frameSeconds);
            return;
        }
    }

    private void ChangeState(AnimationState nextState, float frameSeconds)
    {
        if (nextState.FadeInSeconds > 0)
        {
            previousState = activeState;
            previousStateTime = stateTime;
            previousClipDuration = ClipDuration;
            previousPlaybackSpeed = activeState!.GetPlaybackSpeed(animator.ParameterValues);
            stateFadeSecondsLeft = nextState.FadeInSeconds;
            BeginBlendFromCurrentPose(nextState.FadeInSeconds);
            poseBlendProgress = Math.Min(1, frameSeconds / poseBlendSeconds); // otherwise the figure would stand still for a frame
        }
        else previousState = null;

        double gaitTimeBefore = gaitTime;
        bool keepsGait = nextState.GaitClip is not null && nextState.GaitClip == activeState!.GaitClip;
        EnterState(nextState, nextState.StartProgress);
        if (!keepsGait) return;
        gaitTime = gaitTimeBefore;
        if (nextState.BaseClip is null) stateTime = gaitTimeBefore % ClipDuration;
    }

    private void EnterState(AnimationState nextState, float startProgress)
    {
        stateChangeCount++;
        activeState = nextState;
        currentClip = animator.GetStateClip(nextState);
        stateTime = gaitTime = startProgress * ClipDuration;
    }

    private void BeginBlendFromCurrentPose(float seconds)
    {
        poses.CopyTo(blendStartPoses, 0);
        poseBlendProgress = 0;
        poseBlendSeconds = seconds;
    }

    private void ApplyRootMotion(AnimationTrack rootMotion, double timeBefore)
    {
        rootMotion.SamplePose(currentClip!.GetProgress(timeBefore, activeState!.Loops), out JointPose poseBefore);
        rootMotion.SamplePose(currentClip.GetProgress(stateTime, activeState.Loops), out JointPose pose);
        SceneObject figure = animator.Object;
        Quaternion startRotation = figure.LocalRotation * Quaternion.Conjugate(poseBefore.Rotation);
        figure.LocalPosition += Vector3.Transform((pose.Position - poseBefore.Position) * figure.LocalScale, startRotation);
        figure.LocalRotation = Quaternion.Normalize(startRotation * pose.Rotation);
    }
}
