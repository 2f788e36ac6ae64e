using Engine;

namespace Game;

/// <summary>
/// The game's own adverts. Its rewarded video is part of the game, so one is always available, and nothing is downloaded or
/// sent for it. Pictures between the screens come from the operator of the server, if he provides any.
/// </summary>
internal sealed class OwnAdverts : IAdverts
{
    public IAdvert Interstitial(string unit) => new PictureAdvert();

    public IAdvert RewardedVideo(string unit) => new Film();

    /// <summary>The common part of pictures and videos. They cover the whole game, and raise the events of an advert.</summary>
    internal abstract class Covering : IAdvert
    {
        public bool Ready { get; protected set; }

        public event Action<AdvertNews>? Told;

        public abstract void Load();

        protected abstract ICurtain Made();

        public void Show()
        {
            if (!Ready || Curtain.Down)
            {
                Tell(AdvertNews.FailedToShow);
                return;
            }
            Ready = false;
            Tell(AdvertNews.Opening);
            Curtain.Lower(Made());
        }

        public void Destroy() => Ready = false;

        protected void Tell(AdvertNews news) => Told?.Invoke(news);

        protected void Arrive(bool there)
        {
            Ready = there;
            Tell(there ? AdvertNews.Loaded : AdvertNews.FailedToLoad);
        }

        protected void End(bool earned)
        {
            Curtain.Raise();
            QEL_Constants.isButtonClicked = false; // the finger may still press the close button, and no button will notice when it is lifted
            if (earned) Tell(AdvertNews.Earned);
            Tell(AdvertNews.Closed);
        }
    }

    private sealed class Film : Covering
    {
        public override void Load() => MainThread.Post(() => Arrive(true));

        protected override ICurtain Made() => new PostcardFilm(End);
    }
}
