using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>
/// A method that is called by a tap or the back key. The panel's file contains its name, which is resolved when the panel is loaded, so that a wrong
/// name is reported at once.
/// </summary>
internal sealed class ClickHandler
{
    private readonly MethodInfo method;
    private readonly object?[] arguments;
    private Component? cachedTargetComponent;

    private ClickHandler(MethodInfo method, object?[] arguments) => (this.method, this.arguments) = (method, arguments);

    internal void Invoke(Widget widget)
    {
        object? target = method.IsStatic ? null : FindTargetComponent(widget)
            ?? throw new InvalidOperationException($"the scene contains no {method.DeclaringType!.Name}, so its method '{method.Name}' can't be called");
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    /// <summary>
    /// Finds a method by a text such as "Method", "Method(argument)" or "Class::Method(argument)". Without a class, it searches the given classes.
    /// </summary>
    internal static ClickHandler Find(string handlerText, string widgetName, IReadOnlyList<Type> classes, ContentFileLine line)
    {
        string name = handlerText;
        string? argument = null;
        if (handlerText.IndexOf('(', StringComparison.Ordinal) is > 0 and int parenthesis && handlerText[^1] == ')')
        {
            name = handlerText[..parenthesis];
            argument = handlerText[(parenthesis + 1)..^1];
        }
        if (name.IndexOf("::", StringComparison.Ordinal) is > 0 and int separator)
        {
            classes = [GameComponentFactory.FindComponentType(name[..separator], line)];
            name = name[(separator + 2)..];
        }

        int parameterCount = argument is null ? 0 : 1;
        foreach (Type type in classes)
            foreach (MethodInfo method in type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy))
                if (method.Name == name && method.GetParameters() is var parameters && parameters.Length == parameterCount)
                    return new(method, parameterCount == 0 ? [] : [ParseArgument(argument!, parameters[0].ParameterType, line)]);

        string classNames = classes.Count == 0 ? "any class" : string.Join(" or ", classes.Select(static c => c.Name));
        throw line.CreateError($"'{widgetName}' calls '{handlerText}', which is no public method of {classNames}");
    }

    private static object ParseArgument(string argument, Type type, ContentFileLine line) => type switch
    {
        _ when type == typeof(bool) && bool.TryParse(argument, out bool flag) => flag,
        _ when type == typeof(int) && int.TryParse(argument, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) => number,
        _ when type == typeof(float) => line.ParseNumber(argument),
        _ when type == typeof(string) => argument,
        _ when type.IsEnum && Enum.TryParse(type, argument, out object? value) => value,
        _ => throw line.CreateError($"'{argument}' is no {type.Name}"),
    };

    // Finds the component whose method is called. Searches the widget's parents first, so that a tap in a list reaches the panel that contains this
    // list.
    private Component? FindTargetComponent(Widget widget)
    {
        for (SceneObject? sceneObject = widget.Object; sceneObject is not null; sceneObject = sceneObject.Parent)
            if (FindTargetComponentOn(sceneObject) is { } target) return target;
        if (cachedTargetComponent is { IsRemoved: false }) return cachedTargetComponent;
        return cachedTargetComponent = Scene.RootObjects
            .SelectMany(static rootObject => rootObject.FindAllInChildren<Component>(includeHidden: true)).FirstOrDefault(HasHandlerMethod);
    }

    private Component? FindTargetComponentOn(SceneObject sceneObject)
    {
        foreach (Component component in sceneObject.Components)
            if (HasHandlerMethod(component)) return component;
        return null;
    }

    private bool HasHandlerMethod(Component component) => method.DeclaringType!.IsInstanceOfType(component);
}
