using HorseMotion;

/// <summary>Plays particle effects where a hoof hits the ground: dust, grass or splashes.</summary>
sealed class GameHorseFootfallVFXHandler : Component
{
    static readonly FootfallSetup[] s_footfallSetups =
    [
        Setup(Hoof.RightFore, Bone.ForeHoofR, Bone.ForeCannonR), Setup(Hoof.LeftFore, Bone.ForeHoofL, Bone.ForeCannonL),
        Setup(Hoof.RightHind, Bone.HindHoofR, Bone.HindCannonR), Setup(Hoof.LeftHind, Bone.HindHoofL, Bone.HindCannonL),
    ];

    public required GameHorseController HorseController { get; init; }
    public FootfallSetup[] FootfallSetups => s_footfallSetups;
    /// <summary>The first entry that matches the ground is used.</summary>
    public required GroundTypeFootfallFXSetup[] FootfallFXSetups { get; init; }

    /// <summary>The effects for some types of ground, sorted by speed.</summary>
    public sealed record GroundTypeFootfallFXSetup(GroundTypeMask GroundTypeMask, params FootfallFXSetup[] FootfallFXSetups);

    /// <summary>
    /// The effects for horses up to a certain speed. Horses that slide faster than the threshold in a sharp turn use the stronger ones.
    /// </summary>
    public readonly record struct FootfallFXSetup(
        float MaxSpeed, float SidewaySpeedThreshold,
        ParticleEffect? FrontLegParticle, ParticleEffect? BackLegParticle, ParticleEffect? SidewayFrontLegParticle,
        ParticleEffect? SidewayBackLegParticle, int EmitCount);

    /// <summary>Feet 0 and 1 are the front feet. At most one effect is played.</summary>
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

    static FootfallSetup Setup(Hoof hoof, Bone foot, Bone knee) =>
        new(new($"{hoof}"), Skeleton.Path[(int)foot], Skeleton.Path[(int)knee], RaycastStartOffset: -0.3f, RaycastEndOffset: 0);
}
