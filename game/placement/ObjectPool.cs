using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Object pool for scene objects on the streets, because creating them takes too long for one frame. A street object that is shown again gets the
/// same copy, so that its rotation and bouncing continue smoothly.
/// </summary>
internal sealed class ObjectPool
{
    private readonly List<PooledCopy> copies = [];

    /// <summary>A pooled copy, and the template from which it was made.</summary>
    private sealed record PooledCopy(SceneObject SceneObject, SceneObject Template)
    {
        public StreetObject? LastShownRecord { get; set; }
        public bool IsUnused { get; set; }

        /// <summary>The number of the frame in which the copy was returned to the pool.</summary>
        public long LastReturnFrameNumber { get; set; }
    }

    /// <summary>Shows a street object as a copy of the template, at the given position.</summary>
    public SceneObject ShowCopy(StreetObject record, SceneObject template, Vector3 position, Vector3 angles)
    {
        PooledCopy? pooledCopy = FindUnusedCopy(template, record);
        if (pooledCopy is not null && pooledCopy.LastShownRecord == record)
        {
            pooledCopy.IsUnused = false;
            pooledCopy.SceneObject.IsActive = true;
            return pooledCopy.SceneObject;
        }
        if (pooledCopy is null) copies.Add(pooledCopy = new(template.Copy(), template));
        pooledCopy.IsUnused = false;
        pooledCopy.LastShownRecord = record;

        SceneObject sceneObject = pooledCopy.SceneObject;
        ShownStreetObject.Link(sceneObject, record);
        sceneObject.LocalScale = template.LocalScale;
        sceneObject.Position = position;
        sceneObject.EulerAngles = angles;
        sceneObject.Get<PickupBounce>()?.RestartBouncing();
        sceneObject.IsActive = true;
        GrowIntoView.GrowNewObject(sceneObject);
        return sceneObject;
    }

    /// <summary>Returns a free copy of the template, preferably the copy that has last shown this street object.</summary>
    private PooledCopy? FindUnusedCopy(SceneObject template, StreetObject record)
    {
        PooledCopy? unusedCopy = null;
        foreach (PooledCopy pooledCopy in copies)
        {
            if (!pooledCopy.IsUnused || pooledCopy.Template != template) continue;
            if (pooledCopy.LastShownRecord == record) return pooledCopy;
            bool mayBeShownAgain = pooledCopy.LastReturnFrameNumber >= Clock.FrameCount; // it was returned in this frame
            if (!mayBeShownAgain) unusedCopy = pooledCopy;
        }
        return unusedCopy;
    }

    /// <summary>Lets the next run use all copies at once, because none of them shows the same street object again.</summary>
    internal void PrepareForRun()
    {
        foreach (PooledCopy pooledCopy in copies) pooledCopy.LastReturnFrameNumber = 0;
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
