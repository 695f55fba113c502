namespace Quorvik.Core;

/// <summary>A manager in the start-up table.</summary>
public interface ISingletonInitialiserBase;

/// <summary>A manager that depends on no other one. Returning false means that the game can't continue without it.</summary>
public interface ISingletonInitialiser : ISingletonInitialiserBase
{
    Task<bool> Initialise();
}

/// <summary>A manager that depends on another one, which it receives as soon as that is ready.</summary>
public interface ISingletonInitialiser<in T1> : ISingletonInitialiserBase
{
    Task<bool> Initialise(T1 first);
}

/// <summary>The same with two dependencies.</summary>
public interface ISingletonInitialiser<in T1, in T2> : ISingletonInitialiserBase
{
    Task<bool> Initialise(T1 first, T2 second);
}

/// <summary>The same with three dependencies.</summary>
public interface ISingletonInitialiser<in T1, in T2, in T3> : ISingletonInitialiserBase
{
    Task<bool> Initialise(T1 first, T2 second, T3 third);
}
