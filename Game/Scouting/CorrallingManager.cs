/// <summary>Will let the player win a wild horse's trust by riding beside it.</summary>
sealed class CorrallingManager : AGameplaySystem
{
    /// <summary>The horse that the player rides beside.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingStartedEvent { add { } remove { } }
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingFinishedEvent;
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingResetEvent { add { } remove { } }
    /// <summary>A wild horse that was somewhere in its circle has been seen.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseFoundEvent { add { } remove { } }

    public static void TellFinished(Horse3DInstanceGameAI horse) => OnHorseCorrallingFinishedEvent?.Invoke(horse);

    [AtStart]
    static void Reset() => OnHorseCorrallingFinishedEvent = null;

    /// <summary>The player is near enough to the horse that runs ahead of him.</summary>
    public bool IsCorrallingHorse => true;

    /// <summary>On this ride.</summary>
    public int BefriendedHorses => 0;

    /// <summary>-1 while no horse is won.</summary>
    public int GetTimesLeftProximityArea() => -1;
    public float GetElapsedCorrallingTime() => -1;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.None;
}

/// <summary>Will show how a wild horse feels.</summary>
static class CorralToyUI
{
    /// <summary>The new friend has arrived at the door to the stables.</summary>
    public static event Action? OnRehabBadgeFlyUpComplete { add { } remove { } }
}
