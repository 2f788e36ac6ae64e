using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A pool of scene objects that are shown on the streets. Without it, creating the objects of a whole street would take too long for one
/// frame. If an object is shown at the same position again, the pool returns the same copy, which continues to rotate and bounce without a break.
/// </summary>
internal sealed class ObjectPool
{
    private readonly List<PooledCopy> copies = [];

    /// <summary>A copy in the pool, and the object from which it was copied.</summary>
    private sealed record PooledCopy(SceneObject SceneObject, SceneObject Template)
    {
        public Vector3 LastPosition { get; set; }
        public bool IsFree { get; set; }

        /// <summary>The number of the frame in which the copy was returned.</summary>
        public long ReturnFrameNumber { get; set; }

        /// <summary>
        /// Whether the copy was last shown at this position and is still there. Its height may have changed, because some copies bounce.
        /// </summary>
        public bool IsAt(Vector3 position) => LastPosition == position && SceneObject.Position.X == position.X && SceneObject.Position.Z == position.Z;
    }

    /// <summary>Returns a visible copy of the template at the given position.</summary>
    public SceneObject ShowCopy(SceneObject template, Vector3 position, Vector3 angles)
    {
        PooledCopy? pooledCopy = FindFreeCopy(template, position);
        if (pooledCopy is not null && pooledCopy.IsAt(position))
        {
            pooledCopy.IsFree = false;
            pooledCopy.SceneObject.IsActive = true;
            return pooledCopy.SceneObject;
        }
        if (pooledCopy is null) copies.Add(pooledCopy = new(template.Copy(), template));
        pooledCopy.IsFree = false;
        pooledCopy.LastPosition = position;

        SceneObject sceneObject = pooledCopy.SceneObject;
        sceneObject.LocalScale = template.LocalScale;
        sceneObject.Position = position;
        sceneObject.Angles = angles;
        sceneObject.Get<QEL_ObjBouncing>()?.RestartBouncing();
        sceneObject.IsActive = true;
        QEL_ObjPlacing.StartGrowingIntoView(sceneObject);
        return sceneObject;
    }

    /// <summary>Returns a free copy, if possible the one that was shown at this position before.</summary>
    private PooledCopy? FindFreeCopy(SceneObject template, Vector3 position)
    {
        PooledCopy? freeCopy = null;
        foreach (PooledCopy pooledCopy in copies)
        {
            if (!pooledCopy.IsFree || pooledCopy.Template != template) continue;
            if (pooledCopy.IsAt(position)) return pooledCopy;
            bool mayBeNeededAtOldPlace = pooledCopy.ReturnFrameNumber >= Clock.FrameCount; // it was returned in this frame
            if (!mayBeNeededAtOldPlace) freeCopy = pooledCopy;
        }
        return freeCopy;
    }

    /// <summary>Forgets where the copies were shown. An object at the same position counts as a new one in the next run.</summary>
    internal void ForgetLastPositions()
    {
        foreach (PooledCopy pooledCopy in copies)
        {
            pooledCopy.LastPosition = new(float.NaN);
            pooledCopy.ReturnFrameNumber = 0;
        }
    }

    /// <summary>Returns a copy to the pool. Destroys it instead if the hero has used it, for example by kicking it.</summary>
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
        pooledCopy.IsFree = true;
        pooledCopy.ReturnFrameNumber = Clock.FrameCount;
    }
}
