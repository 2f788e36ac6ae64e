namespace Engine;

/// <summary>Base class of everything that gives a scene object its behaviour. `docs/design.md` lists the steps of a frame in their order.</summary>
public abstract class Component
{
    private bool on = true;
    private bool created;
    private bool started;

    public SceneObject Object { get; private set; } = null!;

    /// <summary>Whether the component has been removed or its object destroyed.</summary>
    public bool Gone { get; private set; }

    /// <summary>The component's own switch. While it is off, the component gets no steps and draws nothing.</summary>
    public bool On
    {
        get => on;
        set { on = value; FollowObject(); }
    }

    /// <summary>Whether the component is on and its object is visible.</summary>
    public bool Live { get; private set; }

    /// <summary>The number of the phase in which the component became live. It gets steps from the next phase on.</summary>
    internal long LiveSince { get; private set; }

    // ---- Steps and events, to be overridden

    public virtual void Created() { }
    public virtual void Shown() { }
    public virtual void Started() { }
    public virtual void FixedStep() { }
    public virtual void FrameStep() { }
    public virtual void AfterStep() { }
    public virtual void Overlay() { }
    public virtual void Hidden() { }
    public virtual void Removed() { }

    /// <summary>Called when two colliders begin or end to overlap, if one of them is a trigger.</summary>
    public virtual void TouchBegan(Collider other) { }
    public virtual void TouchEnded(Collider other) { }

    /// <summary>Called when two solid colliders meet.</summary>
    public virtual void Struck(Collider other) { }

    /// <summary>Called when the app goes to the background or returns from it.</summary>
    public virtual void AppLeft() { }
    public virtual void AppReturned() { }
    public virtual void AppQuits() { }

    /// <summary>Copies the state that a copy needs in addition to the public fields.</summary>
    protected internal virtual void CopyFrom(Component original, Twins copies) { }

    // ---- Scheduled calls and coroutines

    /// <summary>Calls a method once, after a delay in seconds of game time.</summary>
    public void After(float seconds, Action method) => Calls.Add(this, method, seconds, 0);

    /// <summary>Calls a method repeatedly: after the first delay, and then each time after the second one. Both are in seconds of game time.</summary>
    public void Every(float first, float seconds, Action method) => Calls.Add(this, method, first, seconds);

    public bool Waiting(string method) => Calls.Waiting(this, method);

    /// <summary>Cancels all scheduled calls of the method with this name.</summary>
    public void Cancel(string method) => Calls.Cancel(this, method);

    public void CancelAll() => Calls.Cancel(this, null);

    /// <summary>Starts a coroutine. It runs at once until its first wait.</summary>
    public Routine Run(IEnumerator<Wait> steps) => Routine.Start(this, steps);

    public void Remove()
    {
        if (Gone) return;
        on = false;
        FollowObject();
        if (Gone) return; // the call of Hidden may have removed it already
        Gone = true;
        CancelAll();
        Routine.EndAll(this);
        Object.Drop(this);
        if (created) Guard(static c => c.Removed());
    }

    // ---- Called by the engine

    internal void Join(SceneObject owner)
    {
        if (Object is not null) throw new InvalidOperationException($"{this} belongs to {Object} already");
        Object = owner;
        Steps.Add(this);
        FollowObject();
    }

    internal void FollowObject()
    {
        if (Gone || Object is null || Scene.Opening is not null) return;
        if (Object.Visible) Create();
        // The call of Created may have hidden the object or removed the component.
        bool now = on && !Gone && Object.Visible;
        if (now == Live) return;
        Live = now;
        if (now)
        {
            LiveSince = Steps.Phase;
            if (!started) Steps.AwaitStart(this);
            Guard(static c => c.Shown());
        }
        else
        {
            Routine.EndAll(this);
            Guard(static c => c.Hidden());
        }
    }

    /// <summary>Calls Created, unless this has been done before. Panels can request it while they are still hidden.</summary>
    internal void Create()
    {
        if (created) return;
        created = true;
        Guard(static c => c.Created());
    }

    internal void StartIfDue()
    {
        if (started || !Live) return;
        started = true;
        Guard(static c => c.Started());
    }

    /// <summary>Runs a step of this component. An exception is logged with the component's name, and the frame continues.</summary>
    internal void Guard(Action<Component> step)
    {
        try { step(this); }
        catch (Exception exception) { Log.Error(ToString(), exception); }
    }

    public override string ToString() => Object is null ? GetType().Name : $"{GetType().Name} on {Object.Path}";
}
