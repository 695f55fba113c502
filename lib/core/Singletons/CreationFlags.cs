namespace Quorvik.Core;

/// <summary>How a manager may be found or created when Instance is used.</summary>
[Flags]
public enum CreationFlags
{
    None = 0,
    AllowAutomaticCreation = 1,
    AllowFindObjects = 2,
    DontDestroyOnLoad = 4,
}

/// <summary>Sets the flags of a manager class and its subclasses.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SingletonFlagsAttribute(CreationFlags creationProperties) : Attribute
{
    public CreationFlags CreationProperties => creationProperties;
}
