using Quorvik.Advertising;
using Quorvik.Advertising.Mediation;

/// <summary>The keys and names under which the game connects to its advertising services.</summary>
sealed record AdConfig
{
    /// <summary>Puts a simulated provider in place of both services.</summary>
    public bool IsSimulated { get; init; }
    public string MediationKey { get; init; } = "";
    public IReadOnlyList<MediationProvider.AdUnitConfig> AdUnits { get; init; } = [];
    public string OfferwallKey { get; init; } = "";
    public IReadOnlyList<string> OfferwallPlacements { get; init; } = [];
    public AdvertisingDebugSettings Debug { get; init; } = new();
}
