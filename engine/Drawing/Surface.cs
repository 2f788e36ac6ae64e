namespace Engine;

/// <summary>
/// The surface of a part of the town, for which the shader draws bricks, tiles or leaves. Models select it by the beginning of a material's name,
/// such as "Brick_wall". The number is stored in the last colour byte of each vertex.
/// </summary>
public enum Surface
{
    Plain, Plaster, Brick, Stone, Cobble, Asphalt, Tile, Wood, Metal, Glass, Leaf, Grass, Earth, Water, Cloth, Light, Window, Blossom, Fruit, Timber,
}
