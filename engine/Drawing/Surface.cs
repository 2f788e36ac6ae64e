namespace Engine;

/// <summary>
/// The material of a surface in the town. In a model, the name of a material begins with it: "Brick_wall". The number is stored in the last colour
/// byte of each vertex, and the town's shader draws bricks, tiles or leaves accordingly.
/// </summary>
public enum Surface
{
    Plain, Plaster, Brick, Stone, Cobble, Asphalt, Tile, Wood, Metal, Glass, Leaf, Grass, Earth, Water, Cloth, Light, Window, Blossom, Fruit,
}
