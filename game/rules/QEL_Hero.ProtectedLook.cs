using Engine;

namespace Game;

// The hero's look shows whether anything can hurt him.
public sealed partial class QEL_Hero
{
    private const float PaleAlpha = 0.4f;

    /// <summary>Updates the hero's pale look for one frame. True restores his normal look at once.</summary>
    public void ReducingPlayerAlphaWhileUsingUseKey(bool bShowOriginal)
    {
        if (RunsThroughObstacles && !bShowOriginal)
        {
            float end = bInvisibleMode
                ? QEL_Constants.fInvisbleMode_StartTime + QEL_GameView.fUpdateInvisiblePowerValueOnHitonly
                : QEL_Constants.useKeyLifeStartTime + QEL_Constants.useKeyTotLifeTime;
            setMaterial(InvulnerableLook.IsPale(end - Now, bInvisibleMode) ? pHeroTransperent_Material : pHeroMaterials[nHeroIndex]);
            return;
        }
        setMaterial(pHeroMaterials.ElementAtOrDefault(nHeroIndex));
        if (!bShowOriginal) playSound(SoundIdx.Sound_Invinsible, 0.8f);
        bReduceAlpha = false;
    }

    private void setMaterial(Material? look)
    {
        if (look is null || pHero_MeshRenderer is not { } skin) return;
        if (look == pHeroTransperent_Material) (look.Color, look.Picture) = (look.Color with { A = PaleAlpha }, pHeroMaterials[nHeroIndex]?.Picture);
        skin.Material = look;
    }
}
