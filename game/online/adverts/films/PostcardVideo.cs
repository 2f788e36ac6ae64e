/*
 * Runs a fifteen-second film of postcards and tells its creator through a callback whether the
 * reward was earned. Step advances the time and passes touches to the close button and the
 * scroller, which answer through the listener methods. Draw only reads the resulting state:
 * elapsedSeconds moves the row of cards forwards, and scrolledBackPixels holds what the player has
 * scrolled against that movement. Positions are in pixels, and UpdateLayout computes them again
 * when the window area changes. VideoMusic plays on a separate object that lives until EndVideo
 * destroys it.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The game's own rewarded video: for fifteen seconds, it shows postcards of the town, which the player can scroll. Closing it early gives no reward.
/// </summary>
internal sealed class PostcardVideo : IFullScreenCover, IButtonClickListener, IScrollListener
{
    private const float VideoSeconds = 15;
    private const int CardCount = 6;

    // Sizes in units of the canvas. pixelsPerUnit converts them to pixels.
    private const float CardWidth = 272, CardHeight = 196, CardBorder = 9, CardSpacing = 300, CardTiltDegrees = 2.4f;

    /// <summary>
    /// Receives true if the full time has passed, and false if the player has closed the video.
    /// </summary>
    private readonly Action<bool> onVideoEnded;
    private readonly SceneObject musicObject = new("Film's music");
    private readonly PictureDrawer pictureDrawer = new();
    private readonly TextDrawer textDrawer = new();
    private readonly ImmediateButton closeButton;
    private readonly Scroller scroller;
    private ProgressBar progressBar;
    private SpriteAnimation coinAnimation;
    private Rect windowArea, cardsArea;
    private float pixelsPerUnit, elapsedSeconds, scrolledBackPixels;

    internal PostcardVideo(Action<bool> onVideoEnded)
    {
        this.onVideoEnded = onVideoEnded;
        musicObject.Add<VideoMusic>();
        for (int i = 0; i < CardCount; i++) pictureDrawer.LoadTexture(GetCardPicturePath(i));
        foreach (string name in (string[])["UI/close", "UI/coin_turns", "UI/title_pelloran", "UI/evening_sky", "UI/evening_rays"]) pictureDrawer.LoadTexture(name);
        textDrawer.LoadFont(Constants.TitanOneFontPath);
        closeButton = new(default, pictureDrawer.GetTexture("UI/close"), 0, 0, false, 0, new(0.5f, 0.5f), 1, 0.6f, 0, 0, 0);
        closeButton.Listener = this;
        scroller = new(0, new(60, 60), 0);
        scroller.Listener = this;
        // Has to come last, because it sets properties of the close button and the scroller and
        // needs the coin's texture.
        UpdateLayout();
    }

    /// <summary>
    /// The attribute tells the compiler that both fields are set here, so the constructor doesn't
    /// have to assign them itself.
    /// </summary>
    [MemberNotNull(nameof(progressBar), nameof(coinAnimation))]
    private void UpdateLayout()
    {
        windowArea = Screen.WindowArea;
        pixelsPerUnit = Canvas.PixelsPerUnit;
        float middle = Screen.Width / 2f;
        cardsArea = windowArea with { Y = ConvertToPixelsY(120), Height = ConvertToPixelsY(250) };
        // The button is 40 units wide and starts 48 units from the right edge, which leaves a
        // margin of 8 units, as at the top.
        closeButton.X = Screen.Width - 48 * pixelsPerUnit;
        closeButton.Y = 8 * pixelsPerUnit;
        closeButton.Width = closeButton.Height = 40 * pixelsPerUnit;
        scroller.MaxOvershootPixels = CardSpacing * pixelsPerUnit / 3;
        // The bar reaches from 104 units left of the middle to 72 units right of it, and the coin
        // begins at 78. Both have their centre 44 units above the bottom edge, so a change to one
        // has to be matched in the other.
        Rect barArea = new(middle - 104 * pixelsPerUnit, Screen.Height - 54 * pixelsPerUnit, 176 * pixelsPerUnit, 20 * pixelsPerUnit);
        float border = 3 * pixelsPerUnit, fillingWidth = barArea.Width - 6 * pixelsPerUnit, fillingHeight = barArea.Height - 6 * pixelsPerUnit;
        Rect fillingArea = new(barArea.X + border, barArea.Y + border, fillingWidth, fillingHeight);
        Picture background = CreateSingleColorPicture("background", 91, 47, 15), filling = CreateSingleColorPicture("filling", 124, 214, 62);
        progressBar = new(background, barArea, filling, fillingArea, 1, 0, 1, Rect.WholePicture);
        Rect coinArea = new(middle + 78 * pixelsPerUnit, Screen.Height - 62 * pixelsPerUnit, 36 * pixelsPerUnit, 36 * pixelsPerUnit);
        coinAnimation = new(pictureDrawer.GetTexture("UI/coin_turns"), 8, 0.9f, 1, 8, coinArea);
    }

    /// <summary>
    /// Both outcomes end here, so that the music object is destroyed before the callback runs.
    /// </summary>
    private void EndVideo(bool isRewardEarned)
    {
        musicObject.Destroy();
        onVideoEnded(isRewardEarned);
    }

    /// <summary>
    /// Picture names begin at 1, so card 0 uses "Images/Postcards/1". Loading and drawing both use
    /// this method, so their paths agree.
    /// </summary>
    private static string GetCardPicturePath(int cardIndex) => $"Images/Postcards/{cardIndex + 1}";

    /// <summary>
    /// A single opaque pixel, stretched to the area in which it is drawn.
    /// </summary>
    private static Picture CreateSingleColorPicture(string name, byte red, byte green, byte blue) => new(name, 1, 1, [red, green, blue, 255]);

    private static float ConvertToPixelsY(float layoutY) => LayoutUnits.ScaleY(layoutY);

    // How far the row of cards has moved to the left, in pixels. It moves automatically, and the player can scroll it.
    private float ScrollOffsetPixels => elapsedSeconds / VideoSeconds * (CardCount - 1) * CardSpacing * pixelsPerUnit - scrolledBackPixels;

    /// <summary>
    /// The offset at which the last card is in the middle: 5 steps of 300 units, or 1500 units.
    /// </summary>
    private float MaxScrollOffsetPixels => (CardCount - 1) * CardSpacing * pixelsPerUnit;

    public void Step()
    {
        // Comes before the touches, so that they are compared with the current position of the
        // button.
        if (windowArea != Screen.WindowArea) UpdateLayout();
        elapsedSeconds += Clock.RealDeltaTime;
        foreach (Touch touch in Input.Touches)
        {
            // The vertical position is flipped because the button's Y counts from the top of the
            // screen.
            closeButton.HandleTouch(touch.Position.X, Screen.Height - touch.Position.Y, touch.Phase);
            // A touch that holds the close button must not move the cards too.
            if (!closeButton.IsPressed) scroller.HandleTouch(touch.Position, touch.Phase, cardsArea);
        }
        if (scroller.ContinueFling()) scrolledBackPixels = scroller.GetFlingPositionX();
        else if (scroller.ContinueBounceBack()) scrolledBackPixels = scroller.GetBounceBackPositionX();
        // The time is checked first, so a back key pressed in the frame in which the video
        // finishes doesn't cost the player the reward.
        if (elapsedSeconds >= VideoSeconds) EndVideo(true);
        else if (Input.TryConsumeBackKey()) EndVideo(false);
    }

    public void OnButtonClick(ImmediateButton button) => EndVideo(false);

    // ---- Scrolling

    public void OnScroll(float x, float y) =>
        scrolledBackPixels = Math.Clamp(
            scrolledBackPixels + x, ScrollOffsetPixels + scrolledBackPixels - MaxScrollOffsetPixels, ScrollOffsetPixels + scrolledBackPixels);

    /// <summary>
    /// The sum of ScrollOffsetPixels and scrolledBackPixels is the automatic movement alone. The
    /// limits keep the visible offset between 0 and MaxScrollOffsetPixels. After 7.5 seconds, at
    /// one pixel per unit, the automatic movement is 750, so scrolledBackPixels may lie between
    /// -750 and 750.
    /// </summary>
    public void OnFling(float startx, float starty, float velocityX, float velocityY) =>
        scroller.StartFling(
            scrolledBackPixels, 0, velocityX, 0, ScrollOffsetPixels + scrolledBackPixels - MaxScrollOffsetPixels,
            ScrollOffsetPixels + scrolledBackPixels, 0, 0);

    public void OnViewRectBounceChecking() { }
    public void onOutOfRectScroll() { }

    // ---- Drawing

    public void Draw()
    {
        pictureDrawer.DrawTexture("UI/evening_sky", windowArea, false);
        // The square turns, so it has to be larger than the window. Half its side is 0.8 of the
        // window's longer side, while a corner of the window is at most 0.71 of that side from its
        // middle, so no angle uncovers a corner.
        float raysSize = 1.6f * MathF.Max(windowArea.Width, windowArea.Height);
        Rect raysArea = new((Screen.Width - raysSize) / 2, (Screen.Height - raysSize) / 2, raysSize, raysSize);
        pictureDrawer.DrawTexture("UI/evening_rays", raysArea, elapsedSeconds * 5, new(0.5f, 0.5f));
        float titleWidth = 190 * pixelsPerUnit;
        pictureDrawer.DrawTexture("UI/title_pelloran", (Screen.Width - titleWidth) / 2, 16 * pixelsPerUnit, titleWidth, titleWidth * 0.3f);
        for (int i = 0; i < CardCount; i++) DrawCard(i);
        DrawRemainingTime();
        closeButton.Draw();
    }

    // Draws a slightly rotated card with its shadow. Cards are larger in the middle of the screen, and move more slowly there.
    private void DrawCard(int cardIndex)
    {
        // Positive for cards to the left of the middle. With an offset of 750 units, card 1 gets
        // 1.5 and card 4 gets -1.5.
        float cardsFromMiddle = ScrollOffsetPixels / (CardSpacing * pixelsPerUnit) - cardIndex; // the distance from the middle of the screen, in cards
        if (MathF.Abs(cardsFromMiddle) > 2) return;
        // The factors add up to 1, so a card at distance 1 stays there, while 0.5 becomes about
        // 0.29 and 2 becomes 5.3. The odd powers keep the sign.
        float easedDistance = cardsFromMiddle * cardsFromMiddle * cardsFromMiddle * 0.55f + cardsFromMiddle * 0.45f;
        // Full size in the middle, shrinking to 88 percent at a distance of one card and no
        // further.
        float cardScale = pixelsPerUnit * (1 - 0.12f * MathF.Min(1, MathF.Abs(cardsFromMiddle)));
        float width = CardWidth * cardScale, height = CardHeight * cardScale;
        float x = Screen.Width / 2f - easedDistance * CardSpacing * pixelsPerUnit - width / 2, y = cardsArea.Y + (cardsArea.Height - height) / 2;
        // Neighbouring cards lean in opposite directions, and each turns further as it moves away:
        // card 0 has -2.4 degrees in the middle and -8.4 one card to the left.
        float tiltDegrees = (cardIndex % 2 == 0 ? -CardTiltDegrees : CardTiltDegrees) - 6 * easedDistance;

        // Restored after the card is drawn. Otherwise its rotation would also affect the cards and
        // controls drawn after it.
        Matrix3x2 previousTransform = Gui.Transform;
        Gui.Rotate(tiltDegrees, new(x + width / 2, y + height / 2));
        Gui.FillRectangle(new(x + 5 * cardScale, y + 7 * cardScale, width, height), new(0.1f, 0.05f, 0.15f, 0.35f));
        Gui.FillRectangle(new(x, y, width, height), new(1, 0.98f, 0.93f));
        float border = CardBorder * cardScale;
        pictureDrawer.DrawTexture(GetCardPicturePath(cardIndex), x + border, y + border, width - 2 * border, height - 2 * border);
        Gui.Transform = previousTransform;
    }

    private void DrawRemainingTime()
    {
        progressBar.Draw(elapsedSeconds / VideoSeconds);
        coinAnimation.Draw();
        // Rounded up, so the text starts at 0:15 and still shows 0:01 when 0.8 seconds are left.
        int secondsLeft = (int)MathF.Ceiling(VideoSeconds - elapsedSeconds);
        Rect bar = progressBar.GetContainerArea();
        // With 32 more units, the text is 208 units wide and is centred on the screen, although
        // the bar itself isn't.
        Rect textArea = bar with { Y = bar.Y - 34 * pixelsPerUnit, Height = 30 * pixelsPerUnit, Width = bar.Width + 32 * pixelsPerUnit };
        // The same brown as the background of the progress bar (91, 47, 15), as fractions of 255.
        Color brown = new(0.357f, 0.184f, 0.059f);
        textDrawer.Draw(
            textArea, $"0:{secondsLeft:00}", Constants.TitanOneFontPath, (int)(22 * pixelsPerUnit), TextAlignment.Center, false,
            Color.White, 1.6f * pixelsPerUnit, brown, new(0, 2 * pixelsPerUnit), brown with { A = 0.5f });
    }
}

/// <summary>Plays the music of the video, unless the player has switched off all music.</summary>
internal sealed class VideoMusic : GameComponent
{
    public override void OnCreated()
    {
        // Without a sound source the object stays silent, and EndVideo can destroy it in the same
        // way.
        if (!Profile.Settings.IsMusicOn) return;
        SoundSource soundSource = Object.Add<SoundSource>();
        soundSource.Clip = Content.LoadSound(Constants.SoundFolder + "film");
        soundSource.Volume = Sounds.Music.MaxVolume;
        soundSource.PlaysDuringVideos = true;
        soundSource.Play();
    }
}
