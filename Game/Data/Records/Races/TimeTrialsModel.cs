using Quorvik.Core.KVS;

/// <summary>The player's best time trials, and the available ones. Times are in seconds.</summary>
sealed class TimeTrialsModel : ARecord
{
    [Saved] public RecordList<TimeTrialResultModel> TrialResults { get; } = [];
    [Saved] public RecordList<string> AvailableTimeTrials { get; } = [];
    /// <summary>The year 1 means never.</summary>
    [Saved] public DateTime LastRollOverDate { get; set => Set(ref field, value); }

    /// <summary>Creates the result if there is none.</summary>
    public TimeTrialResultModel GetTimeTrial(string id) => TrialResults.Find(result => result.TrialID == id) ?? AddNewTrial(id);

    public TimeTrialResultModel AddNewTrial(string id)
    {
        var result = new TimeTrialResultModel { TrialID = id };
        TrialResults.Add(result);
        return result;
    }

    public sealed class TimeTrialResultModel : ARecord
    {
        [Saved] public string TrialID { get; init; } = "";
        [Saved("m_countdownResultsModel")] public TimeTrialCountdownResultsModel CountDownResultsModel { get; } = new();
        [Saved] public TimeTrialTargetTimeModel TargetTimeModel { get; } = new();
    }

    /// <summary>The best result in the countdown mode.</summary>
    public sealed class TimeTrialCountdownResultsModel : ARecord
    {
        /// <summary>From 0 to 1 for the whole course.</summary>
        [Saved] public float PercentageCompleted { get; private set => Set(ref field, value); } = -1;
        [Saved] public float TimeRemaining { get; private set => Set(ref field, value); } = float.MinValue;
        [Saved] public float TotalTime { get; private set => Set(ref field, value); } = float.MaxValue;

        public bool HasAttempted => TotalTime < float.MaxValue;

        /// <summary>A completed run beats an incomplete one; between two completed runs the remaining time decides.</summary>
        public bool IsNewRecord(float percentageCompleted, float timeRemaining) =>
            percentageCompleted >= 1 && PercentageCompleted >= 1
                ? timeRemaining > TimeRemaining
                : percentageCompleted > PercentageCompleted;

        public bool TryUpdateBestTimeRemaining(float percentageCompleted, float timeRemaining, float totalTime)
        {
            if (!IsNewRecord(percentageCompleted, timeRemaining)) return false;
            (PercentageCompleted, TotalTime) = (percentageCompleted, totalTime);
            if (percentageCompleted >= 1) TimeRemaining = timeRemaining;
            return true;
        }
    }

    /// <summary>The fastest run in the target time mode.</summary>
    public sealed class TimeTrialTargetTimeModel : ARecord
    {
        [Saved] public float BestTime { get; private set => Set(ref field, value); } = float.MaxValue;
        [Saved] public RecordList<float> GateTimesFromBestRun { get; } = [];

        public bool HasBestTime => BestTime < float.MaxValue;
        public bool IsNewRecord(float newTime) => newTime < BestTime;

        public bool TryUpdateBestTime(float newTime, IEnumerable<float> gateTimes)
        {
            if (!IsNewRecord(newTime)) return false;
            BestTime = newTime;
            GateTimesFromBestRun.Replace(gateTimes);
            return true;
        }
    }
}
