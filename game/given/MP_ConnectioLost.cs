using Engine;

namespace Game;

public sealed partial class MP_ConnectioLost
{
    public Text? Title, Title1, OkTxt;
}
