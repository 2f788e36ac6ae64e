namespace Game;

/// <summary>What belongs to the player: his progress, possessions and settings.</summary>
internal sealed class Profile(PelloranGame game)
{
    internal Hero Hero => game.Hero;
    internal Town Town => game.Town;
    internal Run Run => game.Run;
    internal Levels Levels => game.Levels;
    internal Online Online => game.Online;
    internal Sounds Sounds => game.Sounds;
    internal GamePictures Pictures => game.Pictures;
    internal GameLanguage Language => game.Language;

    internal OwnedCharacters OwnedCharacters => field ??= new();
    internal PlayerSettings Settings => field ??= new();
    internal NickName NickName => field ??= new();

#nullable disable annotations

    internal Lives Lives { get; set; }

#nullable restore annotations

    // ---- The player's progress and possessions

    internal PlayerRecords Records => field ??= new();
    internal UnlockedFeatures UnlockedFeatures => field ??= new(this);
    internal Upgrades Upgrades => field ??= new(this);
    internal ShopItems ShopItems => field ??= new(Upgrades);
    internal WheelSpins WheelSpins => field ??= new();
    internal UnpaidPrize UnpaidPrize => field ??= new();
}
