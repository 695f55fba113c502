namespace Quorvik.PlatformServices;

/// <summary>Says for which platform a service was written.</summary>
[AttributeUsage(AttributeTargets.Class)]
public abstract class APlatformTypeAttribute : Attribute
{
    /// <summary>Whether the game runs there now.</summary>
    public virtual bool IsValid => false;
}
