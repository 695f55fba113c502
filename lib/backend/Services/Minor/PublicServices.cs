namespace Quorvik.Backend;

public sealed class PublicUserState;

public sealed class PublicUserStorage;

/// <summary>What players show of themselves; this game shows nothing here.</summary>
public sealed class PublicUserStateService : AUserBoundService
{
    public Dictionary<long, PublicUserState> States { get; } = [];
}

/// <summary>What players keep for others; this game keeps nothing here.</summary>
public sealed class PublicUserStorageService : AUserBoundService
{
    public Dictionary<long, PublicUserStorage> Storages { get; } = [];

    protected override string ServiceURLName => "public_user_storage";
    protected override string ServiceVersionString => "v1";
}
