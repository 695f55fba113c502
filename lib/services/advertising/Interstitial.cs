namespace Quorvik.Advertising;

/// <summary>A page between two others.</summary>
public class Interstitial
{
    public enum AdState { Invalid, Loading, Ready, Showing, Shown, Finished }

    public event Action<Interstitial>? Finished;

    public string? PlacementId { get; set; }
    /// <summary>Who delivered it.</summary>
    public string? Provider { get; set; }
    public string? Error { get; set; }
    public bool Clicked { get; set; }
    /// <summary>It earns nobody any money.</summary>
    public bool TestAd { get; set; }

    public AdState State
    {
        get;
        set
        {
            field = value;
            if (value == AdState.Finished) Finished?.Invoke(this);
        }
    }
}
