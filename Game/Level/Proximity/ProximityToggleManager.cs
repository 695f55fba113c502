using Quorvik.Core;

/// <summary>Tells things when the player comes near them, a few in each frame.</summary>
sealed class ProximityToggleManager : AGameplaySystem
{
    const int ChecksPerFrame = 32;

    static readonly List<ProximityToggleableBase> s_toggleables = [];
    int m_next;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Late;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.Init | GameplaySystemFlag.Update;

    public override void UpdateSystem()
    {
        if (PlayerUtils.GetTransform() is not { } player) return;
        for (int i = Math.Min(ChecksPerFrame, s_toggleables.Count); i > 0; i--)
        {
            var one = s_toggleables[m_next = (m_next + 1) % s_toggleables.Count];
            one.Toggle(Vector3.DistanceSquared(one.Transform.Position, player.Position) < one.Radius * one.Radius);
            // It may have switched itself or others off.
            if (s_toggleables.Count == 0) return;
        }
    }

    internal static void Add(ProximityToggleableBase one) => s_toggleables.Add(one);
    internal static void Remove(ProximityToggleableBase one) => s_toggleables.FastErase(one);

    /// <summary>Without a ride nobody is near anything.</summary>
    protected override void OnDestroy()
    {
        for (int i = s_toggleables.Count - 1; i >= 0; i--) s_toggleables[i].Toggle(false);
    }

    [AtStart]
    static void Reset() => s_toggleables.Clear();
}
