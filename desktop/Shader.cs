using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>A shader program. It consists of `Shaders/NAME.vert` and `Shaders/NAME.frag`, each with the text of `air.glsl` before it.</summary>
internal sealed unsafe class Shader
{
    /// <summary>The maximum number of instances, or bones of a figure, in one draw call. Every graphics card supports this many.</summary>
    internal const int MaxTransforms = 72;

    private readonly string vertex, fragment, constants;
    private readonly Dictionary<string, int> locations = [];
    private uint id;

    /// <param name="constants">Lines that are inserted before the fragment shader.</param>
    internal Shader(string vertex, string fragment, string constants = "") => (this.vertex, this.fragment, this.constants) = (vertex, fragment, constants);

    internal int TransformsLocation { get; private set; }
    internal int TintLocation { get; private set; }
    internal int OcclusionLocation { get; private set; }

    /// <summary>Compiles the shader, which takes a while. If this isn't called, the first use compiles it.</summary>
    internal void Compile()
    {
        if (id != 0) return;
        string air = LoadSource("air.glsl");
        nint vertexCode = Marshal.StringToCoTaskMemUTF8(air + LoadSource(vertex + ".vert"));
        nint fragmentCode = Marshal.StringToCoTaskMemUTF8(air + constants + LoadSource(fragment + ".frag"));
        id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        Marshal.FreeCoTaskMem(vertexCode);
        Marshal.FreeCoTaskMem(fragmentCode);
        if (id == Rlgl.GetShaderIdDefault()) throw new InvalidOperationException($"The graphics driver can't compile the shader {fragment}");
        TransformsLocation = GetLocation("places");
        TintLocation = GetLocation("tint");
        OcclusionLocation = GetLocation("veil");
    }

    internal void Use()
    {
        Compile();
        Rlgl.EnableShader(id);
    }

    /// <summary>Returns the location of a uniform, or -1 if the shader doesn't have it.</summary>
    internal int GetLocation(string name)
    {
        if (locations.TryGetValue(name, out int place)) return place;
        nint text = Marshal.StringToCoTaskMemUTF8(name);
        locations[name] = place = Rlgl.GetLocationUniform(id, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return place;
    }

    internal void Set(string name, Vector4 value) => Set(GetLocation(name), &value, 1);

    internal static void Set(int place, Vector4 value) => Set(place, &value, 1);

    /// <summary>Sets an array of vectors.</summary>
    internal static void Set(int place, Vector4* rows, int count)
    {
        if (place >= 0) Rlgl.SetUniform(place, rows, (int)ShaderUniformDataType.Vec4, count);
    }

    /// <summary>Sets a matrix. It is transposed, because the window library stores matrices in the other order.</summary>
    internal void Set(string name, in Matrix4x4 value)
    {
        if (GetLocation(name) is >= 0 and var place) Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value));
    }

    internal static string LoadSource(string file)
    {
        using Stream stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(file)
            ?? throw new InvalidOperationException($"The shader {file} doesn't exist");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
