using System.Reflection;

namespace Engine;

/// <summary>Lists the components that implement each kind of step, in the order in which they were added.</summary>
internal static class ComponentSteps
{
    private static readonly StepRunner fixedStepRunner = new(nameof(Component.FixedStep), static c => c.FixedStep());
    private static readonly StepRunner frameStepRunner = new(nameof(Component.FrameStep), static c => c.FrameStep());
    private static readonly StepRunner lateFrameStepRunner = new(nameof(Component.LateFrameStep), static c => c.LateFrameStep());
    private static readonly StepRunner overlayDrawingRunner = new(nameof(Component.DrawOverlay), static c => c.DrawOverlay());
    private static readonly List<Component> componentsAwaitingStart = [];

    /// <summary>The number of the current phase. In each phase, one kind of step runs for all components that were live before it.</summary>
    internal static long CurrentStepPhaseNumber { get; private set; }

    /// <summary>Adds the component to the list of each step that it overrides.</summary>
    internal static void AddComponent(Component component)
    {
        fixedStepRunner.AddIfStepOverridden(component);
        frameStepRunner.AddIfStepOverridden(component);
        lateFrameStepRunner.AddIfStepOverridden(component);
        overlayDrawingRunner.AddIfStepOverridden(component);
    }

    internal static void CallOnStartedLater(Component component)
    {
        if (OverridesStep(component.GetType(), nameof(Component.OnStarted))) componentsAwaitingStart.Add(component);
    }

    internal static void RunFixedSteps() => RunSteps(fixedStepRunner);
    internal static void RunFrameSteps() => RunSteps(frameStepRunner);
    internal static void RunLateFrameSteps() => RunSteps(lateFrameStepRunner);
    internal static void DrawOverlays() => RunSteps(overlayDrawingRunner);

    internal static void RemoveAllComponents()
    {
        fixedStepRunner.Clear();
        frameStepRunner.Clear();
        lateFrameStepRunner.Clear();
        overlayDrawingRunner.Clear();
        componentsAwaitingStart.Clear();
        CurrentStepPhaseNumber = 0;
    }

    /// <summary>Calls <see cref="Component.OnStarted"/> of all new components, including those that are added during these calls.</summary>
    internal static void StartNewComponents()
    {
        for (int i = 0; i < componentsAwaitingStart.Count; i++) componentsAwaitingStart[i].CallOnStartedIfLive();
        componentsAwaitingStart.Clear();
    }

    private static void RunSteps(StepRunner stepRunner)
    {
        StartNewComponents();
        stepRunner.RunStepOnComponents();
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
    private sealed class StepRunner(string methodName, Action<Component> runStep)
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
