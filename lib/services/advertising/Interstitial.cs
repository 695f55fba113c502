namespace Quorvik.Advertising;

/// <summary>A page between two others.</summary>
public class Interstitial
{
    public enum AdState { Invalid, Loading, Ready, Showing, Shown, Finished }

    public event Action<Interstitial>? Finished;

    public string? PlacementId { get; set; }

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
