/// <summary>Controls the music of a time trial.</summary>
sealed class TimeTrialAudioController : RaceAudioController
{
    TimeTrialToyManager? m_trial;

    public override void OnSystemInit()
    {
        base.OnSystemInit();
        Cleanup();
        if (GameplaySystemsManager.GetSystem<TimeTrialToyManager>() is not { } trial) return;
        m_trial = trial;
        trial.OnTimeTrialStart += OnRaceStart;
        trial.OnTimeTrialComplete += OnComplete;
        trial.OnTimeTrialRestarted += OnRaceRestarted;
    }

    public override void Cleanup()
    {
        if (m_trial == null) return;
        m_trial.OnTimeTrialStart -= OnRaceStart;
        m_trial.OnTimeTrialComplete -= OnComplete;
        m_trial.OnTimeTrialRestarted -= OnRaceRestarted;
        m_trial = null;
        base.Cleanup();
    }

    /// <summary>Always plays the music for a victory, because every completed run earns something.</summary>
    void OnComplete() => OnRaceComplete(win: true);
}
