namespace Engine;

/// <summary>Behaviour of a scene object. The engine calls its steps in the order that docs/design.md tells.</summary>
public abstract class Component
{
    private bool on = true;
    private bool created;
    private bool started;

    public SceneObject Object { get; private set; } = null!;

    /// <summary>Removed, or its object destroyed.</summary>
    public bool Gone { get; private set; }

    /// <summary>The component's own switch. One that is off takes no steps and draws nothing.</summary>
    public bool On
    {
        get => on;
        set { on = value; FollowObject(); }
    }

    /// <summary>On, and its object shown.</summary>
    public bool Live { get; private set; }

    /// <summary>The phase in which the component went live: it takes part from the next one on.</summary>
    internal long LiveSince { get; private set; }

    // ---- What a component may answer to

    public virtual void Created() { }
    public virtual void Shown() { }
    public virtual void Started() { }
    public virtual void FixedStep() { }
    public virtual void FrameStep() { }
    public virtual void AfterStep() { }
    public virtual void Overlay() { }
    public virtual void Hidden() { }
    public virtual void Removed() { }

    /// <summary>Two colliders, one of them a trigger, begin or end to overlap.</summary>
    public virtual void TouchBegan(Collider other) { }
    public virtual void TouchEnded(Collider other) { }

    /// <summary>Two solid colliders meet.</summary>
    public virtual void Struck(Collider other) { }

    /// <summary>The app goes to the background or comes back.</summary>
    public virtual void AppLeft() { }
    public virtual void AppReturned() { }
    public virtual void AppQuits() { }

    /// <summary>Takes over what a copy needs beyond the public fields.</summary>
    protected internal virtual void CopyFrom(Component original, Twins twins) { }

    // ---- Timed calls and routines

    /// <summary>Calls a method once, after so many seconds of game time.</summary>
    public void After(float seconds, Action method) => Calls.Add(this, method, seconds, 0);

    /// <summary>Calls a method again and again: first after, then every so many seconds.</summary>
    public void Every(float first, float seconds, Action method) => Calls.Add(this, method, first, seconds);

    public bool Waiting(string method) => Calls.Waiting(this, method);

    /// <summary>Ends all timed calls of that method.</summary>
    public void Cancel(string method) => Calls.Cancel(this, method);

    public void CancelAll() => Calls.Cancel(this, null);

    /// <summary>Starts something that unfolds over time. It runs up to its first wait at once.</summary>
    public Routine Run(IEnumerator<Wait> steps) => Routine.Start(this, steps);

    public void Remove()
    {
        if (Gone) return;
        on = false;
        FollowObject();
        if (Gone) return; // its own Hidden step may have removed it
        Gone = true;
        CancelAll();
        Routine.EndAll(this);
        Object.Drop(this);
        if (created) Guard(static c => c.Removed());
    }

    // ---- The engine's side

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
        // Created may have hidden the object or removed the component.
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

    /// <summary>Runs the creation step if it hasn't run. A panel may ask for it while it is still hidden.</summary>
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

    /// <summary>A slip in one component reaches the log with its name; the frame goes on.</summary>
    internal void Guard(Action<Component> step)
    {
        try { step(this); }
        catch (Exception slip) { Log.Error(ToString(), slip); }
    }

    public override string ToString() => Object is null ? GetType().Name : $"{GetType().Name} on {Object.Path}";
}
