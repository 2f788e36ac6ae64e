namespace Engine;

/// <summary>Base class of everything that gives a scene object its behaviour. `docs/engine.md` explains when each method is called.</summary>
public abstract class Component
{
    private bool isEnabled = true;
    private bool wasOnCreatedCalled;
    private bool wasOnStartedCalled;

    public SceneObject Object { get; private set; } = null!;

    /// <summary>Whether the component has been removed or its object destroyed.</summary>
    public bool IsRemoved { get; private set; }

    /// <summary>Whether the component is switched on. Otherwise it gets no steps and draws nothing.</summary>
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            UpdateIsLive();
        }
    }

    /// <summary>Whether the component is enabled and its object is visible.</summary>
    public bool IsLive { get; private set; }

    /// <summary>The <see cref="ComponentSteps.CurrentStepPhaseNumber"/> in which the component became live. It gets steps from the next phase on.</summary>
    internal long LiveSinceStepPhaseNumber { get; private set; }

    // ---- Steps and events, to be overridden

    public virtual void OnCreated() { }
    public virtual void OnShown() { }
    public virtual void OnStarted() { }
    public virtual void FixedStep() { }
    public virtual void FrameStep() { }
    public virtual void LateFrameStep() { }
    public virtual void DrawOverlay() { }
    public virtual void OnHidden() { }
    public virtual void OnRemoved() { }

    /// <summary>Called when a collider of this object or its <see cref="Body"/> begins to overlap another one, if one of them is a trigger.</summary>
    public virtual void OnOverlapBegan(Collider otherCollider) { }
    public virtual void OnOverlapEnded(Collider otherCollider) { }

    /// <summary>Called when a solid collider of this object or its <see cref="Body"/> hits another solid one.</summary>
    public virtual void OnCollision(Collider otherCollider) { }

    /// <summary>Called when the app goes to the background.</summary>
    public virtual void OnAppInBackground() { }
    public virtual void OnAppInForeground() { }
    public virtual void OnAppQuitting() { }

    /// <summary>
    /// Copies what this component needs of the private fields and internal properties of the original. Its public fields, and public properties
    /// without code of their own, have already been copied.
    /// </summary>
    protected internal virtual void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal) { }

    // ---- Scheduled calls and coroutines

    /// <summary>Calls a method once, after a delay in seconds of game time.</summary>
    public ScheduledCall CallAfter(float delaySeconds, Action method) => Scheduler.ScheduleCall(this, method, delaySeconds, 0);

    /// <summary>Calls a method at regular intervals, in seconds of game time. The first call follows in this frame or the next one.</summary>
    public void CallEvery(float intervalSeconds, Action method) => Scheduler.ScheduleCall(this, method, 0, intervalSeconds);

    public bool IsScheduled(string methodName) => Scheduler.IsScheduled(this, methodName);

    /// <summary>Cancels all scheduled calls of the method with this name.</summary>
    public void CancelCalls(string methodName) => Scheduler.CancelCalls(this, methodName);

    public void CancelAllCalls() => Scheduler.CancelCalls(this, null);

    /// <summary>Starts a coroutine. It runs at once until its first wait.</summary>
    public Coroutine StartCoroutine(IEnumerator<Wait> steps) => Coroutine.Start(this, steps);

    public void Remove()
    {
        if (IsRemoved) return;
        isEnabled = false;
        UpdateIsLive();
        if (IsRemoved) return; // OnHidden may have removed it already
        IsRemoved = true;
        CancelAllCalls();
        Coroutine.EndAllOfHost(this);
        Object.RemoveComponent(this);
        if (wasOnCreatedCalled) RunAndLogErrors(static c => c.OnRemoved());
    }

    // ---- Called by the engine

    internal void AttachTo(SceneObject sceneObject)
    {
        if (Object is not null) throw new InvalidOperationException($"{this} belongs to {Object} already");
        Object = sceneObject;
        ComponentSteps.AddComponent(this);
        UpdateIsLive();
    }

    internal void UpdateIsLive()
    {
        if (IsRemoved || Object is null || Scene.ObjectsShownOrHiddenWhileOpening is not null) return;
        if (Object.IsVisible) CallOnCreatedOnce();
        // OnCreated may have hidden the object or removed the component.
        bool isLive = isEnabled && !IsRemoved && Object.IsVisible;
        if (isLive == IsLive) return;
        IsLive = isLive;
        if (isLive)
        {
            LiveSinceStepPhaseNumber = ComponentSteps.CurrentStepPhaseNumber;
            if (!wasOnStartedCalled) ComponentSteps.CallOnStartedLater(this);
            RunAndLogErrors(static c => c.OnShown());
        }
        else
        {
            Coroutine.EndAllOfHost(this);
            RunAndLogErrors(static c => c.OnHidden());
        }
    }

    /// <summary>Calls OnCreated, unless it has been called before.</summary>
    internal void CallOnCreatedOnce()
    {
        if (wasOnCreatedCalled) return;
        wasOnCreatedCalled = true;
        RunAndLogErrors(static c => c.OnCreated());
    }

    internal void CallOnStartedIfLive()
    {
        if (wasOnStartedCalled || !IsLive) return;
        wasOnStartedCalled = true;
        RunAndLogErrors(static c => c.OnStarted());
    }

    /// <summary>Runs a step of this component. Exceptions are logged, and the frame continues.</summary>
    internal void RunAndLogErrors(Action<Component> step)
    {
        try { step(this); }
        catch (Exception exception) { Log.Error(ToString(), exception); }
    }

    public override string ToString() => Object is null ? GetType().Name : $"{GetType().Name} on {Object.Path}";
}
