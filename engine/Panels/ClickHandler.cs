using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>
/// A method of the game that is called by a tap or by the back key. The panel's file contains its name. The method is searched when the panel is
/// loaded, so that a wrong name is reported at once.
/// </summary>
internal sealed class ClickHandler
{
    private readonly MethodInfo method;
    private readonly object?[] arguments;
    private Component? cachedHost;

    private ClickHandler(MethodInfo method, object?[] arguments) => (this.method, this.arguments) = (method, arguments);

    internal void Invoke(Widget from)
    {
        object? target = method.IsStatic ? null : FindHost(from)
            ?? throw new InvalidOperationException($"the scene contains no {method.DeclaringType!.Name}, so its method '{method.Name}' can't be called");
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    /// <summary>
    /// Finds the method that a panel's file names as "Method", "Method(argument)" or "Class::Method(argument)". Without a class, it is searched in
    /// the given classes and then in <see cref="Panel.ControllerType"/>.
    /// </summary>
    internal static ClickHandler Find(string click, string widget, IReadOnlyList<Type> classes, TextNode line)
    {
        string name = click;
        string? argument = null;
        if (click.IndexOf('(', StringComparison.Ordinal) is > 0 and int open && click[^1] == ')')
        {
            name = click[..open];
            argument = click[(open + 1)..^1];
        }
        if (name.IndexOf("::", StringComparison.Ordinal) is > 0 and int colons)
        {
            classes = [Prefab.FindComponentType(name[..colons], line)];
            name = name[(colons + 2)..];
        }
        else if (Panel.ControllerType is { } controller) classes = [.. classes, controller];

        int wanted = argument is null ? 0 : 1;
        foreach (Type type in classes)
            foreach (MethodInfo method in type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy))
                if (method.Name == name && method.GetParameters() is var parameters && parameters.Length == wanted)
                    return new(method, wanted == 0 ? [] : [ParseArgument(argument!, parameters[0].ParameterType, line)]);

        string where = classes.Count == 0 ? "any class" : string.Join(" or ", classes.Select(static c => c.Name));
        throw line.CreateError($"'{widget}' calls '{click}', which is no public method of {where}");
    }

    private static object ParseArgument(string argument, Type type, TextNode line) => type switch
    {
        _ when type == typeof(bool) && bool.TryParse(argument, out bool flag) => flag,
        _ when type == typeof(int) && int.TryParse(argument, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) => number,
        _ when type == typeof(float) => line.ParseNumber(argument),
        _ when type == typeof(string) => argument,
        _ => throw line.CreateError($"'{argument}' is no {type.Name}"),
    };

    // Finds the component whose method is called. The parents of the widget are searched first, so that the row of a list calls the panel that
    // contains it.
    private Component? FindHost(Widget from)
    {
        for (SceneObject? current = from.Object; current is not null; current = current.Parent)
            if (FindHostOn(current) is { } above) return above;
        if (cachedHost is not { IsRemoved: false })
            cachedHost = Scene.RootObjects.SelectMany(static top => top.FindAllInChildren<Component>(hidden: true)).FirstOrDefault(IsHost);
        return cachedHost;
    }

    private Component? FindHostOn(SceneObject current)
    {
        foreach (Component component in current.Components)
            if (IsHost(component)) return component;
        return null;
    }

    private bool IsHost(Component component) => method.DeclaringType!.IsInstanceOfType(component);
}
