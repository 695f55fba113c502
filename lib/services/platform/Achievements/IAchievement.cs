namespace Quorvik.PlatformServices;

/// <summary>An achievement as the achievement service sees it.</summary>
public interface IAchievement
{
    IPlatformID? ID { get; }
    bool IsSupported { get; }
    UserStatReference Requirement { get; }
}
