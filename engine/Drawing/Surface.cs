namespace Engine;

/// <summary>
/// What the surface of a static object is made of. A model's material is named `Surface_part`. The number is stored in the last colour byte of each
/// point, and tells the town's shader whether to draw bricks, tiles or leaves.
/// </summary>
public enum Surface
{
    Plain, Plaster, Brick, Stone, Cobble, Asphalt, Tile, Wood, Metal, Glass, Leaf, Grass, Earth, Water, Cloth, Light, Window, Blossom, Fruit,
}
