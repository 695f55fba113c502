using Quorvik.Core;
using Quorvik.UI;

/// <summary>Lets all particles below it obey the soft masks above them. Those that come later have to wait until it is next on.</summary>
sealed class CanvasParticleSoftMaskable : Component
{
    protected override void OnEnable() => RefreshSoftMaskable();

    public void RefreshSoftMaskable()
    {
        using var effects = new ListPoolScope<ParticleEffect>();
        Owner.GetAllBelow(effects.List);
        foreach (var effect in effects.List)
            if (effect.Owner.Get<SoftMaskable>() == null) effect.Owner.Add(new SoftMaskable());
    }
}
