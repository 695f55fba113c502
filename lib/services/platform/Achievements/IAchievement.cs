namespace Quorvik.PlatformServices;

/// <summary>Something to be proud of, as the platform keeps it.</summary>
public interface IAchievement
{
    IPlatformID? ID { get; }
    bool IsSupported { get; }
    UserStatReference Requirement { get; }
}
