using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Shows web pages of the game's server inside the game. The screens draw a frame for such a page. A browser would cover the game, and the frame
/// would stay empty.
/// </summary>
public sealed class InGamePages : IWebPages
{
    public IWebPage CreatePage() => Panel.Load("WebPage").Get<InGamePage>()!;
}

/// <summary>Loads a web page and shows its text with the game's own widgets.</summary>
public sealed class InGamePage : Component, IWebPage
{
    private readonly List<SceneObject> lines = [];
    private Widget frame = null!;
    private Text state = null!;
    private SceneObject rows = null!;

    /// <summary>The left, top, right and bottom margins, as fractions of the screen size, because this size can change.</summary>
    private Vector4 margins;

    private int latestRequest;

    public bool IsVisible
    {
        get => Object.IsActive;
        set => Object.IsActive = value;
    }

    public override void OnCreated()
    {
        frame = Object.GetWidget<Widget>("Frame");
        rows = frame.Object.GetWidget("View/Rows");
        state = frame.Object.GetWidget<Text>("State");
    }

    public override void OnShown() => UpdateLayout();

    public override void FrameStep() => UpdateLayout();

    public void SetMargins(int left, int top, int right, int bottom)
    {
        margins = new Vector4(left, top, right, bottom) / new Vector4(Screen.Width, Screen.Height, Screen.Width, Screen.Height);
        if (frame is not null) UpdateLayout();
    }

    public void Load(string address) => Coroutiner.StartCoroutine(Fetch(address));

    public void Close() => Object.Destroy();

    private void UpdateLayout()
    {
        Vector2 whole = Object.Get<Widget>()!.Size;
        frame.Size = whole * new Vector2(1 - margins.X - margins.Z, 1 - margins.Y - margins.W);
        frame.AnchoredPosition = whole * new Vector2(margins.X - margins.Z, margins.W - margins.Y) / 2;
    }

    private IEnumerator<Wait> Fetch(string address)
    {
        int request = ++latestRequest;
        Clear();
        state.Value = QEL_Constants.Loading;
        WebReply reply = Web.Get(address, language: Device.GetLanguageCode(QEL_GameView.sLanguages[QEL_GameView.selectedLanguage]));
        yield return reply.WaitUntilDone;
        if (IsRemoved || request != latestRequest) yield break;

        List<PageBlock> page = reply.IsSuccess ? PageParser.Read(reply.Text, new(address)) : [];
        state.Value = page.Count == 0 ? QEL_Constants.ConnectionFailed : "";
        foreach (PageBlock block in page) AddLine(block);
    }

    private void AddLine(PageBlock block)
    {
        SceneObject line = rows.GetWidget(block.Kind.ToString()).Copy(rows);
        lines.Add(line);
        Text words = line.FindInChildren<Text>(hidden: true)!;
        words.Value = block.Text;
        Widget place = line.Get<Widget>()!;
        place.Size = place.Size with { Y = words.TextSize.Y };
        if (block.Address is { } target) line.Get<PageLink>()!.Address = target;
        line.IsActive = true;
    }

    private void Clear()
    {
        foreach (SceneObject line in lines) line.Destroy();
        lines.Clear();
    }

    /// <summary>Opens the tapped link in the browser.</summary>
    public void Follow()
    {
        if (TapDispatcher.LastButton?.Get<PageLink>() is { Address: { Length: > 0 } target }) QEL_GameView.openLink(target);
    }
}

/// <summary>Stores the address to which a line of a web page leads.</summary>
public sealed class PageLink : Component
{
    public string Address = "";
}
