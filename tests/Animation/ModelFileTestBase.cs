/*
 * Gives each test a temporary content folder and fills it with small GLB models built in memory.
 * The constructor points the static Content.FolderPath to the new folder; Dispose deletes that
 * folder and restores the former path. In between, a derived test builds a ModelRoot, adds a
 * triangle with CreateTriangleMesh and passes the model to SaveModel, whose returned name can be
 * given to Content.LoadPrefab.
 */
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
    /// <summary>
    /// Static because xUnit creates a new instance for each test; a count per instance would start
    /// at 0 again and repeat names.
    /// </summary>
    private static int createdNameCount;

    private readonly string packagedContentPath = Content.FolderPath;

    protected ModelFileTestBase()
    {
        Content.FolderPath = Directory.CreateTempSubdirectory("pelloran-models-").FullName;
    }

    public override void Dispose()
    {
        GC.SuppressFinalize(this);
        // Must come before the path is restored, or the packaged content would be deleted instead.
        Directory.Delete(Content.FolderPath, true);
        Content.FolderPath = packagedContentPath;
        base.Dispose();
    }

    /// <summary>Returns an unused file name. Content is cached by path, so no two tests may use the same one.</summary>
    protected static string CreateUnusedName(string baseName) => $"{baseName}{createdNameCount++}";

    protected static void WriteContentFile(string fileName, string text) =>
        File.WriteAllText(Path.Combine(Content.FolderPath, fileName), text);

    protected static string SaveModel(ModelRoot model, string baseName)
    {
        string modelPath = CreateUnusedName(baseName);
        model.SaveGLB(Path.Combine(Content.FolderPath, modelPath + ".glb"));
        return modelPath;
    }

    /// <summary>Creates a triangle in the plane z = 0 whose front faces +z: (0,0) (1,0) (0,2).</summary>
    protected static Mesh CreateTriangleMesh(ModelRoot model, string materialName, Vector4 color, Skin? skin = null)
    {
        Mesh mesh = model.CreateMesh("flag");
        MeshPrimitive primitive = mesh.CreatePrimitive();
        SetVertexAttribute(model, primitive, "POSITION", [Vector3.Zero, Vector3.UnitX, new Vector3(0, 2, 0)], DimensionType.VEC3);
        SetVertexAttribute(model, primitive, "NORMAL", [Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ], DimensionType.VEC3);
        if (skin is not null)
        {
            // The first two vertices are bound to the first bone, and the tip to the last one.
            float lastBoneIndex = skin.JointsCount - 1;
            // The first of the four bone slots holds the whole weight, so each vertex follows a
            // single bone.
            SetVertexAttribute(model, primitive, "JOINTS_0", [Vector4.Zero, Vector4.Zero, new Vector4(lastBoneIndex, 0, 0, 0)], DimensionType.VEC4,
                EncodingType.UNSIGNED_BYTE);
            SetVertexAttribute(model, primitive, "WEIGHTS_0", [Vector4.UnitX, Vector4.UnitX, Vector4.UnitX], DimensionType.VEC4);
        }
        Accessor indexAccessor = model.CreateAccessor();
        // Three little-endian 16-bit indices: the byte pairs 0,0 1,0 2,0 read as 0, 1, 2.
        indexAccessor.SetIndexData(model.UseBufferView(new byte[] { 0, 0, 1, 0, 2, 0 }, 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER), 0, 3,
            IndexEncodingType.UNSIGNED_SHORT);
        primitive.SetIndexAccessor(indexAccessor);
        primitive.Material = model.CreateMaterial(materialName);
        primitive.Material.InitializePBRMetallicRoughness();
        // The channel exists only after the initialization above. It is a struct, so it needs a
        // variable before its colour can be set; the setter writes through to the material.
        MaterialChannel colorChannel = primitive.Material.FindChannel("BaseColor")!.Value;
        colorChannel.Color = color;
        return mesh;
    }

    private static void SetVertexAttribute<T>(
        ModelRoot model, MeshPrimitive primitive, string attributeName, T[] values, DimensionType dimensions,
        EncodingType encoding = EncodingType.FLOAT) where T : struct
    {
        byte[] bytes = MemoryMarshal.AsBytes<T>(values).ToArray();
        // T is known only as a struct, so its bytes are read back as floats, and each float
        // becomes one byte: three Vector4 values shrink from 48 bytes to 12. T must therefore
        // consist of floats.
        if (encoding == EncodingType.UNSIGNED_BYTE) bytes = [.. MemoryMarshal.Cast<byte, float>(bytes).ToArray().Select(static value => (byte)value)];
        Accessor accessor = model.CreateAccessor();
        accessor.SetVertexData(model.UseBufferView(bytes, 0, null, 0, BufferMode.ARRAY_BUFFER), 0, values.Length, new AttributeFormat(dimensions, encoding));
        primitive.SetVertexAccessor(attributeName, accessor);
    }
}
