namespace Quorvik.Advertising;

/// <summary>A full-screen advertisement that is shown between two screens of the game.</summary>
public class Interstitial
{
    public enum AdState { Invalid, Loading, Ready, Showing, Shown, Finished }

    public event Action<Interstitial>? Finished;

    public string? PlacementId { get; set; }
    /// <summary>The service that delivered it.</summary>
    public string? Provider { get; set; }
    public string? Error { get; set; }
    public bool Clicked { get; set; }
    /// <summary>True for test advertisements, which earn no money.</summary>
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
