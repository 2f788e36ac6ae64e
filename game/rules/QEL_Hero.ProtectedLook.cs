using Engine;

namespace Game;

// Shows by the hero's look whether he is protected.
public sealed partial class QEL_Hero
{
    private const float PaleAlpha = 0.4f;

    /// <summary>Updates the hero's look: pale while nothing can hurt him, otherwise normal.</summary>
    /// <param name="bShowOriginal">Whether to restore his normal look at once.</param>
    public void ReducingPlayerAlphaWhileUsingUseKey(bool bShowOriginal)
    {
        if (CanRunThroughObstacles && !bShowOriginal)
        {
            float protectionEnd = bInvisibleMode
                ? QEL_Constants.fInvisbleMode_StartTime + QEL_GameView.fUpdateInvisiblePowerValueOnHitonly
                : QEL_Constants.useKeyLifeStartTime + QEL_Constants.useKeyTotLifeTime;
            SetHeroMaterial(InvulnerableLook.IsPale(protectionEnd - GameTime, bInvisibleMode) ? pHeroTransperent_Material : pHeroMaterials[nHeroIndex]);
            return;
        }
        SetHeroMaterial(pHeroMaterials.ElementAtOrDefault(nHeroIndex));
        if (!bShowOriginal) playSound(SoundIdx.Sound_Invinsible, 0.8f);
        bReduceAlpha = false;
    }

    private void SetHeroMaterial(Material? material)
    {
        if (material is null || pHero_MeshRenderer is not { } renderer) return;
        if (material == pHeroTransperent_Material)
        {
            material.Color = material.Color with { A = PaleAlpha };
            material.Picture = pHeroMaterials[nHeroIndex]?.Picture;
        }
        renderer.Material = material;
    }
}
