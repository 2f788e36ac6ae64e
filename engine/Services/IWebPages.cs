namespace Engine;

/// <summary>Shows web pages inside the game.</summary>
public interface IWebPages
{
    /// <summary>Creates a page on top of the current screen. It is hidden and empty at first.</summary>
    IWebPage CreatePage();
}

public interface IWebPage
{
    bool IsVisible { get; set; }

    /// <summary>Sets the distances between the page and the edges of the screen, in pixels.</summary>
    void SetMargins(int left, int top, int right, int bottom);

    void Load(string address);
    void Close();
}

public sealed class RecordedWebPages : IWebPages
{
    public List<RecordedWebPage> OpenedPages { get; } = [];

    public IWebPage CreatePage()
    {
        OpenedPages.Add(new());
        return OpenedPages[^1];
    }
}

public sealed class RecordedWebPage : IWebPage
{
    public bool IsVisible { get; set; }
    public bool IsClosed { get; private set; }
    public (int Left, int Top, int Right, int Bottom) Margins { get; private set; }
    public string? Address { get; private set; }

    public void SetMargins(int left, int top, int right, int bottom) => Margins = (left, top, right, bottom);

    public void Load(string address) => Address = address;

    public void Close()
    {
        IsClosed = true;
        IsVisible = false;
    }
}
