using System.Numerics;

namespace Game;

public partial class CoinFlight
{
    // ---- rules/CoinFlight.cs

    public ref Vector3 StrtPos => ref StartPosition;
    public ref Vector3 IntermediatePos => ref ControlPoint;
    public ref Vector3 TarPos => ref EndPosition;
    public ref float fTime => ref Progress;
}
