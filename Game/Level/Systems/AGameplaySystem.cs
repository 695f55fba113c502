/// <summary>What a system takes part in; None keeps it out of the level.</summary>
[Flags]
enum GameplaySystemFlag { None = 0, Init = 1, Update = 2, FixedUpdate = 4, LateUpdate = 8, All = Init | Update | FixedUpdate | LateUpdate }

/// <summary>Something that a system runs among others of its kind, like one of many animals.</summary>
interface IGameplaySystemEntity
{
    void SystemInit(IGameModeContext? gameModeContext);
    void OnLevelFinishedLoading();
    void OnSystemUpdate();
    void OnSystemFixedUpdate();
    void OnSystemLateUpdate();
}

/// <summary>A part of the ride that runs in its turn, as the GameplaySystemsManager calls it.</summary>
abstract class AGameplaySystem : Component
{
    /// <summary>Lower ones run first.</summary>
    public abstract GameplaySystemsManager.ExecutionOrder GetExecutionOrder();

    /// <summary>What this system takes part in, in a ride of this kind.</summary>
    public abstract GameplaySystemFlag GetSystemFlags(IGameModeContext? gameModeContext);

    /// <summary>Those that the system runs; read anew at each call.</summary>
    public virtual IReadOnlyList<IGameplaySystemEntity>? GetGameplayEntities() => null;

    /// <summary>All systems begin together; the level waits for the last.</summary>
    public virtual Task SystemInit(IGameModeContext? gameModeContext)
    {
        var entities = GetGameplayEntities();
        for (int i = 0; i < entities?.Count; i++) entities[i].SystemInit(gameModeContext);
        return Task.CompletedTask;
    }

    /// <summary>The player sees the level from now on.</summary>
    public virtual void OnLevelFinishedLoading()
    {
        var entities = GetGameplayEntities();
        for (int i = 0; i < entities?.Count; i++) entities[i].OnLevelFinishedLoading();
    }

    public virtual void UpdateSystem()
    {
        var entities = GetGameplayEntities();
        for (int i = 0; i < entities?.Count; i++) entities[i].OnSystemUpdate();
    }

    /// <summary>All systems do this before any does its FixedUpdateSystem.</summary>
    public virtual void PreFixedUpdateSystem() { }

    public virtual void FixedUpdateSystem()
    {
        var entities = GetGameplayEntities();
        for (int i = 0; i < entities?.Count; i++) entities[i].OnSystemFixedUpdate();
    }

    public virtual void LateUpdateSystem()
    {
        var entities = GetGameplayEntities();
        for (int i = 0; i < entities?.Count; i++) entities[i].OnSystemLateUpdate();
    }
}
