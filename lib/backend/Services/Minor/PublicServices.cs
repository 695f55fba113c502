namespace Quorvik.Backend;

public sealed class PublicUserState;

public sealed class PublicUserStorage;

/// <summary>Part of the backend's service list, for data that other players can see. The game doesn't call it.</summary>
public sealed class PublicUserStateService : AUserBoundService
{
    public Dictionary<long, PublicUserState> States { get; } = [];
}

/// <summary>Part of the backend's service list, for files that other players can read. The game doesn't call it.</summary>
public sealed class PublicUserStorageService : AUserBoundService
{
    public Dictionary<long, PublicUserStorage> Storages { get; } = [];

    protected override string ServiceURLName => "public_user_storage";
    protected override string ServiceVersionString => "v1";
}
