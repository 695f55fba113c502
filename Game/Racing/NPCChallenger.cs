/// <summary>Will wait in the valley for somebody to race with.</summary>
static class NPCChallenger
{
    /// <summary>One waits for each kind of ride.</summary>
    public readonly record struct NPCChallengerData(GameMode GameMode);
}
