namespace Quorvik.PlatformServices;

/// <summary>A thing of the game that platforms know by ids of their own.</summary>
/// <typeparam name="T">Which ids these are.</typeparam>
public abstract class APlatformData<T> where T : APlatformServiceIDAttribute
{
    /// <summary>Null where this platform doesn't know it.</summary>
    public IPlatformID? ID { get; init; }
    public bool IsSupported => ID != null;
}
