using Quorvik.Core.Logging;
using static BarrelRacingFunnelSteps;

/// <summary>Handles the horse's contacts with barrels, rings and gates.</summary>
sealed partial class BarrelRacingToyManager
{
    const float BiteSeconds = 0.5f;
    /// <summary>When the horse is this many metres behind a ring without touching it, the ring counts as missed.</summary>
    const float MissedAfter = 2;

    public void OnCollision(Collider other)
    {
        if (!Running || m_currentBarrelRace == null) return;
        switch (other.Owner.Get<IBarrelRaceCollider>())
        {
            case BarrelRaceStartGate: OnStartGate(); break;
            case BarrelRacePrimaryIndicator ring: OnRing(ring); break;
            case BarrelRaceSecondaryIndicator bite: OnBite(bite); break;
            case BarrelRaceBarrel barrel: OnBarrel(barrel); break;
            case BarrelRaceFinishGate: OnFinishGate(); break;
        }
    }

    /// <summary>Takes effect once per run.</summary>
    void OnStartGate()
    {
        if (m_timerStarted) return;
        CheckpointIndex++;
        SendFunnel(BarrelRacingManager.GetFTUECourseIndex(m_currentDef.BarrelRacingID) switch
        {
            0 => FunnelSteps.StartGate_1,
            1 => FunnelSteps.StartGate_2,
            2 => FunnelSteps.StartGate_3,
            _ => FunnelSteps.None,
        });
        m_timerStarted = true;
        OnBarrelRaceTimerStart?.Invoke();
        m_currentBarrelRace!.RaceStarted();
    }

    /// <summary>Only the next ring counts, however often another one is touched.</summary>
    void OnRing(BarrelRacePrimaryIndicator ring)
    {
        var race = m_currentBarrelRace!;
        if (s_currentBarrelIndex >= race.BarrelCount) return;
        var barrel = race.GetBarrel(s_currentBarrelIndex);
        if (ring != NextRing(barrel)) return;
        // If the player has avoided the start gate, the time starts with the first ring.
        OnStartGate();
        CheckpointIndex++;
        if (s_hasEnteredCurrentBarrel)
        {
            s_currentBarrelIndex++;
            if (m_elapsedTime < m_currentDef.TargetTime) m_barrelsCompletedInTime++;
        }
        s_hasEnteredCurrentBarrel = !s_hasEnteredCurrentBarrel;
        Misses = 0;
        if (s_currentBarrelIndex == race.BarrelCount) race.HomeStretch();
        else race.TargetChanged(s_currentBarrelIndex, s_hasEnteredCurrentBarrel);
        s_targetChanged.All?.Invoke(s_currentBarrelIndex, s_hasEnteredCurrentBarrel);
        m_currentRecord.CheckpointTimes.Add(Milliseconds);
        MountHorseManager.Instance?.PlayerHorse.ToggleTimeTrialVFX(true);
        SendRingFunnel(CheckpointIndex - 2);
    }

    static BarrelRacePrimaryIndicator NextRing(BarrelRaceBarrel barrel) =>
        s_hasEnteredCurrentBarrel ? barrel.GetExitIndicator() : barrel.GetEntryIndicator();

    /// <summary>
    /// Only the next ring counts, so the player must be told when it was missed, or when the horse runs away from the race.
    /// </summary>
    void LookForMissedRing(BarrelRace race, Vector3 horse)
    {
        if (Misses > 0 || !race.PinkLine.IsPastFreezeCap(horse, MissedAfter) && !HasLeft(race, horse)) return;
        Misses++;
        Log.Info(LogID.BARREL_RACING, "Missed at barrel {0} of {1}", s_currentBarrelIndex + 1, race.BarrelCount);
        Audio.Once(GameSounds.Find(GameSounds.Missed));
        OnRingMissed?.Invoke(s_currentBarrelIndex == race.BarrelCount);
    }

    /// <summary>Returns whether the horse is far away from all parts of the race.</summary>
    static bool HasLeft(BarrelRace race, Vector3 horse)
    {
        const float far = 30;
        if (Vector3.Distance(race.SpawnPosition.Position, horse) < far) return false;
        foreach (var barrel in race.Barrels)
            if (Vector3.Distance(barrel.Transform.Position, horse) < far) return false;
        return true;
    }

    void OnBite(BarrelRaceSecondaryIndicator bite)
    {
        if (!bite.Owner.Active) return;
        PlayerHorse?.ModifyStaminaAmount(m_currentDef.SecondaryIndicatorStaminaBoost, BiteSeconds, resetExhaustion: true);
        bite.SetVisible(false);
        s_collected.All?.Invoke(s_currentBarrelIndex, bite);
        m_currentRecord.NumPickUps++;
    }

    void OnBarrel(BarrelRaceBarrel barrel)
    {
        if (!barrel.Collider.Enabled) return;
        barrel.Knock(PlayerHorse?.GetCurrentPosition() ?? default);
        float penalty = BarrelSettings.BarrelKnockPenalty;
        m_elapsedTime += penalty;
        s_knocked.All?.Invoke(penalty);
        m_currentRecord.NumBarrelFails++;
    }

    void OnFinishGate()
    {
        CheckpointIndex++;
        EndCourse();
    }

    void SendRingFunnel(int ring)
    {
        var steps = BarrelRacingManager.GetFTUECourseIndex(m_currentDef.BarrelRacingID) switch
        {
            0 => FirstRaceSteps,
            1 => SecondRaceSteps,
            _ => [],
        };
        if (ring >= 0 && ring < steps.Count) SendFunnel(steps[ring]);
    }

    static void SendFunnel(FunnelSteps step)
    {
        if (!BarrelRacingManager.Instance.IsBarrelRacingFTUECompleted())
            BarrelRacingManager.Instance.SendBarrelRacingFunnelEvent(step, "");
    }
}
