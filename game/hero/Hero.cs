using Engine;

namespace Game;

/// <summary>The hero: his character, his body, his place in the streets, and his animation.</summary>
internal sealed class Hero(PelloranGame game)
{
    internal Town Town => game.Town;
    internal Run Run => game.Run;
    internal Levels Levels => game.Levels;
    internal Profile Profile => game.Profile;
    internal Online Online => game.Online;
    internal Sounds Sounds => game.Sounds;
    internal GamePictures Pictures => game.Pictures;
    internal GameLanguage Language => game.Language;

#nullable disable annotations

    /// <summary>The hero's model.</summary>
    internal SceneObject Model { get; private set; }

    /// <summary>Where the hero is in the streets, and how fast he runs.</summary>
    internal RunnerPath Path { get; set; }

#nullable restore annotations

    // ---- The hero: his character, his body, and the camera behind him

    internal PlayableCharacters Characters => field ??= new(this);
    internal HeroBody Body => field ??= new(this);
    internal HeroAnimationControl AnimationControl => Body.AnimationControl;
    internal Animator Animator => AnimationControl.Animator!;
    internal CharacterShadows Shadows => field ??= new(this);

    // ---- Events that concern several subjects

    /// <summary>The hero's animation, which <see cref="HeroAnimationControl"/> passes to his animator once a frame.</summary>
    internal CharacterAnimation AnimationState { get; private set; }

    internal void Animate(CharacterAnimation animation) => AnimationState = animation;

    /// <summary>Lets the hero appear with another model.</summary>
    internal void UseModel(SceneObject model)
    {
        Model = model;
        Model.Position = Robbery.HeroStartPosition;
        Model.LocalEulerAngles = new(0, -30, 0);
        if (game.Town.CameraControl?.FollowCamera is { } cameraFollow) cameraFollow.HeroModel = Model;
        Body.PrepareModel();
        if (game.Run.IsChase || game.Run.LevelIndex <= Lesson.KickIndex || Screens.CurrentScreen == GameScreen.Home) game.Town.ResetHomeSquare(keepsRobberIndex: true);
        game.Run.Speed.ApplyHeroAbilities();
        Shadows.AddHeroShadows();
        game.Sounds.UpdateHeroVoice();
    }
}
