using Quorvik.Core.Logging;

/// <summary>Stamina, and the speed bonus on trails.</summary>
sealed partial class GameHorseController
{
    public enum StaminaStatus { Regenerating, RegenerationDelayed, Exhausted, Full, Draining, Modified }

    enum Terrain { OnTrail, InWater, OffTrail }

    float m_currentStamina, m_regenCooldownTimer, m_cachedMaxStamina, m_cachedStaminaPerBlock, m_cachedStaminaChangeRate;
    int m_unlockedStaminaSegments;
    bool m_isSprintInputActive, m_staminaExhausted;
    bool m_isStaminaBeingModified;
    float m_modifiedStaminaTarget, m_modifiedStaminaAmountRemaining, m_modifiedStaminaChangeRate;
    bool m_isSwift;
    float m_swiftProgress, m_swiftOffTrailTimer, m_swiftStateTime;

    public float BaseStamina => m_baseStamina;
    public float MaxUnlockableStamina => m_maxUnlockableStamina;
    public bool IsSprintInputActive => m_isSprintInputActive;
    public float SprintSpeedInWaterMultiplier => 1 + m_sprintSpeedInWaterBonus;
    public float SprintSpeedOnTrailMultiplier => 1 + m_sprintSpeedOnTrailBonus;
    public float SprintSpeedOffTrailMultiplier => 1 + m_sprintSpeedOffTrailBonus;

    public float GetMaxStamina() => m_cachedMaxStamina;
    public float GetCurrentStamina() => m_currentStamina;
    public float GetStaminaPerUnlockableBlock() => m_cachedStaminaPerBlock;
    public float GetStaminaRemainingPercent() => m_currentStamina / m_cachedMaxStamina;
    /// <summary>In points per second, for the last step.</summary>
    public float GetStaminaChangeRate() => m_cachedStaminaChangeRate;
    public bool IsModifyingStamina() => m_isStaminaBeingModified;
    public float GetModificationTarget() => m_modifiedStaminaTarget;
    /// <summary>Whether the horse has the speed bonus for staying on a trail.</summary>
    public bool IsSwift() => m_isSwift;

    public bool IsSprintingAllowed() => HasBreath && m_currentDesiredGaitIndex == m_forwardGaits.Length - 1;
    public bool IsSprinting() => m_isSprintInputActive && IsSprintingAllowed();
    public bool IsQuickTurnAllowed() => HasBreath && m_currentDesiredGaitIndex >= m_minQuickTurnTargetGait;
    public bool IsSprintingOrQuickturning() => IsSprinting() || HasBreath && m_isReallyQuickTurning;

    bool HasBreath => m_currentStamina > 0 && !m_staminaExhausted;

    public StaminaStatus GetStaminaStatus()
    {
        if (m_staminaExhausted) return StaminaStatus.Exhausted;
        if (m_isStaminaBeingModified) return StaminaStatus.Modified;
        if (m_regenCooldownTimer > 0) return StaminaStatus.RegenerationDelayed;
        if (IsSprinting()) return StaminaStatus.Draining;
        return Utils.Approximately(m_currentStamina, m_cachedMaxStamina) ? StaminaStatus.Full : StaminaStatus.Regenerating;
    }

    public void SetSprint(bool active)
    {
        if (active == m_isSprintInputActive) return;
        if (!active && IsSprintingAllowed()) m_regenCooldownTimer = m_regenerationDelay;
        m_isSprintInputActive = active;
        if (OwningPlayerGameHorseController) PlayerGameHorseController.RaiseSprintChanged(active);
    }

    /// <summary>Changes the stamina immediately or evenly over some seconds. Can also end the exhaustion.</summary>
    public void ModifyStaminaAmount(float amount, float duration, bool resetExhaustion)
    {
        if (Utils.Approximately(amount, 0)
            || amount > 0 && Utils.Approximately(m_currentStamina, m_cachedMaxStamina)
            || amount < 0 && Utils.Approximately(m_currentStamina, 0)) return;
        if (duration <= 0) ChangeStamina(amount);
        else
        {
            m_isStaminaBeingModified = true;
            m_modifiedStaminaAmountRemaining = amount;
            m_modifiedStaminaChangeRate = amount / duration;
            m_modifiedStaminaTarget = Math.Clamp(m_currentStamina + amount, 0, m_cachedMaxStamina);
        }
        if (amount > 0 && resetExhaustion) m_staminaExhausted = false;
    }

