using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Adds models to scene objects: meshes, skeletons and clips. Each model file is read once and shared.</summary>
public static class Model
{
    // The cache key is the array of model placements. An entry is removed together with the prefab that owns the array.
    private static readonly ConditionalWeakTable<ModelPlacement[], PreparedModels> preparedModels = [];

    /// <summary>
    /// Adds models to an object. Static models are merged into a few meshes. For all others, each node, such as a bone, becomes a child object.
    /// </summary>
    internal static void AddModels(SceneObject parent, ModelPlacement[] modelPlacements)
    {
        PreparedModels models = preparedModels.GetValue(modelPlacements, static p => new(p));
        foreach (MergedMesh mesh in models.StaticMeshes) parent.Add(mesh.CreateRenderer());
        foreach ((ModelPlacement placement, ModelWithNodes model) in models.ModelsWithNodes)
            model.AddNodesTo(GetOrCreateModelContainer(parent, placement));
    }

    /// <summary>Reads and merges the models of many objects in advance, on all processor cores.</summary>
    internal static void PreloadModels(IReadOnlyCollection<ModelPlacement[]> modelPlacementsByObject)
    {
        IEnumerable<string> modelPaths = modelPlacementsByObject.SelectMany(static placements => placements, static (_, p) => p.ModelPath).Distinct();
        Parallel.ForEach(modelPaths, static path => ModelFile.Load(path));
        Parallel.ForEach(modelPlacementsByObject, static placements => preparedModels.GetValue(placements, static p => new(p)));
    }

    // A model with its own position needs an extra parent object, because clips overwrite the positions of its nodes.
    private static SceneObject GetOrCreateModelContainer(SceneObject parent, ModelPlacement placement) =>
        placement.Transform.IsIdentity ? parent : new(Path.GetFileName(placement.ModelPath), parent)
        {
            LocalPosition = placement.Position,
            LocalEulerAngles = placement.EulerAngles,
            LocalScale = placement.Scale,
        };

    /// <summary>The merged meshes and models of one object, shared by all its copies.</summary>
    private sealed class PreparedModels
    {
        internal PreparedModels(ModelPlacement[] placements)
        {
            var staticParts = new List<PlacedMeshPart>();
            foreach (ModelPlacement placement in placements)
            {
                if (ModelFile.Load(placement.ModelPath) is not { } model) continue;
                if (model.MergeableParts is { } parts) staticParts.AddRange(parts.Select(placement.CreatePlacedPart));
                else ModelsWithNodes.Add((placement, new(model, placement)));
            }
            StaticMeshes = MeshMerger.MergeParts(staticParts);
        }

        internal MergedMesh[] StaticMeshes { get; }
        internal List<(ModelPlacement Placement, ModelWithNodes Model)> ModelsWithNodes { get; } = [];
    }

    /// <summary>A model whose nodes become objects: a figure with its bones, a car with its wheels.</summary>
    private sealed class ModelWithNodes
    {
        private readonly IReadOnlyList<ModelNode> nodes;
        private readonly MergedMesh[][] meshesByNode;

        internal ModelWithNodes(ModelFile model, ModelPlacement placement)
        {
            nodes = model.Nodes;
            meshesByNode = [.. nodes.Select(node => MeshMerger.MergeParts(
                node.Parts.Select(placement.CreateColoredPart), node.BoneNodeIndices.Length == 0 ? null : node.InverseBindMatrices))];
        }

        internal void AddNodesTo(SceneObject parent)
        {
            var nodeObjects = new SceneObject[nodes.Count];
            for (int i = 0; i < nodeObjects.Length; i++)
            {
                ModelNode node = nodes[i];
                nodeObjects[i] = new(node.Name, node.ParentIndex < 0 ? parent : nodeObjects[node.ParentIndex])
                {
                    LocalPosition = node.Position,
                    LocalRotation = node.Rotation,
                    LocalScale = node.Scale,
                    Layer = parent.Layer,
                };
            }
            for (int i = 0; i < nodeObjects.Length; i++)
            {
                foreach (MergedMesh mesh in meshesByNode[i])
                {
                    MeshRenderer renderer = mesh.CreateRenderer();
                    renderer.Bones = Array.ConvertAll(nodes[i].BoneNodeIndices, bone => nodeObjects[bone]);
                    nodeObjects[i].Add(renderer);
                }
            }
        }
    }
}
