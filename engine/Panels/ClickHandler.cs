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
    internal static ClickHandler Find(string handlerText, string widgetName, IReadOnlyList<Type> searchedClasses, ContentFileLine lineForError)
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
            searchedClasses = [GameComponentFactory.FindComponentType(name[..separator], lineForError)];
            name = name[(separator + 2)..];
        }

        int parameterCount = argument is null ? 0 : 1;
        foreach (Type type in searchedClasses)
            foreach (MethodInfo method in type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy))
                if (method.Name == name && method.GetParameters() is var parameters && parameters.Length == parameterCount)
                    return new(method, parameterCount == 0 ? [] : [ParseArgument(argument!, parameters[0].ParameterType, lineForError)]);

        string classNames = searchedClasses.Count == 0 ? "any class" : string.Join(" or ", searchedClasses.Select(static c => c.Name));
        throw lineForError.CreateError($"'{widgetName}' calls '{handlerText}', which is no public method of {classNames}");
    }

    private static object ParseArgument(string argument, Type parameterType, ContentFileLine lineForError) => parameterType switch
    {
        _ when parameterType == typeof(bool) && bool.TryParse(argument, out bool flag) => flag,
        _ when parameterType == typeof(int) && int.TryParse(argument, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) => number,
        _ when parameterType == typeof(float) => lineForError.ParseNumber(argument),
        _ when parameterType == typeof(string) => argument,
        _ when parameterType.IsEnum && Enum.TryParse(parameterType, argument, out object? value) => value,
        _ => throw lineForError.CreateError($"'{argument}' is no {parameterType.Name}"),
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
