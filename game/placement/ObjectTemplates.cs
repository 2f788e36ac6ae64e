using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// One original of each ball, bottle, item and other object, at the place of unused objects. The streets get copies, because loading an object takes too
/// long for one frame.
/// </summary>
public sealed partial class ObjectTemplates
{
    /// <summary>The position of unused objects, out of the player's sight.</summary>
    internal static readonly Vector3 UnusedObjectPosition = new(300, -100, 300);

    internal SceneObject Basketball = null!, Football = null!, RugbyBall = null!, PlasticBall = null!;

    internal SceneObject Bottle = null!, YellowBottle = null!, VioletBottle = null!, BowlingPin = null!;
    internal SceneObject Vase = null!, Plunger = null!, Mallet = null!;

    internal SceneObject BrokenBottle = null!, BrokenYellowBottle = null!, BrokenVioletBottle = null!;
    internal SceneObject BrokenBowlingPin = null!, BrokenVase = null!, BrokenPlunger = null!, BrokenMallet = null!;

    internal SceneObject Diamond = null!, Pendant = null!, Ring = null!, Hat = null!, Sunglasses = null!;
    internal SceneObject Carcanet = null!, Torc = null!, Necklace = null!;

    internal SceneObject Purse = null!, Gate = null!, AlleyGate = null!;
    internal SceneObject BringBackLight = null!, Glow = null!;

    // ---- Creating the objects

    internal void Load()
    {
        Football = CreateHiddenObject("Objects/Kick_FootBall");
        Basketball = CreateHiddenObject("Objects/Kick_BasketBall");
        RugbyBall = CreateHiddenObject("Objects/Kick_RugbyBall");
        PlasticBall = CreateHiddenObject("Objects/Kick_PlasticBall");

        Bottle = CreateHiddenObject("Objects/Throw_Bottle");
        BrokenBottle = CreateHiddenObject("Objects/Throw_BottleCrackAnim");
        YellowBottle = CreateHiddenObject("Objects/Sec_Throw_Bottle");
        VioletBottle = CreateHiddenObject("Objects/thirdBot");
        BowlingPin = CreateHiddenObject("Objects/fourthBot");
        Vase = CreateHiddenObject("Objects/fifthBot");
        Plunger = CreateHiddenObject("Objects/sixthBot");
        Mallet = CreateHiddenObject("Objects/seventhBot");
        BrokenYellowBottle = CreateHiddenObject("Objects/YellowBottleCrackAnim");
        BrokenVioletBottle = CreateHiddenObject("Objects/VioletBottleCrackAnim");
        BrokenBowlingPin = CreateHiddenObject("Objects/BowlingPinCrackAnim");
        BrokenVase = CreateHiddenObject("Objects/flowervaseCrackAnim");
        BrokenPlunger = CreateHiddenObject("Objects/PlungerCrackAnim");
        BrokenMallet = CreateHiddenObject("Objects/MalletCrackAnim");

        Diamond = CreateUnusedObject("Objects/col_Dimond");
        Carcanet = CreateUnusedObject("Objects/col_Carcanet");
        Torc = CreateUnusedObject("Objects/col_Torc");
        Necklace = CreateUnusedObject("Objects/col_Necklaces");
        Pendant = CreateUnusedObject("Objects/col_Chain");
        Sunglasses = CreateUnusedObject("Objects/col_Cooler");
        Ring = CreateUnusedObject("Objects/col_Ring");
        Hat = CreateUnusedObject("Objects/col_Hat");

        Purse = SetCollisionLayer(CreateUnusedObject("Objects/Bag"));
        Gate = CreateUnusedObject("Objects/EndWall");
        AlleyGate = CreateUnusedObject("SingleLaneObjects/Prefabs/EndWall");
        BringBackLight = CreateUnusedObject("Objects/BB_Destination");
        // Hide this template so that its size doesn't pulse. Otherwise copies would start in the middle of the pulse and grow with every use.
        Glow = CreateHiddenObject("Objects/Glow_Spin");
    }

    /// <summary>Adds a sound that is repeated until it is stopped. It can only be heard near the object.</summary>
    internal static void AddLoopingSound(SceneObject sceneObject, string soundName, float volume, float fullVolumeDistance, float silentDistance)
    {
        SoundSource source = sceneObject.GetOrAdd<SoundSource>();
        source.Clip = Content.LoadSound(Constants.SoundFolder + soundName);
        source.Volume = volume;
        source.Loops = true;
        source.IsPositional = true;
        source.FullVolumeDistance = fullVolumeDistance;
        source.SilentDistance = silentDistance;
    }

    internal static SceneObject[] CreateCopies(int objectId, SceneObject model, int count)
    {
        var copies = new SceneObject[count];
        for (int i = 0; i < count; i++)
        {
            copies[i] = model.Copy();
            copies[i].Name = objectId.ToString(CultureInfo.InvariantCulture);
        }
        model.Destroy();
        return copies;
    }

    /// <summary>Creates an object for later use, out of the player's sight.</summary>
    internal static SceneObject CreateUnusedObject(string prefabPath)
    {
        SceneObject sceneObject = Content.LoadPrefab(prefabPath)?.CreateObject()
            ?? throw new InvalidDataException($"the game cannot start without {prefabPath}");
        (sceneObject.Position, sceneObject.Rotation) = (UnusedObjectPosition, Quaternion.Identity);
        return sceneObject;
    }

    internal static SceneObject CreateHiddenObject(string prefabPath)
    {
        SceneObject sceneObject = CreateUnusedObject(prefabPath);
        sceneObject.IsActive = false;
        return sceneObject;
    }

    /// <summary>Puts an object on the layer for collisions with runners.</summary>
    internal static SceneObject SetCollisionLayer(SceneObject sceneObject)
    {
        sceneObject.Layer = Layers.FindNumberOrDefault(Constants.CollisionLayer);
        return sceneObject;
    }
}
