using System.Numerics;

namespace Engine;

/// <summary>An object in the scene, such as a house, a coin, a bone or a button. It has a position, components and children.</summary>
public sealed class SceneObject
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private string name;
    private string tag = "Untagged";
    private bool isActive = true;
    private bool isVisible;

    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private bool isWorldMatrixOutdated = true;
    private Matrix4x4 cachedLocalToWorldMatrix;

    public SceneObject(string name, SceneObject? parent = null)
    {
        this.name = name;
        Parent = parent;
        (parent?.children ?? Scene.RootObjectList).Add(this);
        Scene.Register(this);
        UpdateVisibility();
    }

    /// <summary>Whether the object has been destroyed. Code that keeps a reference to an object has to check this.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>Whether the object is kept when the next scene opens. Only has an effect on objects without a parent.</summary>
    public bool SurvivesSceneChange { get; set; }

    public int Layer { get; set; }

    public string Name
    {
        get => name;
        set
        {
            Scene.Unregister(this);
            name = value;
            Scene.Register(this);
        }
    }

    public string Tag
    {
        get => tag;
        set
        {
            Scene.Unregister(this);
            tag = value;
            Scene.Register(this);
        }
    }

    /// <summary>The names from the topmost parent down to this object, such as "Hero/Body/hip". Used in messages.</summary>
    public string Path => Parent is null ? name : $"{Parent.Path}/{name}";

    public override string ToString() => Path;

    // ---- Visibility

    /// <summary>Whether the object itself is active. It is only visible if all its parents are active too.</summary>
    public bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value || IsDestroyed) return;
            isActive = value;
            UpdateVisibility();
        }
    }

    /// <summary>Whether the object and all its parents are active.</summary>
    public bool IsVisible => isVisible;

    private void UpdateVisibility()
    {
        bool shouldBeVisible = isActive && !IsDestroyed && (Parent?.isVisible ?? true);
        if (shouldBeVisible == isVisible) return;
        isVisible = shouldBeVisible;
        Scene.ObjectsShownOrHiddenWhileOpening?.Add(this);

        // Checks the loop's conditions before each call, because a callback may hide this object again or add components.
        for (int i = 0; i < components.Count && isVisible == shouldBeVisible; i++) components[i].UpdateIsLive();
        for (int i = 0; i < children.Count && isVisible == shouldBeVisible; i++) children[i].UpdateVisibility();
    }

    /// <summary>Notifies the components that the object was shown or hidden while a scene was being opened.</summary>
    internal void NotifyComponentsAfterLoad()
    {
        for (int i = 0; i < components.Count && !IsDestroyed; i++) components[i].UpdateIsLive();
    }

    // ---- Parent and children

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>Makes the object a child of another one, or moves it to the top level.</summary>
    /// <param name="keepWorldTransform">Whether it keeps its position, rotation and size in the world. Otherwise it keeps those relative to its parent.</param>
    public void SetParent(SceneObject? parent, bool keepWorldTransform = true)
    {
        if (IsDestroyed || parent == Parent) return;
        for (SceneObject? ancestor = parent; ancestor is not null; ancestor = ancestor.Parent)
            if (ancestor == this) throw new InvalidOperationException($"{Path} cannot become a child of itself");

        Vector3 position = Position;
        Quaternion rotation = Rotation;
        Vector3 scale = Scale;
        (Parent?.children ?? Scene.RootObjectList).Remove(this);
        Parent = parent;
        (parent?.children ?? Scene.RootObjectList).Add(this);
        InvalidateWorldMatrix();
        if (keepWorldTransform)
        {
            Position = position;
            Rotation = rotation;
            localScale = parent is null ? scale : DivideVectors(scale, parent.Scale);
            InvalidateWorldMatrix();
        }
        UpdateVisibility();
    }

    /// <summary>Finds a direct child by its name, or a deeper one by its path ("hip/spine"). Hidden objects are found too.</summary>
    public SceneObject? FindChild(string nameOrPath) => FindChild(nameOrPath.AsSpan());

    // Takes a span instead of a string, because it is called in every frame and must not allocate memory.
    private SceneObject? FindChild(ReadOnlySpan<char> nameOrPath)
    {
        int slash = nameOrPath.IndexOf('/');
        ReadOnlySpan<char> firstName = slash < 0 ? nameOrPath : nameOrPath[..slash];
        foreach (SceneObject child in children)
        {
            if (!firstName.SequenceEqual(child.name)) continue;
            SceneObject? found = slash < 0 ? child : child.FindChild(nameOrPath[(slash + 1)..]);
            if (found is not null) return found;
        }
        return null;
    }

    /// <summary>Finds the first object with that name at any depth below this one. Hidden objects are found too.</summary>
    public SceneObject? FindDescendant(string descendantName)
    {
        foreach (SceneObject child in children)
        {
            if (child.name == descendantName) return child;
            if (child.FindDescendant(descendantName) is { } descendant) return descendant;
        }
        return null;
    }

    // ---- Components

    public IReadOnlyList<Component> Components => components;

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        if (IsDestroyed) throw new InvalidOperationException($"{Path} is destroyed; nothing can be added to it");
        components.Add(component);
        component.AttachTo(this);
        return component;
    }

    /// <summary>Returns the component of this type, and adds it first if the object has none.</summary>
    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T? Get<T>() where T : class
    {
        foreach (Component component in components)
            if (component is T match) return match;
        return null;
    }

    /// <summary>Finds the first component of a type on this object or below it. By default, hidden objects are skipped.</summary>
    public T? FindInChildren<T>(bool includeHidden = false) where T : class
    {
        if (!includeHidden && !isVisible) return null;
        if (Get<T>() is { } ownComponent) return ownComponent;
        foreach (SceneObject child in children)
            if (child.FindInChildren<T>(includeHidden) is { } childComponent) return childComponent;
        return null;
    }

    /// <summary>Finds all components of a type on this object and below it. By default, hidden objects are skipped.</summary>
    public IEnumerable<T> FindAllInChildren<T>(bool includeHidden = false) where T : class
    {
        if (!includeHidden && !isVisible) yield break;
        foreach (Component component in components)
            if (component is T match) yield return match;
        foreach (SceneObject child in children)
            foreach (T childComponent in child.FindAllInChildren<T>(includeHidden)) yield return childComponent;
    }

    /// <summary>Whether this object is the given root or lies below it.</summary>
    public bool IsInSubtreeOf(SceneObject root)
    {
        for (SceneObject? ancestor = this; ancestor is not null; ancestor = ancestor.Parent)
            if (ancestor == root) return true;
        return false;
    }

    /// <summary>Finds the first component of a type on this object or one of its parents.</summary>
    public T? FindInParents<T>() where T : class
    {
        for (SceneObject? ancestor = this; ancestor is not null; ancestor = ancestor.Parent)
            if (ancestor.Get<T>() is { } found) return found;
        return null;
    }

    internal void RemoveComponent(Component component) => components.Remove(component);

    // ---- Position, rotation and scale

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            MotionInterpolation.StoreTransformBeforeMove(this);
            localPosition = value;
            InvalidateWorldMatrix();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            MotionInterpolation.StoreTransformBeforeMove(this);
            localRotation = value;
            InvalidateWorldMatrix();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            InvalidateWorldMatrix();
        }
    }

    /// <summary>The rotation relative to the parent, as three angles in degrees.</summary>
    public Vector3 LocalEulerAngles
    {
        get => WorldSpace.GetEulerAngles(localRotation);
        set => LocalRotation = WorldSpace.CreateRotationFromEulerAngles(value);
    }

    public Vector3 Position
    {
        get => LocalToWorldMatrix.Translation;
        set => LocalPosition = Parent is null ? value : Parent.WorldToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Quaternion.Normalize(Parent.Rotation * localRotation);
        set => LocalRotation = Parent is null
            ? value : Quaternion.Normalize(Quaternion.Conjugate(Parent.Rotation) * value);
    }

    /// <summary>The rotation in the world, as three angles in degrees.</summary>
    public Vector3 EulerAngles
    {
        get => WorldSpace.GetEulerAngles(Rotation);
        set => Rotation = WorldSpace.CreateRotationFromEulerAngles(value);
    }

    /// <summary>The scale in the world. Only approximate below a parent that is both rotated and unevenly scaled.</summary>
    public Vector3 Scale => Parent is null ? localScale : Parent.Scale * localScale;

    public Vector3 Forward => Vector3.Transform(WorldSpace.Forward, Rotation);
    public Vector3 Right => Vector3.Transform(WorldSpace.Right, Rotation);
    public Vector3 Up => Vector3.Transform(WorldSpace.Up, Rotation);

    /// <summary>Transforms this object's local coordinates to world coordinates.</summary>
    public Matrix4x4 LocalToWorldMatrix
    {
        get
        {
            if (!isWorldMatrixOutdated) return cachedLocalToWorldMatrix;
            Matrix4x4 local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            local.Translation = localPosition;
            cachedLocalToWorldMatrix = Parent is null ? local : local * Parent.LocalToWorldMatrix;
            isWorldMatrixOutdated = false;
            return cachedLocalToWorldMatrix;
        }
    }

    /// <summary>Converts a world position to this object's local coordinates.</summary>
    public Vector3 WorldToLocal(Vector3 worldPosition) =>
        Matrix4x4.Invert(LocalToWorldMatrix, out Matrix4x4 inverse) ? Vector3.Transform(worldPosition, inverse) : worldPosition - Position;

    /// <summary>Rotates the object so that its forward direction points to a position in the world.</summary>
    public void LookAt(Vector3 worldPosition, Vector3? upDirection = null)
    {
        if (!worldPosition.NearlyEquals(Position)) Rotation = WorldSpace.CreateLookRotation(worldPosition - Position, upDirection);
    }

    /// <summary>Rotates the object about one of its own axes.</summary>
    public void Rotate(Vector3 localAxis, float degrees) => LocalRotation = localRotation * WorldSpace.CreateRotation(localAxis, degrees);

    /// <summary>Sets position and rotation without interpolating the motion.</summary>
    internal void Teleport(Vector3 localPosition, Quaternion localRotation)
    {
        this.localPosition = localPosition;
        this.localRotation = localRotation;
        InvalidateWorldMatrix();
    }

    private void InvalidateWorldMatrix()
    {
        if (isWorldMatrixOutdated) return;
        isWorldMatrixOutdated = true;
        foreach (SceneObject child in children) child.InvalidateWorldMatrix();
    }

    private static Vector3 DivideVectors(Vector3 a, Vector3 b) => new(DivideUnlessZero(a.X, b.X), DivideUnlessZero(a.Y, b.Y), DivideUnlessZero(a.Z, b.Z));

    private static float DivideUnlessZero(float a, float b) => b == 0 ? a : a / b;

    // ---- Copying and destroying

    /// <summary>
    /// Copies the object and everything below it. The copy has the same local position, below the given parent or at the top level.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        if (IsDestroyed) throw new InvalidOperationException($"{Path} is destroyed; it cannot be copied");
        return SceneObjectCopier.CopyTree(this, parent);
    }

    /// <summary>Destroys the object and everything below it at once. Repeated calls are harmless.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        (Parent?.children ?? Scene.RootObjectList).Remove(this);
        isActive = false;
        UpdateVisibility();
        MarkSubtreeDestroyed();
        RemoveComponentsInSubtree();
    }

    /// <summary>Destroys the object after a delay in seconds. Pauses of the simulation don't count, so that no flying object disappears meanwhile.</summary>
    public void Destroy(float delaySeconds) => Scheduler.ScheduleDestruction(this, delaySeconds);

    // Marks the whole subtree before any component is notified, so that no component finds objects that are being destroyed.
    private void MarkSubtreeDestroyed()
    {
        IsDestroyed = true;
        Scene.Unregister(this);
        foreach (SceneObject child in children) child.MarkSubtreeDestroyed();
    }

    private void RemoveComponentsInSubtree()
    {
        while (components.Count > 0) components[^1].Remove();
        for (int i = 0; i < children.Count; i++) children[i].RemoveComponentsInSubtree();
    }
}
