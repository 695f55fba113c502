using Quorvik.Core.Logging;

/// <summary>Handles passed and missed gates.</summary>
sealed partial class TimeTrialToyManager
{
    /// <summary>When the horse is this many metres behind a gate without touching it, the gate counts as missed.</summary>
    const float MissedAfter = 1.5f;

    /// <summary>How far the horse is from the guide line, in metres, when it has clearly left it.</summary>
    const float Astray = 3;

    static readonly int s_gateLayer = Layers.Number(TrialCheckpoint.GateLayer), s_missedLayer = Layers.Number(TrialCheckpoint.MissedLayer);

    /// <summary>The gate counts as beside the horse, and not ahead or behind, between these angles in degrees.</summary>
    const float Ahead = 25, Behind = 125;

    /// <summary>
    /// When the horse has left the guide line and would pass beside the next gate: -1 if the gate is on its left, 1 if it is on its right.
    /// Otherwise 0, also if the gate is behind the horse.
    /// </summary>
    public int GateSide
    {
        get
        {
            bool isAstray = TrialRunning && PlayerHorse is { } horse && m_pinkLine?.IsOffPath(horse.GetCurrentPosition(), Astray) == true;
            float turn = isAstray ? TurnToTarget : 0;
            return MathF.Abs(turn) is > Ahead and < Behind ? MathF.Sign(turn) : 0;
        }
    }

    /// <summary>Called when the next gate was passed.</summary>
    /// <param name="forceGate">Also works before the run has started, to show the first gates.</param>
    public void OnGateCollision(bool forceGate)
    {
        if (!TrialRunning && !forceGate || m_currentTrial is not { } trial) return;
        var gates = trial.Gates;
        SendFunnel(gates.Count);
        m_isBesideGate = false;
        if (m_currentGateIndex >= 0)
        {
            gates[m_currentGateIndex].HideCheckpoint(skipAnimations: false);
            CountGate(isLast: m_currentGateIndex + 1 == gates.Count);
        }
        m_currentGateIndex++;
        TrialPercentCompleted = (float)m_currentGateIndex / gates.Count;
        OnGateCleared?.Invoke(m_currentGateIndex);
        if (m_currentGateIndex == gates.Count)
        {
            Audio.Once(GameSounds.Find(GameSounds.FinalGateCrossed));
            OnTrialFinished();
            return;
        }
        if (m_currentGateIndex > 0) Audio.Once(GameSounds.Find(GameSounds.GateCrossed));
        if (m_currentGateIndex < m_gateCapIndices.Length) m_pinkLine?.SetProgressFreezeCap(m_gateCapIndices[m_currentGateIndex]);
        gates[m_currentGateIndex].ShowCheckpoint(isNext: true);
        for (int i = 1; i <= Settings.NextVisibleCheckpoints && m_currentGateIndex + i < gates.Count; i++)
            gates[m_currentGateIndex + i].ShowCheckpoint(isNext: false);
    }

    /// <summary>
    /// The horse has touched the area beside the next gate. This isn't a miss yet: it may turn back, or be on an earlier part of a winding
    /// route.
    /// </summary>
    public void OnGateMissedCollision() => m_isBesideGate = true;

    /// <summary>The gate is missed when the horse was beside it and then has moved on.</summary>
    void LookForMissedGate(Vector3 horse)
    {
        if (!m_isBesideGate || m_pinkLine?.IsPastFreezeCap(horse, MissedAfter) == false) return;
        m_isBesideGate = false;
        Log.Info(LogID.TIME_TRIALS, "Missed at gate {0} of {1}", m_currentGateIndex + 1, m_currentTrial?.Gates.Count ?? 0);
        m_pinkLine?.LeadsBack = true;
        Audio.Once(GameSounds.Find(GameSounds.Missed));
        OnOffTrackChanged?.Invoke(true);
    }

    void OnCollision(Collider other)
    {
        if (other.Owner.Layer == s_gateLayer) OnGateCollision(forceGate: false);
        else if (other.Owner.Layer == s_missedLayer) OnGateMissedCollision();
    }

    void CountGate(bool isLast)
    {
        m_gateTimes.Add(m_elapsedTime);
        if (IsCountdown)
        {
            m_currentRunRecord.LastCheckpointReachedID = m_currentGateIndex;
            if (isLast) return;
            OnFasterGateTime?.Invoke(m_currentTrialDef.CountdownTimePerGate);
            m_timeRemaining += m_currentTrialDef.CountdownTimePerGate;
        }
        else if (IsTargetTime)
        {
            var best = m_currentTrialResultModel.TargetTimeModel.GateTimesFromBestRun;
            float margin = m_currentGateIndex < best.Count ? best[m_currentGateIndex] - m_elapsedTime : 0;
            if (margin > 0) OnFasterGateTime?.Invoke(margin);
        }
    }

    void SendFunnel(int gates)
    {
        if (HxTutorialManager.Instance.IsFTUEComplete()) return;
        if (m_currentGateIndex == 0) Send(HxFunnelSteps.FunnelSteps.Checkpoint_First);
        else if (m_currentGateIndex == 1) Send(HxFunnelSteps.FunnelSteps.Checkpoint_Second);
        else if (m_currentGateIndex == gates / 2) Send(HxFunnelSteps.FunnelSteps.Checkpoint_MidwayPoint);

        static void Send(HxFunnelSteps.FunnelSteps step) => HxTutorialManager.SendFunnelEvent(step, "");
    }
}
