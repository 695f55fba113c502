using Quorvik.Core.Logging;

/// <summary>What stamina and ground allow: sprints and sharp turns, and the bonuses for speed and acceleration.</summary>
sealed partial class GameHorseController
{
    public enum StaminaStatus { Regenerating, RegenerationDelayed, Exhausted, Full, Draining, Modified }

    enum Footing { OnTrail, InWater, OffTrail }

    readonly HorseStamina m_stamina = new();
    readonly TrailBonus m_trailBonus = new();
    float m_cachedStaminaPerBlock;
    int m_unlockedStaminaSegments;
    bool m_isSprintInputActive;

    public float BaseStamina => m_baseStamina;
    public float MaxUnlockableStamina => m_maxUnlockableStamina;
    public bool IsSprintInputActive => m_isSprintInputActive;
    public float SprintSpeedInWaterMultiplier => 1 + m_sprintSpeedInWaterBonus;
    public float SprintSpeedOnTrailMultiplier => 1 + m_sprintSpeedOnTrailBonus;
    public float SprintSpeedOffTrailMultiplier => 1 + m_sprintSpeedOffTrailBonus;

    public float GetMaxStamina() => m_stamina.Max;
    public float GetCurrentStamina() => m_stamina.Current;
    public float GetStaminaPerUnlockableBlock() => m_cachedStaminaPerBlock;
    public float GetStaminaRemainingPercent() => m_stamina.Current / m_stamina.Max;
    /// <summary>In points per second, for the last step.</summary>
    public float GetStaminaChangeRate() => m_stamina.ChangeRate;
    public bool IsModifyingStamina() => m_stamina.IsBeingModified;
    public float GetModificationTarget() => m_stamina.ModificationTarget;
    /// <summary>Whether the horse has the speed bonus for staying on a trail.</summary>
    public bool IsSwift() => m_trailBonus.IsActive;

    public bool IsSprintingAllowed() => m_stamina.HasBreath && m_currentDesiredGaitIndex == m_forwardGaits.Length - 1;
    public bool IsSprinting() => m_isSprintInputActive && IsSprintingAllowed();
    public bool IsQuickTurnAllowed() => m_stamina.HasBreath && m_currentDesiredGaitIndex >= m_minQuickTurnTargetGait;
    public bool IsSprintingOrQuickturning() => IsSprinting() || m_stamina.HasBreath && m_isReallyQuickTurning;

    public StaminaStatus GetStaminaStatus()
    {
        if (m_stamina.IsExhausted) return StaminaStatus.Exhausted;
        if (m_stamina.IsBeingModified) return StaminaStatus.Modified;
        if (m_stamina.IsRegenerationDelayed) return StaminaStatus.RegenerationDelayed;
        if (IsSprinting()) return StaminaStatus.Draining;
        return m_stamina.IsFull ? StaminaStatus.Full : StaminaStatus.Regenerating;
    }

    public void SetSprint(bool active)
    {
        if (active == m_isSprintInputActive) return;
        if (!active && IsSprintingAllowed()) m_stamina.DelayRegeneration(m_regenerationDelay);
        m_isSprintInputActive = active;
        if (OwningPlayerGameHorseController) PlayerGameHorseController.RaiseSprintChanged(active);
    }

    /// <summary>Changes the stamina immediately or evenly over some seconds. Can also end the exhaustion.</summary>
    public void ModifyStaminaAmount(float amount, float duration, bool resetExhaustion) =>
        m_stamina.Modify(amount, duration, resetExhaustion);

    /// <summary>A share of the maximum stamina.</summary>
    public void ModifyStaminaPercentage(float percentage, float duration, bool resetExhaustion) =>
        ModifyStaminaAmount(m_stamina.Max * percentage, duration, resetExhaustion);

