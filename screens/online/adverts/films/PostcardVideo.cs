using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The game's own rewarded video: for fifteen seconds, it shows postcards of the town, which the player can scroll. Closing it early gives no reward.
/// </summary>
internal sealed class PostcardVideo : IFullScreenCover
{
    private const float VideoSeconds = 15;
    private const int CardCount = 6;

    // Sizes in units of the canvas.
    private const float CardWidth = 272, CardHeight = 196, CardBorder = 9, CardSpacing = 300;

    private static readonly Color brown = new(0.357f, 0.184f, 0.059f), green = new(0.486f, 0.839f, 0.243f);

    private readonly Action<bool> onVideoEnded;
    private readonly SceneObject musicObject = new("Film's music");
    private readonly Picture?[] cardPictures = [.. Enumerable.Range(1, CardCount).Select(static number => Content.LoadPicture($"Images/Postcards/{number}"))];
    private readonly LabelStyle timeStyle = new() { Font = Content.LoadFont(ScreenConstants.TitanOneFontPath), Alignment = TextAlignment.Center };
    private float elapsedSeconds;

    // The index of the card in the middle of the screen, or a value between two cards while the row moves.
    private float middleCardIndex;
    private float glideCardsPerSecond, lastTouchX;

    internal PostcardVideo(Action<bool> onVideoEnded)
    {
        this.onVideoEnded = onVideoEnded;
        musicObject.Add<VideoMusic>();
    }

    private void EndVideo(bool isRewardEarned)
    {
        musicObject.Destroy();
        onVideoEnded(isRewardEarned);
    }

    public void Step()
    {
        elapsedSeconds += Clock.RealDeltaTime;
        MoveCards();
        if (elapsedSeconds >= VideoSeconds) EndVideo(isRewardEarned: true);
        else if (Input.TryConsumeBackKey()) EndVideo(isRewardEarned: false);
    }

    // The row of cards moves automatically, and the player can drag it. When the finger is lifted, the row glides on with 40 % of the finger's speed, and
    // loses 40 % of that speed per second.
    private void MoveCards()
    {
        float seconds = Clock.RealDeltaTime;
        middleCardIndex += ((CardCount - 1) / VideoSeconds + glideCardsPerSecond) * seconds;
        glideCardsPerSecond *= 1 - 0.4f * seconds;
        foreach (Touch touch in Input.Touches)
        {
            float draggedCards = touch.Phase == TouchPhase.Began ? 0 : (lastTouchX - touch.Position.X) / (CardSpacing * Canvas.PixelsPerUnit);
            middleCardIndex += draggedCards;
            glideCardsPerSecond = touch.Phase == TouchPhase.Ended && seconds > 0 ? 0.4f * draggedCards / seconds : 0;
            lastTouchX = touch.Position.X;
        }
        middleCardIndex = Math.Clamp(middleCardIndex, 0, CardCount - 1);
    }

    // ---- Drawing

    public void Draw()
    {
        float pixelsPerUnit = Canvas.PixelsPerUnit, height = Screen.Height / pixelsPerUnit;
        Rect window = Screen.WindowArea;
        Gui.DrawPicture(Content.LoadPicture("UI/evening_sky"), window);

        // From here on, positions are in units of the canvas. They are measured from the middle of the upper edge.
        Matrix3x2 unitsToPixels = Gui.Transform = Matrix3x2.CreateScale(pixelsPerUnit) * Matrix3x2.CreateTranslation(Screen.Width / 2f, 0);
        float raysSize = 1.6f * MathF.Max(window.Width, window.Height) / pixelsPerUnit;
        Gui.Rotate(elapsedSeconds * 5, new(0, height / 2));
        Gui.DrawPicture(Content.LoadPicture("UI/evening_rays"), new(-raysSize / 2, (height - raysSize) / 2, raysSize, raysSize));
        Gui.Transform = unitsToPixels;
        Gui.DrawPicture(Content.LoadPicture("UI/title_pelloran"), new(-95, 16, 190, 57));
        for (int i = 0; i < CardCount; i++)
        {
            DrawCard(i, height * 245 / 480);
            Gui.Transform = unitsToPixels;
        }

        Gui.FillRectangle(new(-104, height - 54, 176, 20), brown);
        Gui.FillRectangle(new(-101, height - 51, 170 * elapsedSeconds / VideoSeconds, 14), green);
        int coinFrame = (int)(elapsedSeconds / 0.9f * 8) % 8;
        Gui.DrawPicture(Content.LoadPicture("UI/coin_turns"), new(78, height - 62, 36, 36), new(coinFrame / 8f, 0, 1 / 8f, 1));

        // Texts and buttons need positions in pixels.
        Gui.Transform = Matrix3x2.Identity;
        DrawRemainingTime(pixelsPerUnit);
        // The close button grows to its full size when the video begins.
        float buttonSize = EasingFunctions.EaseOutBounce(MathF.Min(elapsedSeconds, 0.6f), 0, 40 * pixelsPerUnit, 0.6f);
        float buttonMargin = 28 * pixelsPerUnit - buttonSize / 2;
        Rect buttonArea = new(Screen.Width - buttonMargin - buttonSize, buttonMargin, buttonSize, buttonSize);
        if (Gui.DrawButton(buttonArea, Content.LoadPicture("UI/close"))) EndVideo(isRewardEarned: false);
    }

