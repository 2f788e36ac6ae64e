/*
 * Shows a web page as rows of the game's own widgets instead of in a browser. Loading starts a
 * coroutine that clears the old rows, waits for the reply, has PageParser split it into blocks and
 * copies one template row per block. The margins are kept as fractions and applied again in each
 * frame, so the frame follows changes in the panel's size.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Shows web pages inside the game, because a browser would cover it.</summary>
public sealed class InGamePages : IWebPages
{
    public IWebPage CreatePage() => Panel.Load("WebPage").Get<InGamePage>()!;
}

/// <summary>Loads a web page and shows its text with the game's own widgets.</summary>
public sealed class InGamePage : PanelComponent, IWebPage
{
    private readonly List<SceneObject> lineObjects = [];
    private Widget pageFrame = null!;
    private Text statusText = null!;
    private SceneObject lineContainer = null!;

    /// <summary>The left, top, right and bottom margins of the page, as fractions of the screen size.</summary>
    private Vector4 marginFractions;

    /// <summary>
    /// Goes up with each load, so that a reply to an earlier load can be recognised and dropped.
    /// </summary>
    private int latestRequestNumber;

    bool IWebPage.IsVisible
    {
        get => Object.IsActive;
        set => Object.IsActive = value;
    }

    public override void OnCreated()
    {
        pageFrame = Object.GetWidget<Widget>("Frame");
        lineContainer = pageFrame.Object.GetWidget("View/Rows");
        statusText = pageFrame.Object.GetWidget<Text>("State");
    }

    protected override void OnOpened() => UpdateLayout();

    public override void FrameStep() => UpdateLayout();

    public void SetMargins(int left, int top, int right, int bottom)
    {
        marginFractions = new Vector4(left, top, right, bottom) / new Vector4(Screen.Width, Screen.Height, Screen.Width, Screen.Height);
        // Before OnCreated has found the frame, the margins are only stored, and OnOpened applies
        // them.
        if (pageFrame is not null) UpdateLayout();
    }

    public void Load(string address) => CoroutineRunner.StartCoroutine(FetchPage(address));

    public void Close() => Object.Destroy();

    private void UpdateLayout()
    {
        Vector2 panelSize = Object.Get<Widget>()!.Size;
        pageFrame.Size = panelSize * new Vector2(1 - marginFractions.X - marginFractions.Z, 1 - marginFractions.Y - marginFractions.W);
        // Moves the centre by half the difference of opposite margins. With a width of 1000, left
        // 0.2 and right 0.1, the frame is 700 wide and moves 50 to the right.
        pageFrame.AnchoredPosition = panelSize * new Vector2(marginFractions.X - marginFractions.Z, marginFractions.W - marginFractions.Y) / 2;
    }

    private IEnumerator<Wait> FetchPage(string address)
    {
        int requestNumber = ++latestRequestNumber;
        RemoveLines();
        statusText.Value = ScreenTexts.Loading;
        WebReply reply = Web.Get(address, replyLanguageCode: Device.GetLanguageCode(Language.Name));
        yield return reply.WaitUntilDone;
        // During the wait, the page may have been closed or another load started, whose rows would
        // mix with these.
        if (IsRemoved || requestNumber != latestRequestNumber) yield break;

        List<PageBlock> blocks = reply.IsSuccess ? PageParser.ParsePage(reply.Text, new(address)) : [];
        // A failed request and a page without text both end here with no blocks.
        statusText.Value = blocks.Count == 0 ? ScreenTexts.ConnectionFailed : "";
        foreach (PageBlock block in blocks) AddLine(block);
    }

    private void AddLine(PageBlock block)
    {
        // The container needs a template named after each PageBlockKind value.
        SceneObject line = lineContainer.GetWidget(block.Kind.ToString()).Copy(lineContainer);
        lineObjects.Add(line);
        Text text = line.GetWidget<Text>("Words");
        text.Value = block.Text;
        Widget lineWidget = line.Get<Widget>()!;
        // The height depends on the text, so the text must be set first.
        lineWidget.Size = lineWidget.Size with { Y = text.TextSize.Y };
        if (block.Address is { } address) line.Get<Button>()!.OnTap = () => ExternalLinks.TryOpen(address);
        line.IsActive = true;
    }

    private void RemoveLines()
    {
        foreach (SceneObject line in lineObjects) line.Destroy();
        lineObjects.Clear();
    }
}
