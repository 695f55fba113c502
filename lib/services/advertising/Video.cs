namespace Quorvik.Advertising;

/// <summary>A video that earns something when it is watched to its end.</summary>
public class Video
{
    public Video() => State = AdState.Invalid;

    public enum AdState { Invalid, Loading, Ready, Showing, Shown, Finished }
    public enum RewardState { Undetermined, Skipped, Reward }

    public event Action<Video>? Rewarded;

    /// <summary>Why it is shown.</summary>
    public string? PlacementId { get; set; }
    /// <summary>Who delivered it.</summary>
    public string? Provider { get; set; }
    public string? Error { get; set; }
    /// <summary>It earns nobody any money.</summary>
    public bool TestAd { get; set; }
    /// <summary>What came of it; it counts once the video is Shown or Finished.</summary>
    public RewardState RewardUserState { get; protected set; }

    /// <summary>Whatever begins anew has no outcome yet.</summary>
    public AdState State
    {
        get;
        set
        {
            field = value;
            if (value <= AdState.Showing) RewardUserState = RewardState.Undetermined;
        }
    }

    /// <summary>False when there is nothing to show.</summary>
    public virtual bool Show() => false;

    public void Skipped(bool didSkip)
    {
        RewardUserState = didSkip ? RewardState.Skipped : RewardState.Reward;
        Rewarded?.Invoke(this);
    }
}
