using System.Numerics;
using Engine;
using Camera = Engine.Camera;

namespace Desktop;

/// <summary>Adds trails and particles to a batch, as quads that always face the camera (billboards).</summary>
internal sealed class EffectsRenderer(QuadBatch quads)
{
    /// <summary>Adds all trails and all particles that don't glow.</summary>
    internal void AddTrailsAndNonGlowingParticles(Camera camera)
    {
        // Uses an index, because foreach over an interface would allocate an enumerator in every frame.
        for (int i = 0; i < Trail.VisibleTrails.Count; i++)
            if (camera.DrawsLayer(Trail.VisibleTrails[i].Object.Layer)) AddTrail(Trail.VisibleTrails[i], camera.Object.Position);
        TryAddParticles(camera, areGlowing: false);
    }

    /// <summary>Adds either all glowing particles or all others. Returns whether any were added.</summary>
    internal bool TryAddParticles(Camera camera, bool areGlowing)
    {
        bool hasAny = false;
        for (int i = 0; i < ParticleEffect.VisibleEffects.Count; i++)
        {
            ParticleEffect particles = ParticleEffect.VisibleEffects[i];
            if (!particles.IsPlaying || IsGlowing(particles) != areGlowing || !camera.DrawsLayer(particles.Object.Layer)) continue;
            AddParticleEffect(particles, camera.Object);
            hasAny = true;
        }
        return hasAny;
    }

    private static bool IsGlowing(ParticleEffect effect) => effect.Material?.ShaderName == "glow";

    private void AddTrail(Trail trail, Vector3 cameraPosition)
    {
        uint texture = GpuTexture.GetTextureId(trail.Material?.Picture);
        // The edges of the trail at the previous point, or null at the first visible point.
        (QuadBatch.Vertex Left, QuadBatch.Vertex Right)? lastEdges = null;
        Vector3 lastPosition = default;
        foreach ((Vector3 position, double time) in (Queue<(Vector3, double)>)trail.TrailPoints)
        {
            float age = Math.Clamp((float)(Physics.Time - time) / trail.DurationSeconds, 0, 1);
            if (lastEdges is not null || age < 1)
            {
                Vector3 side = lastEdges is null ? Vector3.Zero
                    : Vector3.Cross(position - lastPosition, cameraPosition - position).Normalized() * (trail.Width / 2 * (1 - age));
                uint color = GetTintedColorBytes(trail.Color, trail.Material, 1 - age);
                QuadBatch.Vertex left = new(position - side, new(age, 0), color), right = new(position + side, new(age, 1), color);
                if (lastEdges is { } edges) quads.Add(texture, edges.Left, edges.Right, right, left);
                lastEdges = (left, right);
            }
            lastPosition = position;
        }
    }

    private void AddParticleEffect(ParticleEffect effect, SceneObject cameraObject)
    {
        uint texture = GpuTexture.GetTextureId(effect.Material?.Picture);
        var progress = (float)effect.Progress;
        Matrix4x4 toWorld = effect.Object.LocalToWorldMatrix;
        bool glows = IsGlowing(effect);

        // An effect can use a quarter of its picture.
        float tileSize = effect.PictureQuarterNumber > 0 ? 0.5f : 1;
        float left = effect.PictureQuarterNumber is 2 or 4 ? 0.5f : 0, right = left + tileSize;
        float top = effect.PictureQuarterNumber > 2 ? 0.5f : 0, bottom = top + tileSize;
        for (int i = 0; i < effect.ParticleCount; i++)
        {
            // The particle's age, as a fraction of its lifetime. The particles of a looping effect start one after another.
            float age = effect.Loops ? (progress + (float)i / effect.ParticleCount) % 1 : progress;

            var offset = new Vector3(GetPseudoRandomFraction(i, 1) - 0.5f, GetPseudoRandomFraction(i, 2) - 0.5f, GetPseudoRandomFraction(i, 3) - 0.5f);
            float spread = 0.4f + 1.6f * age * (2 - age), relativeSpeed = 0.7f + 0.6f * GetPseudoRandomFraction(i, 4);
            Vector3 spreadPosition = Vector3.Transform(offset * effect.SpreadRadius * spread, toWorld);
            Vector3 center = spreadPosition + effect.ParticleVelocity * (age * effect.DurationSeconds * relativeSpeed);

            float halfSize = effect.ParticleSize / 2 * (0.7f + 0.6f * GetPseudoRandomFraction(i, 5)) * (1 + (effect.ParticleGrowthFactor - 1) * age);
            (float sin, float cos) = MathF.SinCos(0.9f * (GetPseudoRandomFraction(i, 6) - 0.5f) + 0.4f * age);
            Vector3 x = (cameraObject.Right * cos + cameraObject.Up * sin) * halfSize, y = (cameraObject.Up * cos - cameraObject.Right * sin) * halfSize;

            // Glowing particles fade out evenly, and all others mostly at the end of their life.
            float opacity = Math.Min(1, age * 8) * (1 - (glows ? age : age * age));
            uint color = GetTintedColorBytes(effect.ParticleColor, effect.Material, opacity);
            quads.Add(texture, new(center - x + y, new(left, top), color), new(center - x - y, new(left, bottom), color),
                new(center + x - y, new(right, bottom), color), new(center + x + y, new(right, top), color));
        }
    }

    private static uint GetTintedColorBytes(Color color, Material? material, float opacity)
    {
        Color tint = material?.Color ?? Color.White;
        return new Color(color.R * tint.R, color.G * tint.G, color.B * tint.B, color.A * tint.A * opacity).RgbaBytes;
    }

    // Returns a pseudo-random number from 0 to 1 that depends only on the arguments, so that particle properties needn't be stored.
    private static float GetPseudoRandomFraction(int particleIndex, int propertyIndex)
    {
        uint mixed = unchecked((uint)(particleIndex * 73856093 ^ propertyIndex * 19349663) * 2654435761);
        return (mixed >> 8) / 16777216f;
    }
}
