namespace Quorvik.Platform;

/// <summary>Where the practice consent form believes the player to be.</summary>
public enum ConsentRegion { Gdpr, UsState, None }

/// <summary>How the practice consent form behaves.</summary>
public sealed record ConsentFormConfig
{
    public ConsentRegion Region { get; set; }
    /// <summary>It can't be reached.</summary>
    public bool Fails { get; set; }
}
