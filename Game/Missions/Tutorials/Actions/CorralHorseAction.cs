using Quorvik.Tutorial;

/// <summary>Leads the player to her first wild horse, and stays beside her until they are friends.</summary>
sealed partial class CorralHorseAction : ATutorialAction
{
    public string SearchForHorseInstructionKey { get; init; } = "";
    public string BefriendHorseInstructionKey { get; init; } = "";
    public string GetIntoRingInstructionKey { get; init; } = "";
    public string StayInRingInstructionKey { get; init; } = "";
    public float CorrallingRingSizeMultiplier { get; init; } = 1.5f;
    public float CorrallingDurationMultiplier { get; init; } = 0.5f;
    public float CorrallingDecayMultiplier { get; init; }
    /// <summary>What stands around the map meanwhile.</summary>
    public MenuFrameElements ScoutScreenMenuFrameState { get; init; }
    /// <summary>Seconds.</summary>
    public float ShowWayfinderIfNotFoundDuration { get; init; } = 20;
    /// <summary>Of the squared distance at the start.</summary>
    public float ShowWayfinderIfDistanceRatioIncreasedBy { get; init; } = 1.2f;
    public Sprite? WayfinderSprite { get; init; }
    /// <summary>Seconds.</summary>
    public float ShowCorrallingSlideDelay { get; init; } = 2;

    public override Task Perform(CancellationToken stop) => Task.CompletedTask;
}
