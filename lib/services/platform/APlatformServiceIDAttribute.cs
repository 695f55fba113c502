namespace Quorvik.PlatformServices;

/// <summary>Names a platform and the type of the ids that it uses.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public abstract class APlatformServiceIDAttribute(string platformName, Type platformIDType) : Attribute
{
    public string PlatformName => platformName;
    public Type PlatformIDType => platformIDType;
}

/// <summary>For ids of achievements.</summary>
public sealed class AchievementServiceIDAttribute(string platformName, Type platformIDType)
    : APlatformServiceIDAttribute(platformName, platformIDType);

/// <summary>For ids of statistics.</summary>
public sealed class StatServiceIDAttribute(string platformName, Type platformIDType)
    : APlatformServiceIDAttribute(platformName, platformIDType);
