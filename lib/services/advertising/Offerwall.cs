namespace Quorvik.Advertising;

/// <summary>A wall of offers, with the credits that were earned there.</summary>
public abstract class Offerwall
{
    public string? PlacementId { get; init; }
    /// <summary>As last heard.</summary>
    public abstract int Credits { get; set; }

    /// <summary>The answer comes as an event of the provider.</summary>
    public abstract void LoadCredits();
    /// <summary>The same claim takes credits only once, however often it is asked for.</summary>
    public abstract void SpendCredits(int amount, string claimId);
    /// <summary>False when it did not open.</summary>
    public abstract bool Show();
}
