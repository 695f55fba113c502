using Quorvik.Core;

namespace Quorvik.PlatformServices;

/// <summary>Base interface of the platform services, such as sign-in and achievements.</summary>
public interface IServiceBase
{
    PlatformManager.InitialisationState InitState { get; }
    void Shutdown();
}

/// <summary>A service without dependencies.</summary>
public interface IService : IServiceBase, ISingletonInitialiser;

/// <summary>A service that depends on one other service.</summary>
public interface IService<in T1> : IServiceBase, ISingletonInitialiser<T1>;

/// <summary>A service that depends on two other services.</summary>
public interface IService<in T1, in T2> : IServiceBase, ISingletonInitialiser<T1, T2>;
