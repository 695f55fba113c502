namespace Quorvik.PlatformServices;

/// <summary>Services that call the platform depend on this one.</summary>
public interface IRequestService : IService;
