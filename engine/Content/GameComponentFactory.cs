/*
 * Uses reflection to turn class names and settings from content files into game components.
 * FindComponentType resolves a name through a lookup that is cached for each assembly,
 * CreateComponent makes the instance, and SetPublicFields then converts setting texts to the types
 * of the fields. The list of assemblies must be filled before the first name is resolved. The line
 * is passed along so that errors can name file and line.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Creates the components of the game that content files name by their classes, and sets their public fields.</summary>
public static class GameComponentFactory
{
    /// <summary>
    /// The key is the assembly, so its types aren't scanned again for each name, and an assembly
    /// that joins the list later is scanned when a search reaches it.
    /// </summary>
    private static readonly ConcurrentDictionary<Assembly, ILookup<string, Type>> componentTypesByName = new();

    /// <summary>The assemblies that contain the classes. Set at start-up.</summary>
    public static List<Assembly> AssembliesWithComponents { get; set; } = [];

    /// <summary>
    /// Names have no namespace and are case-sensitive. If several classes match, the first assembly
    /// in the list wins; the search is lazy and doesn't scan the assemblies after it.
    /// </summary>
    internal static Type FindComponentType(string typeName, ContentFileLine lineForError) =>
        AssembliesWithComponents.SelectMany(assembly => componentTypesByName.GetOrAdd(assembly, GetComponentTypesByName)[typeName]).FirstOrDefault()
        ?? throw lineForError.CreateError($"the game has no component '{typeName}'");

    /// <summary>
    /// A lookup, unlike a dictionary, accepts two classes of the same name in different namespaces
    /// and gives an empty sequence for unknown names.
    /// </summary>
    private static ILookup<string, Type> GetComponentTypesByName(Assembly assembly) =>
        assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(Component))).ToLookup(static type => type.Name);

    /// <summary>
    /// The class must not be abstract and needs a public constructor without parameters, otherwise
    /// CreateInstance throws.
    /// </summary>
    internal static Component CreateComponent(Type componentType) => (Component)Activator.CreateInstance(componentType)!;

    internal static Component CreateComponent(string typeName, ContentFileLine lineForError) =>
        CreateComponent(FindComponentType(typeName, lineForError));

    /// <summary>Sets public fields of the components. The settings of a line contain the names and the values of these fields.</summary>
    internal static void SetPublicFields(Component[] components, ContentFileLine lineWithFieldValues)
    {
        // If a setting fails, the fields set before it keep their new values.
        foreach ((string name, string value) in lineWithFieldValues.Settings)
        {
            (Component component, FieldInfo field) = FindPublicField(components, name, lineWithFieldValues);
            field.SetValue(component, ParseFieldValue(lineWithFieldValues, field.FieldType, value));
        }
    }

    // Finds the first component with a public field of this name.
    private static (Component Component, FieldInfo Field) FindPublicField(Component[] components, string fieldName, ContentFileLine lineForError)
    {
        // The order of the components matters: if two have a field of this name, only the first is
        // set. GetField also finds inherited public fields, but no properties.
        foreach (Component component in components)
            if (component.GetType().GetField(fieldName) is { } field) return (component, field);
        string classNames = components.Length == 0 ? "any class" : string.Join(" or ", components.Select(static c => c.GetType().Name));
        throw lineForError.CreateError($"'{fieldName}' is no public field of {classNames}");
    }

    /// <summary>
    /// Types must match exactly, so an enum or a double ends in the error. Whole numbers are parsed
    /// as float and cut: `2.9` gives 2. A missing picture gives null, and in an array it keeps its
    /// place: `a,b` always gives two elements.
    /// </summary>
    private static object? ParseFieldValue(ContentFileLine lineForError, Type fieldType, string valueText) => fieldType switch
    {
        _ when fieldType == typeof(string) => valueText,
        _ when fieldType == typeof(float) => lineForError.ParseNumber(valueText),
        _ when fieldType == typeof(int) => (int)lineForError.ParseNumber(valueText),
        _ when fieldType == typeof(bool) => bool.TryParse(valueText, out bool isTrue)
            ? isTrue : throw lineForError.CreateError($"'{valueText}' is neither true nor false"),
        _ when fieldType == typeof(Vector3) => lineForError.ParseVector(valueText),
        _ when fieldType == typeof(Picture) => Content.LoadPicture(valueText),
        _ when fieldType == typeof(Picture[]) => Array.ConvertAll(valueText.Split(','), static path => Content.LoadPicture(path)),
        _ when fieldType == typeof(Font) => Content.LoadFont(valueText),
        _ when fieldType == typeof(Color) => lineForError.ParseColor(valueText),
        _ => throw lineForError.CreateError($"a field of type {fieldType.Name} cannot be written in a file"),
    };
}
