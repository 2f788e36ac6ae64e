using Engine;

namespace Game;

// Shows by the hero's look whether he is protected.
public sealed partial class Hero
{
    private const float PaleAlpha = 0.4f;

    /// <summary>Updates the hero's look: pale while nothing can hurt him, otherwise normal.</summary>
    /// <param name="endsProtectedLook">Whether to restore his normal look at once.</param>
    internal void UpdateProtectedLook(bool endsProtectedLook = false)
    {
        if (CanRunThroughObstacles && !endsProtectedLook)
        {
            float protectionEnd = PowerUps.HasShield ? PowerUps.ShieldEndTime : ReviveTimerStartTime + ReviveTimerSeconds;
            SetHeroMaterial(InvulnerableLook.IsPale(protectionEnd - GameTime, PowerUps.HasShield) ? PaleMaterial : CharacterMaterials[CharacterIndex]);
            return;
        }
        SetHeroMaterial(CharacterMaterials.ElementAtOrDefault(CharacterIndex));
        if (!endsProtectedLook) PlaySound(SoundEffect.Invulnerable, 0.8f);
        HasProtectedLook = false;
    }

    private void SetHeroMaterial(Material? material)
    {
        if (material is null || BodyRenderer is not { } renderer) return;
        if (material == PaleMaterial)
        {
            material.Color = material.Color with { A = PaleAlpha };
            material.Picture = CharacterMaterials[CharacterIndex]?.Picture;
        }
        renderer.Material = material;
    }
}
