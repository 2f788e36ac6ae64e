using System.Reflection;

namespace Engine;

/// <summary>Lists the components that implement each kind of step, in the order in which they were added.</summary>
internal static class StepLists
{
    private static readonly StepList fixedSteps = new(nameof(Component.FixedStep), static c => c.FixedStep());
    private static readonly StepList frameSteps = new(nameof(Component.FrameStep), static c => c.FrameStep());
    private static readonly StepList afterSteps = new(nameof(Component.AfterStep), static c => c.AfterStep());
    private static readonly StepList overlays = new(nameof(Component.DrawOverlay), static c => c.DrawOverlay());
    private static readonly List<Component> awaitingStart = [];

    /// <summary>The number of the current phase. A component that becomes live during a phase gets its first step in the next one.</summary>
    internal static long Phase { get; private set; }

    /// <summary>Adds the component to the list of each step that it overrides.</summary>
    internal static void Add(Component component)
    {
        fixedSteps.AddIfOverridden(component);
        frameSteps.AddIfOverridden(component);
        afterSteps.AddIfOverridden(component);
        overlays.AddIfOverridden(component);
    }

    internal static void AwaitStart(Component component)
    {
        if (Overrides(component.GetType(), nameof(Component.OnStarted))) awaitingStart.Add(component);
    }

    internal static void Fixed() => Take(fixedSteps);
    internal static void Frame() => Take(frameSteps);
    internal static void After() => Take(afterSteps);
    internal static void Overlay() => Take(overlays);

    internal static void Reset()
    {
        fixedSteps.Clear();
        frameSteps.Clear();
        afterSteps.Clear();
        overlays.Clear();
        awaitingStart.Clear();
        Phase = 0;
    }

    /// <summary>Runs the pending start steps, because each component must start before its first step. Components added meanwhile start too.</summary>
    internal static void Start()
    {
        for (int i = 0; i < awaitingStart.Count; i++) awaitingStart[i].StartIfDue();
        awaitingStart.Clear();
    }

    private static void Take(StepList steps)
    {
        Start();
        steps.Run();
    }

    private static readonly Dictionary<(Type, string), bool> overrides = [];

    /// <summary>Whether the type overrides the given step. Cached, because reflection is slow.</summary>
    private static bool Overrides(Type type, string step)
    {
        if (!overrides.TryGetValue((type, step), out bool isOverridden))
        {
            MethodInfo method = type.GetMethod(step, BindingFlags.Instance | BindingFlags.Public, Type.EmptyTypes)!;
            overrides[(type, step)] = isOverridden = method.DeclaringType != typeof(Component);
        }
        return isOverridden;
    }

    /// <summary>The components that implement one kind of step.</summary>
    private sealed class StepList(string step, Action<Component> call)
    {
        private readonly List<Component> members = [];

        internal void AddIfOverridden(Component component)
        {
            if (Overrides(component.GetType(), step)) members.Add(component);
        }

        internal void Run()
        {
            long phase = ++Phase;
            int gone = 0;
            for (int i = 0, count = members.Count; i < count; i++)
            {
                Component member = members[i];
                if (member.IsRemoved) gone++;
                else if (member.IsLive && member.LivePhase < phase) member.RunGuarded(call);
            }
            if (gone > 0) members.RemoveAll(static m => m.IsRemoved);
        }

        internal void Clear() => members.Clear();
    }
}