    /// <summary>A share of the maximum stamina.</summary>
    public void ModifyStaminaPercentage(float percentage, float duration, bool resetExhaustion) =>
        ModifyStaminaAmount(m_cachedMaxStamina * percentage, duration, resetExhaustion);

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
        m_currentStamina = m_cachedMaxStamina = m_baseStamina + m_cachedStaminaPerBlock * m_unlockedStaminaSegments;
    }

    /// <summary>Called in each physics step while the horse is on the ground.</summary>
    void UpdateCondition(float deltaTime)
    {
        UpdateSwift(deltaTime);
        var terrain = m_isSwift ? Terrain.OnTrail : CurrentGroundType == GroundType.Water ? Terrain.InWater : Terrain.OffTrail;
        UpdateSprintBonus(terrain);
        UpdateTerrainBonus(terrain);
        UpdateStamina(terrain, deltaTime);
    }

    void UpdateSwift(float deltaTime)
    {
        bool isOnTrail = CurrentGroundType == GroundType.Trail;
        m_swiftStateTime += deltaTime;
        if (m_isSwift)
        {
            m_swiftOffTrailTimer = Math.Clamp(m_swiftOffTrailTimer + (isOnTrail ? -deltaTime : deltaTime), 0, m_swiftDeactivationThreshold);
            if (m_swiftStateTime >= m_swiftMinActiveTime && m_swiftOffTrailTimer >= m_swiftDeactivationThreshold) SetSwift(false);
        }
        else if (m_swiftStateTime >= m_swiftMinInactiveTime)
        {
            m_swiftProgress = Math.Clamp(m_swiftProgress + (isOnTrail ? deltaTime : -deltaTime), 0, m_swiftActivationThreshold);
            if (m_swiftProgress >= m_swiftActivationThreshold) SetSwift(true);
        }
    }

    void SetSwift(bool isSwift)
    {
        m_isSwift = isSwift;
        m_swiftProgress = m_swiftStateTime = m_swiftOffTrailTimer = 0;
    }

    void UpdateSprintBonus(Terrain terrain)
    {
        if (!IsSprinting() || terrain == Terrain.OffTrail && CurrentGroundType == GroundType.None)
        {
            m_speedBonusStack.RemoveBonus(GameHorseBonusType.Sprint);
            m_accelerationBonusStack.RemoveBonus(GameHorseBonusType.Sprint);
            return;
        }
        var (speed, acceleration) = terrain switch
        {
            Terrain.OnTrail => (m_sprintSpeedOnTrailBonus, m_sprintOnTrailAccelerationBonus),
            Terrain.InWater => (m_sprintSpeedInWaterBonus, m_sprintInWaterAccelerationBonus),
            _ => (m_sprintSpeedOffTrailBonus, m_sprintOffTrailAccelerationBonus),
        };
        m_speedBonusStack.AddOrUpdateBonus(GameHorseBonusType.Sprint, speed);
        m_accelerationBonusStack.AddOrUpdateBonus(GameHorseBonusType.Sprint, acceleration);
    }

    void UpdateTerrainBonus(Terrain terrain)
    {
        ref var gait = ref m_currentInterpolatedGaitStat;
        if (terrain == Terrain.InWater) m_accelerationBonusStack.AddOrUpdateBonus(GameHorseBonusType.Terrain, gait.WaterAccelerationBonus);
        else m_accelerationBonusStack.RemoveBonus(GameHorseBonusType.Terrain);
        if (terrain == Terrain.OffTrail && CurrentGroundType == GroundType.None) m_speedBonusStack.RemoveBonus(GameHorseBonusType.Terrain);
        else m_speedBonusStack.AddOrUpdateBonus(GameHorseBonusType.Terrain, terrain switch
        {
            Terrain.OnTrail => gait.SwiftSpeedBonus,
            Terrain.InWater => gait.WaterSpeedBonus,
            _ => gait.OffTrailBonusSpeedBonus,
        });
    }

    void UpdateStamina(Terrain terrain, float deltaTime)
    {
        if (m_regenCooldownTimer > 0) m_regenCooldownTimer -= deltaTime;
        m_cachedStaminaChangeRate = StaminaRate(terrain);
        float change = m_cachedStaminaChangeRate * deltaTime;
        if (m_isStaminaBeingModified)
        {
            if (MathF.Abs(change) >= MathF.Abs(m_modifiedStaminaAmountRemaining))
            {
                change = m_modifiedStaminaAmountRemaining;
                m_isStaminaBeingModified = false;
            }
            else m_modifiedStaminaAmountRemaining -= change;
        }
        if (ChangeStamina(change)) m_isStaminaBeingModified = false;
        if (!m_isStaminaBeingModified) m_modifiedStaminaTarget = m_modifiedStaminaAmountRemaining = m_modifiedStaminaChangeRate = 0;
        if (m_currentStamina > m_exhaustionRestLimit) m_staminaExhausted = false;
    }

    float StaminaRate(Terrain terrain)
    {
        if (m_isStaminaBeingModified) return m_modifiedStaminaChangeRate;
        if (m_regenCooldownTimer > 0) return 0;
        var (sprint, turn, refill) = terrain switch
        {
            Terrain.OnTrail => (m_staminaDrainPerSecondSprintOnTrail, m_staminaDrainPerSecondQuickTurnOnTrail, m_staminaRefillRateOnTrail),
            Terrain.InWater => (m_staminaDrainPerSecondSprintInWater, m_staminaDrainPerSecondQuickTurnInWater, m_staminaRefillRateInWater),
            _ => (m_staminaDrainPerSecondSprintOffTrail, m_staminaDrainPerSecondQuickTurnOffTrail, m_staminaRefillRateOffTrail),
        };
        bool isSprinting = IsSprinting();
        if (!isSprinting && !m_isReallyQuickTurning) return refill;
        return (isSprinting ? sprint : 0) + (m_isReallyQuickTurning ? turn : 0);
    }

    /// <summary>Returns true when the stamina has reached 0 or its maximum.</summary>
    bool ChangeStamina(float change)
    {
        m_currentStamina += change;
        if (m_currentStamina <= 0)
        {
            m_currentStamina = 0;
            m_staminaExhausted = true;
            return true;
        }
        if (m_currentStamina <= m_cachedMaxStamina) return false;
        m_currentStamina = m_cachedMaxStamina;
        return true;
    }
}
