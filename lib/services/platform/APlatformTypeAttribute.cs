namespace Quorvik.PlatformServices;

/// <summary>Marks the platform for which a service class was written.</summary>
[AttributeUsage(AttributeTargets.Class)]
public abstract class APlatformTypeAttribute : Attribute
{
    /// <summary>True if the game is running on this platform.</summary>
    public virtual bool IsValid => false;
}
