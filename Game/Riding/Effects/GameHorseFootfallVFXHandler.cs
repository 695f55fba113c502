/// <summary>Throws up what a hoof strikes: dust, grass, splashes.</summary>
sealed class GameHorseFootfallVFXHandler : Component
{
    public required GameHorseController HorseController { get; init; }
    /// <summary>Tried in order.</summary>
    public required GroundTypeFootfallFXSetup[] FootfallFXSetups { get; init; }

    /// <summary>What belongs to some kinds of ground, slowest first.</summary>
    public sealed record GroundTypeFootfallFXSetup(GroundTypeMask GroundTypeMask, params FootfallFXSetup[] FootfallFXSetups);

    /// <summary>Effects for horses up to a speed; those that slide faster than the threshold in a sharp turn throw up more.</summary>
    public readonly record struct FootfallFXSetup(
        float MaxSpeed, float SidewaySpeedThreshold,
        ParticleEffect? FrontLegParticle, ParticleEffect? BackLegParticle, ParticleEffect? SidewayFrontLegParticle,
        ParticleEffect? SidewayBackLegParticle, int EmitCount);

    /// <summary>Feet 0 and 1 are in front. At most one effect answers.</summary>
    public void OnFootfallTriggered(int footIndex, GroundType groundType, Vector3 hitPoint)
    {
        if (Choose(groundType) is not { } setup) return;
        bool slides = HorseController.IsReallyQuickTurning && MathF.Abs(HorseController.CurrentSidewaysSpeed) > setup.SidewaySpeedThreshold,
            isFront = footIndex < 2;
        var effect = slides
            ? isFront ? setup.SidewayFrontLegParticle : setup.SidewayBackLegParticle
            : isFront ? setup.FrontLegParticle : setup.BackLegParticle;
        effect?.Emit(setup.EmitCount, hitPoint, HorseController.CharacterMotor.Velocity);
    }

    internal FootfallFXSetup? Choose(GroundType groundType)
    {
        foreach (var ground in FootfallFXSetups)
        {
            if (((int)ground.GroundTypeMask & 1 << (int)groundType) == 0) continue;
            foreach (var setup in ground.FootfallFXSetups)
                if (HorseController.CurrentAnimationSpeed <= setup.MaxSpeed) return setup;
        }
        return null;
    }
}
