namespace Game;

/// <summary>The kind of mission and the variant of a level, packed into one number from 0 to 29.</summary>
internal static class LevelCode
{
    private const int VariantCount = 5, KindCount = 6;

    public static (int Kind, int Variant) Unpack(int code) => (code / VariantCount % KindCount, code % VariantCount);
}
