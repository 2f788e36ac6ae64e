namespace Engine;

/// <summary>Adverts that cover the screen for a while: pictures and videos.</summary>
public interface IAdverts
{
    /// <summary>Creates a picture that is shown between two screens.</summary>
    IAdvert CreateInterstitial(string unit);

    /// <summary>Creates a video that the player starts himself, for a reward at its end.</summary>
    IAdvert CreateRewardedVideo(string unit);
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
public enum AdvertEvent { Loaded, FailedToLoad, Opening, RewardEarned, Closed, FailedToShow }

/// <summary>Adverts for tests. The test itself raises the events of the last one of each kind.</summary>
public sealed class RecordedAdverts : IAdverts
{
    public List<RecordedAdvert> Interstitials { get; } = [];
    public List<RecordedAdvert> Videos { get; } = [];

    public IAdvert CreateInterstitial(string unit) => AddAdvert(Interstitials);

    public IAdvert CreateRewardedVideo(string unit) => AddAdvert(Videos);

    private static RecordedAdvert AddAdvert(List<RecordedAdvert> list)
    {
        list.Add(new());
        return list[^1];
    }
}

public sealed class RecordedAdvert : IAdvert
{
    public int LoadCount { get; private set; }
    public int ShowCount { get; private set; }
    public bool IsDestroyed { get; private set; }
    public bool Ready { get; private set; }

    public event Action<AdvertEvent>? EventRaised;

    public void Load() => LoadCount++;

    public void Show() => ShowCount++;

    public void Destroy() => (IsDestroyed, Ready) = (true, false);

    public void RaiseEvent(AdvertEvent news)
    {
        Ready = news == AdvertEvent.Loaded || Ready && news != AdvertEvent.Closed;
        EventRaised?.Invoke(news);
    }
}
