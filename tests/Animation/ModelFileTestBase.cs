using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using Mesh = SharpGLTF.Schema2.Mesh;
using Skin = SharpGLTF.Schema2.Skin;

namespace Tests.Animation;

/// <summary>Base class of tests that write small model files to a content folder of their own.</summary>
public abstract class ModelFileTestBase : TestGame
{
    private static int made;

    private readonly string shipped = Content.FolderPath;

    protected ModelFileTestBase()
    {
        Content.FolderPath = Directory.CreateTempSubdirectory("pelloran-models-").FullName;
    }

    public override void Dispose()
    {
        GC.SuppressFinalize(this);
        Directory.Delete(Content.FolderPath, true);
        Content.FolderPath = shipped;
        base.Dispose();
    }

    /// <summary>Returns an unused file name. Content is cached by path, so no two tests may use the same one.</summary>
    protected static string Name(string what) => $"{what}{made++}";

    protected static void Write(string pathWithEnding, string text) =>
        File.WriteAllText(Path.Combine(Content.FolderPath, pathWithEnding), text);

    protected static string Save(ModelRoot model, string what)
    {
        string name = Name(what);
        model.SaveGLB(Path.Combine(Content.FolderPath, name + ".glb"));
        return name;
    }

    /// <summary>Creates a triangle in the plane z = 0 whose front faces +z: (0,0) (1,0) (0,2).</summary>
    protected static Mesh Flag(ModelRoot model, string material, Vector4 color, Skin? skin = null)
    {
        Mesh mesh = model.CreateMesh("flag");
        MeshPrimitive piece = mesh.CreatePrimitive();
        Fill(model, piece, "POSITION", [Vector3.Zero, Vector3.UnitX, new Vector3(0, 2, 0)], DimensionType.VEC3);
        Fill(model, piece, "NORMAL", [Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ], DimensionType.VEC3);
        if (skin is not null)
        {
            // The first two vertices are bound to the first bone, and the tip to the last one.
            float last = skin.JointsCount - 1;
            Fill(model, piece, "JOINTS_0", [Vector4.Zero, Vector4.Zero, new Vector4(last, 0, 0, 0)], DimensionType.VEC4, EncodingType.UNSIGNED_BYTE);
            Fill(model, piece, "WEIGHTS_0", [Vector4.UnitX, Vector4.UnitX, Vector4.UnitX], DimensionType.VEC4);
        }
        Accessor corners = model.CreateAccessor();
        corners.SetIndexData(model.UseBufferView(new byte[] { 0, 0, 1, 0, 2, 0 }, 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER), 0, 3, IndexEncodingType.UNSIGNED_SHORT);
        piece.SetIndexAccessor(corners);
        piece.Material = model.CreateMaterial(material);
        piece.Material.InitializePBRMetallicRoughness();
        MaterialChannel paint = piece.Material.FindChannel("BaseColor")!.Value;
        paint.Color = color;
        return mesh;
    }

    private static void Fill<T>(
        ModelRoot model, MeshPrimitive piece, string what, T[] rows, DimensionType size, EncodingType code = EncodingType.FLOAT) where T : struct
    {
        byte[] data = MemoryMarshal.AsBytes<T>(rows).ToArray();
        if (code == EncodingType.UNSIGNED_BYTE) data = [.. MemoryMarshal.Cast<byte, float>(data).ToArray().Select(static f => (byte)f)];
        Accessor accessor = model.CreateAccessor();
        accessor.SetVertexData(model.UseBufferView(data, 0, null, 0, BufferMode.ARRAY_BUFFER), 0, rows.Length, new AttributeFormat(size, code));
        piece.SetVertexAccessor(what, accessor);
    }
}