    public void UnlockStaminaSegments(int segments)
    {
        m_unlockedStaminaSegments = Math.Max(0, m_unlockedStaminaSegments + segments);
        if (m_unlockedStaminaSegments > m_maxUnlockableStaminaBlocks)
        {
            Log.Warning(LogID.HORSE_CONTROLLER, Owner, "Attempt to unlock more stamina blocks than m_maxExtraStaminaBlocks.");
            m_unlockedStaminaSegments = m_maxUnlockableStaminaBlocks;
        }
        FillStamina();
    }

    void FillStamina()
    {
        m_cachedStaminaPerBlock = m_maxUnlockableStaminaBlocks > 0 ? m_maxUnlockableStamina / m_maxUnlockableStaminaBlocks : 0;
        m_stamina.Fill(m_baseStamina + m_cachedStaminaPerBlock * m_unlockedStaminaSegments);
    }

    /// <summary>Called in each physics step while the horse is on the ground.</summary>
    void UpdateCondition(float deltaTime)
    {
        m_trailBonus.Update(this, deltaTime);
        var terrain = m_trailBonus.IsActive ? Footing.OnTrail : CurrentGroundType == GroundType.Water ? Footing.InWater : Footing.OffTrail;
        UpdateSprintBonus(terrain);
        UpdateTerrainBonus(terrain);
        m_stamina.Update(StaminaRate(terrain), m_exhaustionRestLimit, deltaTime);
    }

    void UpdateSprintBonus(Footing terrain)
    {
        if (!IsSprinting() || terrain == Footing.OffTrail && CurrentGroundType == GroundType.None)
        {
            m_speedBonusStack.RemoveBonus(GameHorseBonusType.Sprint);
            m_accelerationBonusStack.RemoveBonus(GameHorseBonusType.Sprint);
            return;
        }
        var (speed, acceleration) = terrain switch
        {
            Footing.OnTrail => (m_sprintSpeedOnTrailBonus, m_sprintOnTrailAccelerationBonus),
            Footing.InWater => (m_sprintSpeedInWaterBonus, m_sprintInWaterAccelerationBonus),
            _ => (m_sprintSpeedOffTrailBonus, m_sprintOffTrailAccelerationBonus),
        };
        m_speedBonusStack.AddOrUpdateBonus(GameHorseBonusType.Sprint, speed);
        m_accelerationBonusStack.AddOrUpdateBonus(GameHorseBonusType.Sprint, acceleration);
    }

    void UpdateTerrainBonus(Footing terrain)
    {
        ref var gait = ref m_currentInterpolatedGaitStat;
        if (terrain == Footing.InWater) m_accelerationBonusStack.AddOrUpdateBonus(GameHorseBonusType.Terrain, gait.WaterAccelerationBonus);
        else m_accelerationBonusStack.RemoveBonus(GameHorseBonusType.Terrain);
        if (terrain == Footing.OffTrail && CurrentGroundType == GroundType.None) m_speedBonusStack.RemoveBonus(GameHorseBonusType.Terrain);
        else m_speedBonusStack.AddOrUpdateBonus(GameHorseBonusType.Terrain, terrain switch
        {
            Footing.OnTrail => gait.SwiftSpeedBonus,
            Footing.InWater => gait.WaterSpeedBonus,
            _ => gait.OffTrailBonusSpeedBonus,
        });
    }

    float StaminaRate(Footing terrain)
    {
        var (sprint, turn, refill) = terrain switch
        {
            Footing.OnTrail => (m_staminaDrainPerSecondSprintOnTrail, m_staminaDrainPerSecondQuickTurnOnTrail, m_staminaRefillRateOnTrail),
            Footing.InWater => (m_staminaDrainPerSecondSprintInWater, m_staminaDrainPerSecondQuickTurnInWater, m_staminaRefillRateInWater),
            _ => (m_staminaDrainPerSecondSprintOffTrail, m_staminaDrainPerSecondQuickTurnOffTrail, m_staminaRefillRateOffTrail),
        };
        bool isSprinting = IsSprinting();
        if (!isSprinting && !m_isReallyQuickTurning) return refill;
        return (isSprinting ? sprint : 0) + (m_isReallyQuickTurning ? turn : 0);
    }
}
