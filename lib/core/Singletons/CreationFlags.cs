namespace Quorvik.Core;

/// <summary>How a manager comes into being when it is asked for.</summary>
[Flags]
public enum CreationFlags
{
    None = 0,
    AllowAutomaticCreation = 1,
    AllowFindObjects = 2,
    DontDestroyOnLoad = 4,
}

/// <summary>Gives the flags to a manager class and all that derive from it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SingletonFlagsAttribute(CreationFlags creationProperties) : Attribute
{
    public CreationFlags CreationProperties => creationProperties;
}
