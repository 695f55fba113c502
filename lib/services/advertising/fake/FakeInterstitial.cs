namespace Quorvik.Advertising.Fake;

/// <summary>A full-screen advertisement for tests. It is always ready, but never shown.</summary>
sealed class FakeInterstitial : Interstitial
{
    static readonly Dictionary<string, FakeInterstitial> s_fakes = [];

    public int Duration { get; private set; }

    public static FakeInterstitial Get(string placementId, (int Min, int Max) durationRange)
    {
        if (!s_fakes.TryGetValue(placementId, out var page)) s_fakes[placementId] = page = new() { PlacementId = placementId };
        page.State = AdState.Ready;
        page.Duration = Dice.Random.Next(durationRange.Min, durationRange.Max);
        return page;
    }

    [AtStart]
    static void Reset() => s_fakes.Clear();
}