    // Draws a slightly rotated card with its shadow. Cards are larger in the middle of the screen, and move more slowly there.
    private void DrawCard(int cardIndex, float centerY)
    {
        float cardsFromMiddle = middleCardIndex - cardIndex;
        if (MathF.Abs(cardsFromMiddle) > 2) return;
        float easedDistance = cardsFromMiddle * cardsFromMiddle * cardsFromMiddle * 0.55f + cardsFromMiddle * 0.45f;
        Gui.Transform = Matrix3x2.CreateScale(1 - 0.12f * MathF.Min(1, MathF.Abs(cardsFromMiddle)))
            * Matrix3x2.CreateRotation(((cardIndex % 2 == 0 ? -2.4f : 2.4f) - 6 * easedDistance) * WorldSpace.RadiansPerDegree)
            * Matrix3x2.CreateTranslation(-easedDistance * CardSpacing, centerY)
            * Gui.Transform;
        Rect card = new(-CardWidth / 2, -CardHeight / 2, CardWidth, CardHeight);
        Gui.FillRectangle(card with { X = card.X + 5, Y = card.Y + 7 }, new(0.1f, 0.05f, 0.15f, 0.35f));
        Gui.FillRectangle(card, new(1, 0.98f, 0.93f));
        Gui.DrawPicture(cardPictures[cardIndex], new(card.X + CardBorder, card.Y + CardBorder, CardWidth - 2 * CardBorder, CardHeight - 2 * CardBorder));
    }

    // Draws the remaining seconds with an outline and a shadow.
    private void DrawRemainingTime(float pixelsPerUnit)
    {
        string text = $"0:{MathF.Ceiling(VideoSeconds - elapsedSeconds):00}";
        timeStyle.FontSize = (int)(22 * pixelsPerUnit);
        ReadOnlySpan<(float X, float Y, Color Color)> layers =
            [(-1.6f, 0, brown), (1.6f, 0, brown), (0, -1.6f, brown), (0, 1.6f, brown), (0, 2, brown with { A = 0.5f }), (0, 0, Color.White)];
        foreach ((float x, float y, Color color) in layers)
        {
            timeStyle.Color = color;
            Rect area = new(Screen.Width / 2f + (x - 104) * pixelsPerUnit, Screen.Height + (y - 88) * pixelsPerUnit, 208 * pixelsPerUnit, 30 * pixelsPerUnit);
            Gui.DrawLabel(area, text, timeStyle);
        }
    }
}

/// <summary>Plays the music of the video, unless the player has switched off all music.</summary>
internal sealed class VideoMusic : GameComponent
{
    public override void OnCreated()
    {
        if (!Profile.Settings.IsMusicOn) return;
        SoundSource soundSource = Object.Add<SoundSource>();
        soundSource.Clip = Content.LoadSound(Constants.SoundFolder + "film");
        soundSource.Volume = Sounds.Music.MaxVolume;
        soundSource.PlaysDuringVideos = true;
        soundSource.Play();
    }
}
