namespace Quorvik.Advertising.Fake;

/// <summary>A countdown, and two buttons that say how it ended.</summary>
sealed class FakeVideo : Video
{
    static readonly Dictionary<string, FakeVideo> s_fakes = [];

    int m_duration;

    /// <summary>There is one for each placement; asked for again, it is ready again.</summary>
    public static FakeVideo Get(string placementId, (int Min, int Max) durationRange)
    {
        if (!s_fakes.TryGetValue(placementId, out var video)) s_fakes[placementId] = video = new() { PlacementId = placementId };
        if (video.State == AdState.Showing) return video;
        video.State = AdState.Ready;
        video.m_duration = Dice.Random.Next(durationRange.Min, durationRange.Max);
        return video;
    }

    public override bool Show()
    {
        if (State != AdState.Ready) return false;
        State = AdState.Showing;
        FakeAdUI.Show(m_duration, $"Video {PlacementId}", Finish);
        return true;
    }

    void Finish(bool successful)
    {
        RewardUserState = successful ? RewardState.Reward : RewardState.Skipped;
        State = AdState.Shown;
    }

    [AtStart]
    static void Reset() => s_fakes.Clear();
}
