using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A `model` line of an object file: which model is drawn, where in the object, and in which colours.</summary>
public sealed class ModelLine
{
    internal ModelLine(string path) => Path = path;

    internal ModelLine(TextNode line)
    {
        Path = line.Word(1);
        At = line.Vector("at", Vector3.Zero);
        Turn = line.Vector("turn", Vector3.Zero);
        Scale = line.Vector("scale", Vector3.One);
        Material = line.Text("material");
        Detail = (int)line.Number("detail", 0);
        foreach ((string key, string value) in line.Settings)
            if (key.StartsWith("paint.", StringComparison.Ordinal)) Paint[key["paint.".Length..]] = line.ReadColor(value);
    }

    public string Path { get; }
    public Vector3 At { get; }
    public Vector3 Turn { get; }
    public Vector3 Scale { get; } = Vector3.One;
    public string? Material { get; }
    public int Detail { get; }
    public Dictionary<string, Color> Paint { get; } = [];

    internal Matrix4x4 Place =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(WorldSpace.FromAngles(Turn)) * Matrix4x4.CreateTranslation(At);

    internal PlacedMeshPart PlacePart(MeshPart piece) => ColorPart(piece) with { Place = piece.Place * Place };

    /// <summary>Returns a part in the colours of this line. They replace the colour of the material; the shades of single points remain.</summary>
    internal PlacedMeshPart ColorPart(MeshPart piece) => new(
        piece, Matrix4x4.Identity, Material is null ? piece.Look : new("figure", null, Material),
        Paint.TryGetValue(piece.Part, out Color paint) ? paint.Bytes : piece.BaseColor, Detail);
}

/// <summary>Adds models to objects: meshes, skeletons and clips. Each file is read once and shared.</summary>
public static class Model
{
    // Cached for as long as the prefab exists to which the lines belong.
    private static readonly ConditionalWeakTable<ModelLine[], Drawing> drawings = [];

    /// <summary>Adds models to an object. Static ones are merged by look and level of detail, figures get their bones as children.</summary>
    internal static void Draw(SceneObject parent, ModelLine[] lines)
    {
        Drawing drawing = drawings.GetValue(lines, static l => new(l));
        foreach (MergedMesh still in drawing.Still) parent.Add(still.CreateRenderer());
        foreach ((ModelLine line, NodeModel model) in drawing.Jointed) model.Put(Holder(parent, line));
    }

    /// <summary>Reads and merges the models of many objects in advance, on all cores.</summary>
    internal static void Preload(IReadOnlyCollection<ModelLine[]> objects)
    {
        Parallel.ForEach(objects.SelectMany(static lines => lines).Select(static line => line.Path).Distinct(), static path => ModelFile.Load(path));
        Parallel.ForEach(objects, static lines => drawings.GetValue(lines, static l => new(l)));
    }

    // Clips overwrite the places of a model's nodes, so a model that is moved as a whole needs an object of its own.
    private static SceneObject Holder(SceneObject parent, ModelLine line) =>
        line.Place.IsIdentity ? parent : new(System.IO.Path.GetFileName(line.Path), parent)
        {
            LocalPosition = line.At,
            LocalAngles = line.Turn,
            LocalScale = line.Scale,
        };

    /// <summary>The result of the `model` lines of one object.</summary>
    private sealed class Drawing
    {
        internal Drawing(ModelLine[] lines)
        {
            var pieces = new List<PlacedMeshPart>();
            foreach (ModelLine line in lines)
            {
                if (ModelFile.Load(line.Path) is not { } model) continue;
                if (model.StaticParts is { } still) pieces.AddRange(still.Select(line.PlacePart));
                else Jointed.Add((line, new(model, line)));
            }
            Still = MeshMerger.Merge(pieces);
        }

        internal MergedMesh[] Still { get; }
        internal List<(ModelLine Line, NodeModel Model)> Jointed { get; } = [];
    }

    /// <summary>A model whose nodes become objects: a figure with its bones, a car with its wheels.</summary>
    private sealed class NodeModel
    {
        private readonly IReadOnlyList<ModelNode> nodes;
        private readonly MergedMesh[][] meshes;

        internal NodeModel(ModelFile model, ModelLine line)
        {
            nodes = model.Nodes;
            meshes = [.. nodes.Select(node => MeshMerger.Merge(node.Pieces.Select(line.ColorPart), node.Bones.Length == 0 ? null : node.InverseBindMatrices))];
        }

        internal void Put(SceneObject parent)
        {
            var created = new SceneObject[nodes.Count];
            for (int i = 0; i < created.Length; i++)
            {
                ModelNode node = nodes[i];
                created[i] = new(node.Name, node.Parent < 0 ? parent : created[node.Parent])
                {
                    LocalPosition = node.Position,
                    LocalRotation = node.Rotation,
                    LocalScale = node.Scale,
                    Layer = parent.Layer,
                };
            }
            for (int i = 0; i < created.Length; i++)
            {
                foreach (MergedMesh mesh in meshes[i])
                {
                    MeshRenderer view = mesh.CreateRenderer();
                    view.Bones = Array.ConvertAll(nodes[i].Bones, bone => created[bone]);
                    created[i].Add(view);
                }
            }
        }
    }
}
