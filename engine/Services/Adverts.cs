namespace Engine;

/// <summary>Adverts that cover the screen for a while: pictures and videos.</summary>
public interface IAdverts
{
    /// <summary>Creates a picture that is shown between two screens.</summary>
    IAdvert Interstitial(string unit);

    /// <summary>Creates a video that the player starts himself, for a reward at its end.</summary>
    IAdvert RewardedVideo(string unit);
}

/// <summary>One picture or video. Its events are raised between two frames.</summary>
public interface IAdvert
{
    bool Ready { get; }

    event Action<AdvertEvent>? EventRaised;

    void Load();
    void Show();
    void Destroy();
}

/// <summary>The events of an advert. Earned may come before or after Closed.</summary>
public enum AdvertEvent { Loaded, FailedToLoad, Opening, Earned, Closed, FailedToShow }

/// <summary>Adverts for tests. The test itself raises the events of the last one of each kind.</summary>
public sealed class RecordedAdverts : IAdverts
{
    public List<RecordedAdvert> Interstitials { get; } = [];
    public List<RecordedAdvert> Videos { get; } = [];

    public IAdvert Interstitial(string unit) => Made(Interstitials);

    public IAdvert RewardedVideo(string unit) => Made(Videos);

    private static RecordedAdvert Made(List<RecordedAdvert> list)
    {
        list.Add(new());
        return list[^1];
    }
}

public sealed class RecordedAdvert : IAdvert
{
    public int Loads { get; private set; }
    public int Shows { get; private set; }
    public bool Destroyed { get; private set; }
    public bool Ready { get; private set; }

    public event Action<AdvertEvent>? EventRaised;

    public void Load() => Loads++;

    public void Show() => Shows++;

    public void Destroy() => (Destroyed, Ready) = (true, false);

    public void RaiseEvent(AdvertEvent news)
    {
        Ready = news == AdvertEvent.Loaded || Ready && news != AdvertEvent.Closed;
        EventRaised?.Invoke(news);
    }
}
