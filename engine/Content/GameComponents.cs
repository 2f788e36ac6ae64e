using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Creates the components of the game that content files name by their classes, and sets their public fields.</summary>
public static class GameComponents
{
    /// <summary>The assemblies that contain the classes. Set at start-up.</summary>
    public static List<Assembly> Assemblies { get; set; } = [];

    internal static Type FindType(string typeName, TextNode line) =>
        Assemblies.SelectMany(static assembly => assembly.GetTypes()).FirstOrDefault(t => t.Name == typeName && t.IsSubclassOf(typeof(Component)))
        ?? throw line.CreateError($"the game has no component '{typeName}'");

    internal static Component Create(Type type) => (Component)Activator.CreateInstance(type)!;

    internal static Component Create(string typeName, TextNode line) => Create(FindType(typeName, line));

    /// <summary>Sets public fields of the components. The settings of a line contain the names and the values of these fields.</summary>
    internal static void SetFields(Component[] components, TextNode line)
    {
        foreach ((string name, string value) in line.Settings)
        {
            (Component component, FieldInfo field) = FindField(components, name, line);
            field.SetValue(component, ParseValue(line, field.FieldType, value));
        }
    }

    // Finds the first component with a public field of this name.
    private static (Component Component, FieldInfo Field) FindField(Component[] components, string name, TextNode line)
    {
        foreach (Component component in components)
            if (component.GetType().GetField(name) is { } field) return (component, field);
        string classNames = components.Length == 0 ? "any class" : string.Join(" or ", components.Select(static c => c.GetType().Name));
        throw line.CreateError($"'{name}' is no public field of {classNames}");
    }

    private static object? ParseValue(TextNode line, Type type, string text) => type switch
    {
        _ when type == typeof(string) => text,
        _ when type == typeof(float) => line.ParseNumber(text),
        _ when type == typeof(int) => (int)line.ParseNumber(text),
        _ when type == typeof(bool) => bool.TryParse(text, out bool isTrue) ? isTrue : throw line.CreateError($"'{text}' is neither true nor false"),
        _ when type == typeof(Vector3) => line.ParseVector(text),
        _ when type == typeof(Picture) => Content.LoadPicture(text),
        _ when type == typeof(Picture[]) => Array.ConvertAll(text.Split(','), static path => Content.LoadPicture(path)),
        _ when type == typeof(Font) => Content.LoadFont(text),
        _ when type == typeof(Color) => line.ParseColor(text),
        _ => throw line.CreateError($"a field of type {type.Name} cannot be written in a file"),
    };
}
