namespace Quorvik.PlatformServices;

/// <summary>What calls to the platform go through.</summary>
public interface IRequestService : IService;
