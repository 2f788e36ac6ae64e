using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>A program for the graphics card: `Shaders/NAME.vert` and `.frag`, with `air.glsl` before both.</summary>
internal sealed unsafe class Shader
{
    /// <summary>So many things that look alike, or bones of a figure, go in one call: as many as every card takes.</summary>
    internal const int MostPlaces = 72;

    private readonly string vertex, fragment, constants;
    private readonly Dictionary<string, int> places = [];
    private uint id;

    /// <param name="constants">Lines before the fragment's text.</param>
    internal Shader(string vertex, string fragment, string constants = "") => (this.vertex, this.fragment, this.constants) = (vertex, fragment, constants);

    internal int Places { get; private set; }
    internal int Tint { get; private set; }
    internal int Veil { get; private set; }

    /// <summary>Lets the card compile it, which takes a while. It happens at the first use at the latest.</summary>
    internal void Make()
    {
        if (id != 0) return;
        string air = Text("air.glsl");
        nint vertexCode = Marshal.StringToCoTaskMemUTF8(air + Text(vertex + ".vert"));
        nint fragmentCode = Marshal.StringToCoTaskMemUTF8(air + constants + Text(fragment + ".frag"));
        id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        Marshal.FreeCoTaskMem(vertexCode);
        Marshal.FreeCoTaskMem(fragmentCode);
        if (id == Rlgl.GetShaderIdDefault()) throw new InvalidOperationException($"the card refuses the shader {fragment}");
        Places = Where("places");
        Tint = Where("tint");
        Veil = Where("veil");
    }

    internal void Use()
    {
        Make();
        Rlgl.EnableShader(id);
    }

    internal int Where(string name)
    {
        if (places.TryGetValue(name, out int place)) return place;
        nint text = Marshal.StringToCoTaskMemUTF8(name);
        places[name] = place = Rlgl.GetLocationUniform(id, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return place;
    }

    internal void Set(string name, Vector4 value) => Set(Where(name), &value, 1);

    internal static void Set(int place, Vector4 value) => Set(place, &value, 1);

    /// <summary>Rows of four numbers.</summary>
    internal static void Set(int place, Vector4* rows, int count)
    {
        if (place >= 0) Rlgl.SetUniform(place, rows, (int)ShaderUniformDataType.Vec4, count);
    }

    /// <summary>The window library stores matrices the other way round.</summary>
    internal void Set(string name, in Matrix4x4 value)
    {
        if (Where(name) is >= 0 and var place) Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value));
    }

    internal static string Text(string file)
    {
        using Stream stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(file)
            ?? throw new InvalidOperationException($"no shader {file}");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
