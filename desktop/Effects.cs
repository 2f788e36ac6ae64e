using System.Numerics;
using Engine;
using Camera = Engine.Camera;

namespace Desktop;

/// <summary>Trails and puffs, as quads that face the camera (billboards).</summary>
internal sealed class Effects(Quads quads)
{
    internal void Add(Camera camera)
    {
        // Counted, for going through a list behind an interface costs memory in every frame.
        for (int i = 0; i < Trail.All.Count; i++)
            if (camera.SeesLayer(Trail.All[i].Object.Layer)) Add(Trail.All[i], camera.Object.Position);
        AddPuffs(camera, thatGlow: false);
    }

    /// <summary>Adds the puffs that are light, and tells whether there are any, or those that are not.</summary>
    internal bool AddPuffs(Camera camera, bool thatGlow)
    {
        bool any = false;
        for (int i = 0; i < Particles.All.Count; i++)
        {
            Particles puff = Particles.All[i];
            if (!puff.Playing || Glows(puff) != thatGlow || !camera.SeesLayer(puff.Object.Layer)) continue;
            Add(puff, camera.Object);
            any = true;
        }
        return any;
    }

    private static bool Glows(Particles puff) => puff.Material?.Shader == "glow";

    private void Add(Trail trail, Vector3 eye)
    {
        uint picture = PictureOnCard.Of(trail.Material?.Picture);
        (Quads.Point Left, Quads.Point Right)? before = null;
        Vector3 last = default;
        foreach ((Vector3 point, double at) in (Queue<(Vector3, double)>)trail.Points)
        {
            float age = Math.Clamp((float)(Clock.Now - at) / trail.Seconds, 0, 1);
            if (before is not null || age < 1)
            {
                Vector3 side = before is null ? Vector3.Zero
                    : Vector3.Cross(point - last, eye - point).Normalized() * (trail.Width / 2 * (1 - age));
                uint color = Paint(trail.Color, trail.Material, 1 - age);
                (Quads.Point, Quads.Point) now = (new(point - side, new(age, 0), color), new(point + side, new(age, 1), color));
                if (before is { } b) quads.Add(picture, b.Left, b.Right, now.Item2, now.Item1);
                before = now;
            }
            last = point;
        }
    }

    private void Add(Particles puff, SceneObject eye)
    {
        uint picture = PictureOnCard.Of(puff.Material?.Picture);
        var part = (float)puff.Progress;
        Matrix4x4 place = puff.Object.ToWorld;
        bool glows = Glows(puff);
        float wide = puff.Quarter > 0 ? 0.5f : 1, left = puff.Quarter is 2 or 4 ? 0.5f : 0, top = puff.Quarter > 2 ? 0.5f : 0;
        (float right, float bottom) = (left + wide, top + wide);
        for (int i = 0; i < puff.Count; i++)
        {
            // In a steady stream each one is at another point of its life.
            float life = puff.Loops ? (part + (float)i / puff.Count) % 1 : part;
            var way = new Vector3(Scatter(i, 1) - 0.5f, Scatter(i, 2) - 0.5f, Scatter(i, 3) - 0.5f);
            Vector3 at = Vector3.Transform(way * puff.Spread * (0.4f + 1.6f * life * (2 - life)), place) + puff.Speed * (life * puff.Seconds * (0.7f + 0.6f * Scatter(i, 4)));
            float size = puff.Size / 2 * (0.7f + 0.6f * Scatter(i, 5)) * (1 + (puff.Growth - 1) * life);
            (float sin, float cos) = MathF.SinCos(0.9f * (Scatter(i, 6) - 0.5f) + 0.4f * life);
            Vector3 x = (eye.Right * cos + eye.Up * sin) * size, y = (eye.Up * cos - eye.Right * sin) * size;
            float fade = Math.Min(1, life * 8) * (1 - (glows ? life : life * life)); // light goes out at once, dust stays for a while
            uint color = Paint(puff.Color, puff.Material, fade);
            quads.Add(picture, new(at - x + y, new(left, top), color), new(at - x - y, new(left, bottom), color),
                new(at + x - y, new(right, bottom), color), new(at + x + y, new(right, top), color));
        }
    }

    private static uint Paint(Color color, Material? material, float cover)
    {
        Color own = material?.Color ?? Color.White;
        return new Color(color.R * own.R, color.G * own.G, color.B * own.B, color.A * own.A * cover).Bytes;
    }

    /// <summary>0 to 1, always the same for one number.</summary>
    private static float Scatter(int number, int salt)
    {
        uint mixed = unchecked((uint)(number * 73856093 ^ salt * 19349663) * 2654435761);
        return (mixed >> 8) / 16777216f;
    }
}
