using Quorvik.Core;

namespace Quorvik.PlatformServices;

/// <summary>Something that the platform does for its players.</summary>
public interface IServiceBase
{
    PlatformManager.InitialisationState InitState { get; }
    void Shutdown();
}

/// <summary>A service that needs no other.</summary>
public interface IService : IServiceBase, ISingletonInitialiser;

/// <summary>A service that is given the one it needs.</summary>
public interface IService<in T1> : IServiceBase, ISingletonInitialiser<T1>;

/// <summary>The same with two.</summary>
public interface IService<in T1, in T2> : IServiceBase, ISingletonInitialiser<T1, T2>;
