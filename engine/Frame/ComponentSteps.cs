using System.Reflection;

namespace Engine;

/// <summary>Lists the components that implement each kind of step, in the order in which they were added.</summary>
internal static class ComponentSteps
{
    private static readonly StepList fixedSteps = new(nameof(Component.FixedStep), static c => c.FixedStep());
    private static readonly StepList frameSteps = new(nameof(Component.FrameStep), static c => c.FrameStep());
    private static readonly StepList afterSteps = new(nameof(Component.AfterStep), static c => c.AfterStep());
    private static readonly StepList overlaySteps = new(nameof(Component.DrawOverlay), static c => c.DrawOverlay());
    private static readonly List<Component> componentsAwaitingStart = [];

    /// <summary>The number of the current phase. In each phase, one kind of step runs for all components that were live before it.</summary>
    internal static long CurrentStepPhaseNumber { get; private set; }

    /// <summary>Adds the component to the list of each step that it overrides.</summary>
    internal static void AddComponent(Component component)
    {
        fixedSteps.AddIfStepOverridden(component);
        frameSteps.AddIfStepOverridden(component);
        afterSteps.AddIfStepOverridden(component);
        overlaySteps.AddIfStepOverridden(component);
    }

    internal static void CallOnStartedLater(Component component)
    {
        if (OverridesStep(component.GetType(), nameof(Component.OnStarted))) componentsAwaitingStart.Add(component);
    }

    internal static void RunFixedSteps() => RunSteps(fixedSteps);
    internal static void RunFrameSteps() => RunSteps(frameSteps);
    internal static void RunAfterSteps() => RunSteps(afterSteps);
    internal static void DrawOverlays() => RunSteps(overlaySteps);

    internal static void RemoveAllComponents()
    {
        fixedSteps.Clear();
        frameSteps.Clear();
        afterSteps.Clear();
        overlaySteps.Clear();
        componentsAwaitingStart.Clear();
        CurrentStepPhaseNumber = 0;
    }

    /// <summary>Calls <see cref="Component.OnStarted"/> of all new components, including those that are added during these calls.</summary>
    internal static void StartNewComponents()
    {
        for (int i = 0; i < componentsAwaitingStart.Count; i++) componentsAwaitingStart[i].CallOnStartedIfLive();
        componentsAwaitingStart.Clear();
    }

    private static void RunSteps(StepList steps)
    {
        StartNewComponents();
        steps.RunStepOnComponents();
    }

    private static readonly Dictionary<(Type Type, string MethodName), bool> overrideCache = [];

    /// <summary>Whether the type overrides the given step. Cached, because reflection is slow.</summary>
    private static bool OverridesStep(Type componentType, string methodName)
    {
        if (!overrideCache.TryGetValue((componentType, methodName), out bool isOverridden))
        {
            MethodInfo method = componentType.GetMethod(methodName, BindingFlags.Instance | BindingFlags.Public, Type.EmptyTypes)!;
            overrideCache[(componentType, methodName)] = isOverridden = method.DeclaringType != typeof(Component);
        }
        return isOverridden;
    }

    /// <summary>The components that implement one kind of step.</summary>
    private sealed class StepList(string methodName, Action<Component> runStep)
    {
        private readonly List<Component> components = [];

        internal void AddIfStepOverridden(Component component)
        {
            if (OverridesStep(component.GetType(), methodName)) components.Add(component);
        }

        internal void RunStepOnComponents()
        {
            long phase = ++CurrentStepPhaseNumber;
            int removedCount = 0;
            for (int i = 0, count = components.Count; i < count; i++)
            {
                Component component = components[i];
                if (component.IsRemoved) removedCount++;
                else if (component.IsLive && component.LiveSinceStepPhaseNumber < phase) component.RunAndLogErrors(runStep);
            }
            if (removedCount > 0) components.RemoveAll(static m => m.IsRemoved);
        }

        internal void Clear() => components.Clear();
    }
}
