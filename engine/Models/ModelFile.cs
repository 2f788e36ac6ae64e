using System.Numerics;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Engine;

/// <summary>The content of a model file, in left-handed coordinates. All objects that show the model share it.</summary>
internal sealed class ModelFile
{
    private readonly List<ModelNode> nodes = [];

    /// <summary>The nodes of the model. Parents come before their children.</summary>
    internal IReadOnlyList<ModelNode> Nodes => nodes;

    /// <summary>The parts of a static model with a single mesh, which can be merged with other models. Null for all other models.</summary>
    internal MeshPart[]? MergeableParts { get; private init; }

    internal static ModelFile? Load(string contentPath) => Content.GetOrLoad(contentPath, ReadModel);

    private static ModelFile? ReadModel(string contentPath) =>
        Content.FindFile(contentPath, ".glb") is { } filePath
            ? ConvertGltfModel(contentPath, OpenGltfModel(contentPath, filePath)) : Content.LogMissing<ModelFile>("model", contentPath);

    internal static ModelRoot OpenGltfModel(string contentPath, string filePath)
    {
        try { return ModelRoot.Load(filePath, new ReadSettings { Validation = ValidationMode.Skip }); }
        catch (Exception exception) when (exception is ModelException or FormatException or ArgumentException)
        {
            throw new InvalidDataException($"{contentPath}.glb is damaged: {exception.Message}", exception);
        }
    }

    private static ModelFile ConvertGltfModel(string contentPath, ModelRoot root)
    {
        var pictures = new Dictionary<int, Picture?>();
        Node[] meshNodes = [.. root.LogicalNodes.Where(static n => n.Mesh is not null)];
        if (meshNodes is [{ Skin: null } onlyNode] && root.LogicalAnimations.Count == 0)
            return new() { MergeableParts = ReadParts(onlyNode, MirrorX(onlyNode.WorldMatrix), pictures) };

        var model = new ModelFile();
        var nodeIndices = new Dictionary<Node, int>();
        foreach (Node topNode in FindTopSceneNodes(root)) model.AddNode(topNode, -1, nodeIndices, pictures, Path.GetFileName(contentPath));
        foreach (Node node in meshNodes)
        {
            if (node.Skin is not { } skin) continue;
            model.nodes[nodeIndices[node]].BoneNodeIndices = [.. skin.Joints.Select(joint => nodeIndices[joint])];
            model.nodes[nodeIndices[node]].InverseBindMatrices = [.. skin.InverseBindMatrices.Select(MirrorX)];
        }
        return model;
    }

    /// <summary>
    /// Returns the topmost nodes that become scene objects. A single container node is skipped, because the scene object replaces it.
    /// </summary>
    internal static IEnumerable<Node> FindTopSceneNodes(ModelRoot root) =>
        FindContainerNode(root) is { } container ? container.VisualChildren : root.LogicalNodes.Where(static n => n.VisualParent is null);

    /// <summary>Returns the topmost node if it is the only one and just a container for the others. Otherwise null.</summary>
    internal static Node? FindContainerNode(ModelRoot root)
    {
        Node[] topNodes = [.. root.LogicalNodes.Where(static n => n.VisualParent is null)];
        return topNodes is [{ Mesh: null, IsSkinJoint: false } onlyNode] && onlyNode.VisualChildren.Any() && onlyNode.LocalMatrix.IsIdentity ? onlyNode : null;
    }

    private void AddNode(
        Node node, int parentIndex, Dictionary<Node, int> indicesByNode, Dictionary<int, Picture?> picturesByImageIndex, string nameIfMissing)
    {
        int nodeIndex = indicesByNode[node] = nodes.Count;
        Matrix4x4.Decompose(node.LocalMatrix, out Vector3 scale, out Quaternion rotation, out Vector3 position);
        nodes.Add(new(node.Name ?? nameIfMissing, parentIndex, MirrorX(position), MirrorX(rotation), scale)
        {
            Parts = node.Mesh is null ? [] : ReadParts(node, Matrix4x4.Identity, picturesByImageIndex),
        });
        foreach (Node child in node.VisualChildren) AddNode(child, nodeIndex, indicesByNode, picturesByImageIndex, nameIfMissing);
    }

    private static MeshPart[] ReadParts(Node node, Matrix4x4 transform, Dictionary<int, Picture?> picturesByImageIndex) =>
        [.. node.Mesh.Primitives.Where(static p => p.GetVertexAccessor("POSITION") is not null)
            .Select(p => new MeshPart(p, transform, node.Skin is not null, picturesByImageIndex))];

    // ---- Conversion to left-handed coordinates. Files are right-handed, and x changes its sign only here.

    internal static Vector3 MirrorX(Vector3 v) => v with { X = -v.X };

    internal static Quaternion MirrorX(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);

    internal static Matrix4x4 MirrorX(Matrix4x4 m)
    {
        m.M12 = -m.M12;
        m.M13 = -m.M13;
        m.M21 = -m.M21;
        m.M31 = -m.M31;
        m.M41 = -m.M41;
        return m;
    }
}

/// <summary>A node of a model that becomes a scene object, such as a bone, a wheel or a skinned body.</summary>
internal sealed record ModelNode(string Name, int ParentIndex, Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    internal MeshPart[] Parts { get; init; } = [];

    /// <summary>The indices of the nodes that are the bones of a skinned mesh.</summary>
    internal int[] BoneNodeIndices { get; set; } = [];
    internal Matrix4x4[] InverseBindMatrices { get; set; } = [];
}
