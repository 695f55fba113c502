using Quorvik.StandIns;

namespace Quorvik.Advertising.Tests;

/// <summary>Shows nothing; the test determines how an ad ends.</summary>
sealed class PracticeStage : IAdStage
{
    TaskCompletionSource<bool>? m_clip;

    public bool IsPlaying => m_clip != null;
    public BannerOptions? Banner { get; private set; }

    public Task<bool> PlayClip(Func<bool> isPaused) => (m_clip = new()).Task;

    public void End(bool isWatched)
    {
        var clip = m_clip!;
        m_clip = null;
        clip.SetResult(isWatched);
    }

    public Texture? PictureOfClip(int number) => null;
    public void ShowBanner(BannerOptions options) => Banner = options;
    public void HideBanner() => Banner = null;
}
