namespace Quorvik.Core;

/// <summary>A manager of the start-up table.</summary>
public interface ISingletonInitialiserBase;

/// <summary>A manager that needs no other; false says that the game can't go on without it.</summary>
public interface ISingletonInitialiser : ISingletonInitialiserBase
{
    Task<bool> Initialise();
}

/// <summary>A manager that is given the one it needs, as soon as that one is ready.</summary>
public interface ISingletonInitialiser<in T1> : ISingletonInitialiserBase
{
    Task<bool> Initialise(T1 first);
}

/// <summary>The same with two.</summary>
public interface ISingletonInitialiser<in T1, in T2> : ISingletonInitialiserBase
{
    Task<bool> Initialise(T1 first, T2 second);
}

/// <summary>The same with three.</summary>
public interface ISingletonInitialiser<in T1, in T2, in T3> : ISingletonInitialiserBase
{
    Task<bool> Initialise(T1 first, T2 second, T3 third);
}
