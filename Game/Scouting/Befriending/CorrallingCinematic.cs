enum CorrallingCinematicType { FoundHorse, BefriendingHorse }

/// <summary>Will show how the player and a wild horse first see each other, and how they become friends.</summary>
sealed class CorrallingCinematic : Component
{
    /// <summary>Once for each film, also when it was skipped.</summary>
    public static event Action<CorrallingCinematicType>? OnCorrallingCinematicFinished;

    public CorrallingCinematicType Type { get; init; }
    public bool IsPlaying { get; private set; }

    public void Play(Horse3DInstanceGameAI aiHorse) => OnCorrallingCinematicFinished?.Invoke(Type);

    [AtStart]
    static void Reset() => OnCorrallingCinematicFinished = null;
}

/// <summary>Will show how a wild horse feels.</summary>
static class CorralToyUI
{
    /// <summary>The new friend has arrived at the door to the stables.</summary>
    public static event Action? OnRehabBadgeFlyUpComplete { add { } remove { } }
}
