using Engine;

namespace Game;

/// <summary>Creates the game's own adverts: a built-in rewarded video, which needs no network, and advert pictures from the server.</summary>
internal sealed class BuiltInAdverts : IAdverts
{
    public IAdvert CreateInterstitial(string adUnitId) => new PictureAdvert();

    public IAdvert CreateRewardedVideo(string adUnitId) => new BuiltInVideo();

    /// <summary>Base class for advert pictures and videos. Shows the advert over the whole game, and raises its events.</summary>
    internal abstract class FullScreenAdvert : IAdvert
    {
        public bool IsReady { get; protected set; }

        public event Action<AdvertEvent>? EventRaised;

        public abstract void Load();

        protected abstract IFullScreenCover CreateFullScreenCover();

        public void Show()
        {
            if (!IsReady || FullScreenCover.IsShown)
            {
                RaiseEvent(AdvertEvent.FailedToShow);
                return;
            }
            IsReady = false;
            RaiseEvent(AdvertEvent.Opening);
            FullScreenCover.Show(CreateFullScreenCover());
        }

        public void Destroy() => IsReady = false;

        protected void RaiseEvent(AdvertEvent advertEvent) => EventRaised?.Invoke(advertEvent);

        protected void OnLoadingEnded(bool isSuccess)
        {
            IsReady = isSuccess;
            RaiseEvent(isSuccess ? AdvertEvent.Loaded : AdvertEvent.FailedToLoad);
        }

        protected void CloseAdvert(bool isRewardEarned)
        {
            FullScreenCover.Hide();
            if (isRewardEarned) RaiseEvent(AdvertEvent.RewardEarned);
            RaiseEvent(AdvertEvent.Closed);
        }
    }

    private sealed class BuiltInVideo : FullScreenAdvert
    {
        public override void Load() => MainThread.Post(() => OnLoadingEnded(true));

        protected override IFullScreenCover CreateFullScreenCover() => new PostcardVideo(CloseAdvert);
    }
}
