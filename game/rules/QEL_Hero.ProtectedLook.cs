using Engine;

namespace Game;

// Shows by the hero's look whether anything can hurt him.
public sealed partial class QEL_Hero
{
    private const float PaleAlpha = 0.4f;

    /// <summary>Updates the hero's pale look for one frame. He gets his normal look back as soon as he isn't protected any more.</summary>
    /// <param name="bShowOriginal">Whether he gets his normal look back at once.</param>
    public void ReducingPlayerAlphaWhileUsingUseKey(bool bShowOriginal)
    {
        if (RunsThroughObstacles && !bShowOriginal)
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
