using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>A shader program, compiled from `Shaders/NAME.vert` and `Shaders/NAME.frag`. The text of `air.glsl` is inserted before both.</summary>
internal sealed unsafe class Shader
{
    /// <summary>
    /// The maximum number of transforms in one draw call: one per object, or one per bone of a figure. Every graphics card supports this number.
    /// </summary>
    internal const int MaxTransformsPerDrawCall = 72;

    private readonly string vertexShaderName, fragmentShaderName, fragmentShaderDefines;
    private readonly Dictionary<string, int> uniformLocationsByName = [];
    private uint programId;

    /// <param name="fragmentShaderDefines">Lines that are inserted before the fragment shader, for example "#define" directives.</param>
    internal Shader(string vertexShaderName, string fragmentShaderName, string fragmentShaderDefines = "")
    {
        this.vertexShaderName = vertexShaderName;
        this.fragmentShaderName = fragmentShaderName;
        this.fragmentShaderDefines = fragmentShaderDefines;
    }

    internal int TransformsUniformLocation { get; private set; }
    internal int TintUniformLocation { get; private set; }
    internal int OcclusionPassUniformLocation { get; private set; }

    /// <summary>Compiles the shader in advance, because this takes a while. Otherwise it is compiled when it is used for the first time.</summary>
    internal void Compile()
    {
        if (programId != 0) return;
        string sharedSource = LoadShaderSource("air.glsl");
        nint vertexCode = Marshal.StringToCoTaskMemUTF8(sharedSource + LoadShaderSource(vertexShaderName + ".vert"));
        nint fragmentCode = Marshal.StringToCoTaskMemUTF8(sharedSource + fragmentShaderDefines + LoadShaderSource(fragmentShaderName + ".frag"));
        programId = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        Marshal.FreeCoTaskMem(vertexCode);
        Marshal.FreeCoTaskMem(fragmentCode);
        if (programId == Rlgl.GetShaderIdDefault()) throw new InvalidOperationException($"The graphics driver can't compile the shader {fragmentShaderName}");
        TransformsUniformLocation = GetUniformLocation("transforms");
        TintUniformLocation = GetUniformLocation("tint");
        OcclusionPassUniformLocation = GetUniformLocation("occlusion_pass");
    }

    internal void Use()
    {
        Compile();
        Rlgl.EnableShader(programId);
    }

    /// <summary>Returns the location of a uniform, or -1 if the shader doesn't have it.</summary>
    internal int GetUniformLocation(string name)
    {
        if (uniformLocationsByName.TryGetValue(name, out int location)) return location;
        nint nativeName = Marshal.StringToCoTaskMemUTF8(name);
        uniformLocationsByName[name] = location = Rlgl.GetLocationUniform(programId, (sbyte*)nativeName);
        Marshal.FreeCoTaskMem(nativeName);
        return location;
    }

    internal void SetUniform(string name, Vector4 value) => SetUniform(GetUniformLocation(name), &value, 1);

    internal static void SetUniform(int location, Vector4 value) => SetUniform(location, &value, 1);

    internal static void SetUniform(int location, Vector4* vectors, int count)
    {
        if (location >= 0) Rlgl.SetUniform(location, vectors, (int)ShaderUniformDataType.Vec4, count);
    }

    internal void SetUniform(string name, in Matrix4x4 value)
    {
        // The matrix is transposed, because the window library stores rows as columns.
        if (GetUniformLocation(name) is >= 0 and var location) Rlgl.SetUniformMatrix(location, Matrix4x4.Transpose(value));
    }

    internal static string LoadShaderSource(string fileName)
    {
        using Stream stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(fileName)
            ?? throw new InvalidOperationException($"The shader {fileName} doesn't exist");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
