namespace Quorvik.PlatformServices;

/// <summary>Names a platform, and the kind of id that it gives to things.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public abstract class APlatformServiceIDAttribute(string platformName, Type platformIDType) : Attribute
{
    public string PlatformName => platformName;
    public Type PlatformIDType => platformIDType;
}

/// <summary>The ids of achievements.</summary>
public sealed class AchievementServiceIDAttribute(string platformName, Type platformIDType)
    : APlatformServiceIDAttribute(platformName, platformIDType);

/// <summary>The ids of statistics.</summary>
public sealed class StatServiceIDAttribute(string platformName, Type platformIDType)
    : APlatformServiceIDAttribute(platformName, platformIDType);
