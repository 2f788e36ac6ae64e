/*
 * Downloads one picture and shows it over the whole game, serving as both the advert and its
 * cover. Load leads to OnLoadingEnded, which sets IsReady; only then does the inherited Show pass
 * this object to FullScreenCover. Step and Draw can each close it, without a reward.
 */
using Engine;

namespace Game;

/// <summary>An advert picture from the server. The player can close it at any time.</summary>
internal sealed class PictureAdvert : BuiltInAdverts.FullScreenAdvert, IFullScreenCover
{
    private const float CloseButtonSize = 44, CloseButtonMargin = 8;

    private Picture? advertPicture;

    public override void Load()
    {
        if (Server.Address is { } server) CoroutineRunner.StartCoroutine(FetchPicture(server + Wire.ServerPaths.TransitionPicture));
        else MainThread.Post(() => OnLoadingEnded(false));
    }

    // Downloads the picture. The server sends it as Base64 text, or an empty text if there is no picture.
    private IEnumerator<Wait> FetchPicture(string address)
    {
        WebReply reply = Web.Get(address);
        yield return reply.WaitUntilDone;
        // Base64 turns four characters into at most three bytes, so a buffer of the text's length
        // suffices.
        byte[] data = new byte[reply.Text.Length];
        if (reply.IsSuccess && reply.Text.Length > 0 && Convert.TryFromBase64String(reply.Text, data, out int length))
            advertPicture = Picture.Decode("picture of the server", data[..length]);
        // A failed request, an empty text or invalid Base64 leaves the picture null, which raises
        // FailedToLoad.
        OnLoadingEnded(advertPicture is not null);
    }

    protected override IFullScreenCover CreateFullScreenCover() => this;

    public void Step()
    {
        if (Input.TryConsumeBackKey() || Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space)) CloseAdvert(isRewardEarned: false);
    }

    public void Draw()
    {
        Rect window = Screen.WindowArea;
        Gui.FillRectangle(window, Color.Black);
        // The smaller ratio keeps the whole picture visible: 800 x 400 in a 1600 x 1200 window is
        // scaled by 2, not 3, with black bars above and below.
        float scale = MathF.Min(window.Width / advertPicture!.Width, window.Height / advertPicture.Height);
        float width = advertPicture.Width * scale, height = advertPicture.Height * scale;
        Gui.DrawPicture(advertPicture, new((Screen.Width - width) / 2, (Screen.Height - height) / 2, width, height));

        float buttonSize = CloseButtonSize * Canvas.PixelsPerUnit, margin = CloseButtonMargin * Canvas.PixelsPerUnit;
        Rect buttonArea = new(Screen.Width - buttonSize - margin, margin, buttonSize, buttonSize);
        if (Gui.DrawButton(buttonArea, Content.LoadPicture("UI/close"))) CloseAdvert(isRewardEarned: false);
    }
}
