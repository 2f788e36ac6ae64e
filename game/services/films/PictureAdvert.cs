using Engine;

namespace Game;

/// <summary>A picture of whoever keeps the server. It has a cross at once, and goes at any key.</summary>
internal sealed class PictureAdvert : OwnAdverts.Covering, ICurtain, ButtonClickListner
{
    private const float CrossSide = 44, Edge = 8;

    private Picture? picture;
    private QEL_Button? cross;

    public override void Load()
    {
        if (Server.Address is { } server) Coroutiner.StartCoroutine(Fetch(server + Wire.Paths.Picture));
        else MainThread.Post(() => Arrive(false));
    }

    // The server sends it as text; without one it sends none.
    private IEnumerator<Wait> Fetch(string address)
    {
        WebReply reply = Web.Get(address);
        yield return reply.Arrival;
        byte[] data = new byte[reply.Text.Length];
        if (reply.Good && reply.Text.Length > 0 && Convert.TryFromBase64String(reply.Text, data, out int length))
            picture = Picture.Decode("picture of the server", data[..length]);
        Arrive(picture is not null);
    }

    protected override ICurtain Made()
    {
        cross = new(Content.Picture("UI/close"), 0, 0, 0, 0, 0);
        cross.setListener(this);
        return this;
    }

    public void Step()
    {
        foreach (Touch touch in Input.Touches) cross!.checkBounce(touch.Position.X, Screen.Height - touch.Position.Y, (int)touch.Phase);
        if (Input.UseBack() || Input.Pressed(Key.Enter) || Input.Pressed(Key.Space)) End(earned: false);
    }

    public void OnButtonClick(QEL_Button button) => End(earned: false);

    public void Paint()
    {
        Rect all = Screen.Window;
        Gui.Fill(all, Color.Black);
        float scale = MathF.Min(all.Width / picture!.Width, all.Height / picture.Height);
        float width = picture.Width * scale, height = picture.Height * scale;
        Gui.Draw(picture, new((Screen.Width - width) / 2, (Screen.Height - height) / 2, width, height));
        float side = CrossSide * Canvas.Scale, edge = Edge * Canvas.Scale;
        (cross!.X, cross.Y, cross.Width, cross.Height) = (Screen.Width - side - edge, edge, side, side);
        cross.Draw_Button();
    }
}
