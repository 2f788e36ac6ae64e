using System.Numerics;

namespace Game;

public partial class CoinFlight
{
    // ---- rules/CoinFlight.cs

    public ref Vector3 StrtPos => ref startPosition;
    public ref Vector3 IntermediatePos => ref controlPoint;
    public ref Vector3 TarPos => ref endPosition;
    public ref float fTime => ref progress;
}
