using Engine;

namespace Game;

/// <summary>
/// The game brings its own film, so there always is one; it asks for nothing and sends nothing. Pictures between the
/// screens come from whoever keeps the server, if he has any.
/// </summary>
internal sealed class OwnAdverts : IAdverts
{
    public IAdvert Interstitial(string unit) => new PictureAdvert();

    public IAdvert RewardedVideo(string unit) => new Film();

    /// <summary>What both have in common: they come down over the game, and say so.</summary>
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
            QEL_Constants.isButtonClicked = false; // a finger may still lie on the cross, and nobody will see it lifted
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
