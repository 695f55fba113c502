using Quorvik.Core.Logging;

/// <summary>Handles passed and missed gates.</summary>
sealed partial class TimeTrialToyManager
{
    static readonly int s_gateLayer = Layers.Number(TrialCheckpoint.GateLayer), s_missedLayer = Layers.Number(TrialCheckpoint.MissedLayer);

    /// <summary>Called when the next gate was passed.</summary>
    /// <param name="forceGate">Also works before the run has started, to show the first gates.</param>
    public void OnGateCollision(bool forceGate)
    {
        if (!TrialRunning && !forceGate || m_currentTrial is not { } trial) return;
        var gates = trial.Gates;
        SendFunnel(gates.Count);
        Misses = 0;
        if (m_currentGateIndex >= 0)
        {
            gates[m_currentGateIndex].HideCheckpoint(skipAnimations: false);
            CountGate(isLast: m_currentGateIndex + 1 == gates.Count);
        }
        m_currentGateIndex++;
        TrialPercentCompleted = (float)m_currentGateIndex / gates.Count;
        s_cleared.All?.Invoke(m_currentGateIndex);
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

    /// <summary>Called when the horse has passed beside the next gate.</summary>
    public void OnGateMissedCollision()
    {
        Misses++;
        Log.Info(LogID.TIME_TRIALS, "Missed at gate {0} of {1}", m_currentGateIndex + 1, m_currentTrial?.Gates.Count ?? 0);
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
