namespace Quorvik.Advertising.Fake;

/// <summary>A banner for tests. There is only one; it stays at its first position.</summary>
sealed class FakeBanner(Banner.AdPosition position, Banner.AdSize size, IReadOnlyList<string> texts) : Banner(position, size)
{
    static FakeBanner? s_instance;

    FakeBannerAdUI? m_ui;

    public static FakeBanner New(AdPosition position, AdSize size, IReadOnlyList<string> texts)
    {
        if (s_instance != null) return s_instance;
        s_instance = new(position, size, texts);
        s_instance.Show();
        return s_instance;
    }

    public static FakeBanner? Get() => s_instance;

    public override void Show()
    {
        if (!m_ui) m_ui = FakeBannerAdUI.Build(texts);
        State = AdState.Showing;
        m_ui!.Show(Position, Size);
    }

    [AtStart]
    static void Reset() => s_instance = null;
}
