using Quorvik.Core;

/// <summary>Switches its object off on platforms where it has no place.</summary>
[Order(-31998)]
sealed class PlatformGameObject : Component
{
    public PlatformUtility.Platform Platforms { get; init; } = PlatformUtility.Platform.Everything;

    protected override void OnEnable() => Owner.Active = Platforms.IsValidForActivePlatform();
}
