using System.Numerics;
using Engine;
using Camera = Engine.Camera;

namespace Desktop;

/// <summary>Draws trails and particles as quads that face the camera (billboards).</summary>
internal sealed class Effects(QuadBatch quads)
{
    internal void Add(Camera camera)
    {
        // Uses an index, because foreach over an interface would allocate an enumerator in every frame.
        for (int i = 0; i < Trail.All.Count; i++)
            if (camera.DrawsLayer(Trail.All[i].Object.Layer)) Add(Trail.All[i], camera.Object.Position);
        AddParticles(camera, glowing: false);
    }

    /// <summary>Adds either the glowing particles or all others. Returns whether there are any.</summary>
    internal bool AddParticles(Camera camera, bool glowing)
    {
        bool any = false;
        for (int i = 0; i < ParticleEffect.All.Count; i++)
        {
            ParticleEffect particles = ParticleEffect.All[i];
            if (!particles.Playing || Glows(particles) != glowing || !camera.DrawsLayer(particles.Object.Layer)) continue;
            Add(particles, camera.Object);
            any = true;
        }
        return any;
    }

    private static bool Glows(ParticleEffect particles) => particles.Material?.ShaderName == "glow";

    private void Add(Trail trail, Vector3 eye)
    {
        uint picture = GpuTexture.GetTexture(trail.Material?.Picture);
        (QuadBatch.Point Left, QuadBatch.Point Right)? before = null;
        Vector3 last = default;
        foreach ((Vector3 point, double at) in (Queue<(Vector3, double)>)trail.Points)
        {
            float age = Math.Clamp((float)(Clock.SceneTime - at) / trail.Duration, 0, 1);
            if (before is not null || age < 1)
            {
                Vector3 side = before is null ? Vector3.Zero
                    : Vector3.Cross(point - last, eye - point).Normalized() * (trail.Width / 2 * (1 - age));
                uint color = GetColor(trail.Color, trail.Material, 1 - age);
                (QuadBatch.Point, QuadBatch.Point) now = (new(point - side, new(age, 0), color), new(point + side, new(age, 1), color));
                if (before is { } b) quads.Add(picture, b.Left, b.Right, now.Item2, now.Item1);
                before = now;
            }
            last = point;
        }
    }

    private void Add(ParticleEffect particles, SceneObject eye)
    {
        uint picture = GpuTexture.GetTexture(particles.Material?.Picture);
        var progress = (float)particles.Progress;
        Matrix4x4 place = particles.Object.ToWorld;
        bool glows = Glows(particles);
        float tileSize = particles.PictureQuarter > 0 ? 0.5f : 1, left = particles.PictureQuarter is 2 or 4 ? 0.5f : 0, top = particles.PictureQuarter > 2 ? 0.5f : 0;
        (float right, float bottom) = (left + tileSize, top + tileSize);
        for (int i = 0; i < particles.Count; i++)
        {
            // The particles of a looping effect are at different points of their life.
            float life = particles.Loops ? (progress + (float)i / particles.Count) % 1 : progress;
            var offset = new Vector3(GetPseudoRandom(i, 1) - 0.5f, GetPseudoRandom(i, 2) - 0.5f, GetPseudoRandom(i, 3) - 0.5f);
            Vector3 at = Vector3.Transform(offset * particles.SpreadRadius * (0.4f + 1.6f * life * (2 - life)), place) + particles.Velocity * (life * particles.Duration * (0.7f + 0.6f * GetPseudoRandom(i, 4)));
            float size = particles.ParticleSize / 2 * (0.7f + 0.6f * GetPseudoRandom(i, 5)) * (1 + (particles.GrowthFactor - 1) * life);
            (float sin, float cos) = MathF.SinCos(0.9f * (GetPseudoRandom(i, 6) - 0.5f) + 0.4f * life);
            Vector3 x = (eye.Right * cos + eye.Up * sin) * size, y = (eye.Up * cos - eye.Right * sin) * size;
            float fade = Math.Min(1, life * 8) * (1 - (glows ? life : life * life)); // glowing particles fade evenly, others stay visible longer
            uint color = GetColor(particles.Color, particles.Material, fade);
            quads.Add(picture, new(at - x + y, new(left, top), color), new(at - x - y, new(left, bottom), color),
                new(at + x - y, new(right, bottom), color), new(at + x + y, new(right, top), color));
        }
    }

    private static uint GetColor(Color color, Material? material, float alpha)
    {
        Color own = material?.Color ?? Color.White;
        return new Color(color.R * own.R, color.G * own.G, color.B * own.B, color.A * own.A * alpha).RgbaBytes;
    }

    /// <summary>Returns a pseudo-random number from 0 to 1, which is always the same for the same arguments.</summary>
    private static float GetPseudoRandom(int number, int salt)
    {
        uint mixed = unchecked((uint)(number * 73856093 ^ salt * 19349663) * 2654435761);
        return (mixed >> 8) / 16777216f;
    }
}
