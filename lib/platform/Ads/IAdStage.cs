namespace Quorvik.Platform;

/// <summary>Shows what the practice services have to show. The game builds it: only there is a dale to fly over.</summary>
public interface IAdStage
{
    /// <summary>Above everything, loading screens too. True when the player has seen it to its end.</summary>
    /// <param name="isPaused">The clip stands still while this holds.</param>
    Task<bool> PlayClip(Func<bool> isPaused);
    /// <summary>What the clip of this number may show; null for nothing.</summary>
    Texture? PictureOfClip(int number);
    /// <summary>Takes the place of the last one.</summary>
    void ShowBanner(BannerOptions options);
    void HideBanner();
}
