using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Object pool for scene objects on the streets, because creating them takes too long for one frame. An object that is shown at the same position
/// again gets the same copy, so that its rotation and bouncing continue smoothly.
/// </summary>
internal sealed class ObjectPool
{
    private readonly List<PooledCopy> copies = [];

    /// <summary>A pooled copy, and the template from which it was made.</summary>
    private sealed record PooledCopy(SceneObject SceneObject, SceneObject Template)
    {
        public Vector3 LastShownPosition { get; set; }
        public bool IsUnused { get; set; }

        /// <summary>The number of the frame in which the copy was returned to the pool.</summary>
        public long LastReturnFrameNumber { get; set; }

        /// <summary>
        /// Whether the copy was last shown at this position and hasn't moved since. Its height is ignored, because some copies bounce.
        /// </summary>
        public bool WasLastShownAt(Vector3 position) =>
            LastShownPosition == position && SceneObject.Position.X == position.X && SceneObject.Position.Z == position.Z;
    }

    /// <summary>Shows a street object as a copy of the template, at the given position.</summary>
    public SceneObject ShowCopy(StreetObject streetObject, SceneObject template, Vector3 position, Vector3 angles)
    {
        PooledCopy? pooledCopy = FindUnusedCopy(template, position);
        bool isAlreadyInPlace = pooledCopy is not null && pooledCopy.WasLastShownAt(position);
        if (pooledCopy is null) copies.Add(pooledCopy = new(template.Copy(), template));
        SceneObject sceneObject = pooledCopy.SceneObject;
        ShownStreetObject.Link(sceneObject, streetObject);
        pooledCopy.IsUnused = false;
        if (isAlreadyInPlace)
        {
            sceneObject.IsActive = true;
            return sceneObject;
        }

        pooledCopy.LastShownPosition = position;
        sceneObject.LocalScale = template.LocalScale;
        sceneObject.Position = position;
        sceneObject.EulerAngles = angles;
        sceneObject.Get<PickupBounce>()?.RestartBouncing();
        sceneObject.IsActive = true;
        GrowIntoView.GrowNewObject(sceneObject);
        return sceneObject;
    }

    /// <summary>Returns a free copy of the template, preferably the copy that was last shown at this position.</summary>
    private PooledCopy? FindUnusedCopy(SceneObject template, Vector3 position)
    {
        PooledCopy? unusedCopy = null;
        foreach (PooledCopy pooledCopy in copies)
        {
            if (!pooledCopy.IsUnused || pooledCopy.Template != template) continue;
            if (pooledCopy.WasLastShownAt(position)) return pooledCopy;
            bool mayBeNeededAtOldPlace = pooledCopy.LastReturnFrameNumber >= Clock.FrameCount; // it was returned in this frame
            if (!mayBeNeededAtOldPlace) unusedCopy = pooledCopy;
        }
        return unusedCopy;
    }

    /// <summary>Clears the last positions of all copies, so that every object counts as new in the next run.</summary>
    internal void ForgetShownPositions()
    {
        foreach (PooledCopy pooledCopy in copies)
        {
            pooledCopy.LastShownPosition = new(float.NaN);
            pooledCopy.LastReturnFrameNumber = 0;
        }
    }

    /// <summary>Returns a copy to the pool, or destroys it if the hero has used it, for example by kicking it.</summary>
    public void ReturnCopy(SceneObject sceneObject)
    {
        PooledCopy? pooledCopy = copies.Find(copy => copy.SceneObject == sceneObject);
        if (pooledCopy is null || sceneObject.IsDestroyed || sceneObject.Parent is not null || sceneObject.Get<Body>() is not null)
        {
            sceneObject.Destroy();
            if (pooledCopy is not null) copies.Remove(pooledCopy);
            return;
        }
        sceneObject.IsActive = false;
        pooledCopy.IsUnused = true;
        pooledCopy.LastReturnFrameNumber = Clock.FrameCount;
    }
}
