namespace Quorvik.PlatformServices;

/// <summary>Base class of things that have their own id on each platform, such as achievements.</summary>
/// <typeparam name="T">The attribute that names the type of these ids.</typeparam>
public abstract class APlatformData<T> where T : APlatformServiceIDAttribute
{
    /// <summary>Null if this platform doesn't support it.</summary>
    public IPlatformID? ID { get; init; }
    public bool IsSupported => ID != null;
}
