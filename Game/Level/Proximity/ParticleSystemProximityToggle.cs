using Quorvik.Core.Logging;

/// <summary>Emits particles on and below its object only while the player is near.</summary>
sealed class ParticleSystemProximityToggle : ProximityToggleableBase
{
    readonly List<ParticleEffect> m_particleSystems = [];

    protected override void Init()
    {
        Owner.GetAllBelow(m_particleSystems);
        if (m_particleSystems.Count == 0)
            Log.Warning(LogID.GAMEPLAY_SYSTEMS, Owner, "ParticleSystemProximityToggle missing ParticleSystems.");
    }

    protected override void Pause() => Emit(false);

    protected override void Resume() => Emit(true);

    void Emit(bool emits)
    {
        foreach (var effect in m_particleSystems)
        {
            effect.Emitting = emits;
            if (emits) effect.Prewarm = false;
        }
    }
}
