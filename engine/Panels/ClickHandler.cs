using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>A method that a tap or the back key calls. It is found by its name in the classes of the game when the panel is loaded.</summary>
internal sealed class ClickHandler
{
    private readonly MethodInfo method;
    private readonly object?[] arguments;
    private Component? cachedHost;

    private ClickHandler(MethodInfo method, object?[] arguments) => (this.method, this.arguments) = (method, arguments);

    internal void Invoke(Widget from)
    {
        object? target = method.IsStatic ? null : FindHost(from)
            ?? throw new InvalidOperationException($"nothing in the scene is a {method.DeclaringType!.Name}, so '{method.Name}' has nobody to answer");
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    /// <summary>Finds the method for "Method", "Method(argument)" or "Class::Method(argument)".</summary>
    internal static ClickHandler Find(string click, string widget, IReadOnlyList<Type> classes, TextNode line)
    {
        string name = click;
        string? argument = null;
        if (click.IndexOf('(', StringComparison.Ordinal) is > 0 and int open && click[^1] == ')')
            (name, argument) = (click[..open], click[(open + 1)..^1]);
        if (name.IndexOf("::", StringComparison.Ordinal) is > 0 and int colons)
            (classes, name) = ([Prefab.FindComponentType(name[..colons], line)], name[(colons + 2)..]);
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

    // Searches the parents of the widget first, so that a copied row calls the panel to which it has been added.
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
