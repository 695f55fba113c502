using Quorvik.Core;
using Quorvik.UI;

/// <summary>
/// Applies the soft masks above it to all particle effects below it. Effects that are added later are included when the component is
/// enabled again.
/// </summary>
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
