namespace Quorvik.Advertising.Fake;

/// <summary>A video for tests: a countdown, and two buttons that choose how it ends.</summary>
sealed class FakeVideo : Video
{
    static readonly Dictionary<string, FakeVideo> s_fakes = [];

    int m_duration;

    /// <summary>Returns the one video of the placement, which becomes ready again unless it is being shown.</summary>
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
