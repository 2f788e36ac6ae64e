namespace Engine;

/// <summary>
/// What a still thing is made of. A model's material is named `Surface_part`, and the number stands in the last
/// colour byte of each point: the town's shader draws bricks, tiles or leaves by it.
/// </summary>
public enum Surface
{
    Plain, Plaster, Brick, Stone, Cobble, Asphalt, Tile, Wood, Metal, Glass, Leaf, Grass, Earth, Water, Cloth, Light, Window, Blossom, Fruit,
}
