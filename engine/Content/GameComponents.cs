using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Creates the components of the game that content files name by their classes, and sets their public fields.</summary>
public static class GameComponents
{
    /// <summary>The assemblies that contain the classes. Set at start-up.</summary>
    public static List<Assembly> Assemblies { get; set; } = [];

    internal static Type FindComponentType(string typeName, TextNode line) =>
        Assemblies.SelectMany(static assembly => assembly.GetTypes()).FirstOrDefault(t => t.Name == typeName && t.IsSubclassOf(typeof(Component)))
        ?? throw line.CreateError($"the game has no component '{typeName}'");

    internal static Component Create(Type type) => (Component)Activator.CreateInstance(type)!;

    internal static Component Create(string typeName, TextNode line) => Create(FindComponentType(typeName, line));

    /// <summary>Sets public fields of the components. The settings of a line contain the names and the values of these fields.</summary>
    internal static void SetPublicFields(Component[] components, TextNode line)
    {
        foreach ((string name, string value) in line.Settings)
        {
            (Component component, FieldInfo field) = FindPublicField(components, name, line);
            field.SetValue(component, ParseFieldValue(line, field.FieldType, value));
        }
    }

    // Finds the first component with a public field of this name.
    private static (Component Component, FieldInfo Field) FindPublicField(Component[] components, string fieldName, TextNode line)
    {
        foreach (Component component in components)
            if (component.GetType().GetField(fieldName) is { } field) return (component, field);
        string classNames = components.Length == 0 ? "any class" : string.Join(" or ", components.Select(static c => c.GetType().Name));
        throw line.CreateError($"'{fieldName}' is no public field of {classNames}");
    }

    private static object? ParseFieldValue(TextNode line, Type fieldType, string text) => fieldType switch
    {
        _ when fieldType == typeof(string) => text,
        _ when fieldType == typeof(float) => line.ParseNumber(text),
        _ when fieldType == typeof(int) => (int)line.ParseNumber(text),
        _ when fieldType == typeof(bool) => bool.TryParse(text, out bool isTrue) ? isTrue : throw line.CreateError($"'{text}' is neither true nor false"),
        _ when fieldType == typeof(Vector3) => line.ParseVector(text),
        _ when fieldType == typeof(Picture) => Content.LoadPicture(text),
        _ when fieldType == typeof(Picture[]) => Array.ConvertAll(text.Split(','), static path => Content.LoadPicture(path)),
        _ when fieldType == typeof(Font) => Content.LoadFont(text),
        _ when fieldType == typeof(Color) => line.ParseColor(text),
        _ => throw line.CreateError($"a field of type {fieldType.Name} cannot be written in a file"),
    };
}
