/// <summary>Activates objects while the player's horse is near them.</summary>
sealed class ProximityToggleManager : AGameplaySystem
{
    readonly List<ProximityToggleableBase> m_near = [];

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Late;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.Init;

    public override Task SystemInit(IGameModeContext? mode)
    {
        ProximityManager.Instance.RegisterProximityListener<ProximityToggleableBase>(ProximityManager.Rider, Toggle, 0);
        return Task.CompletedTask;
    }

    void Toggle(ProximityToggleableBase one, ProximityState state)
    {
        m_near.Remove(one);
        if (state == ProximityState.IsInside) m_near.Add(one);
        if (state != ProximityState.IsRemoved) one.Toggle(state == ProximityState.IsInside);
    }

    /// <summary>Without a ride, the player isn't near any of them.</summary>
    protected override void OnDestroy()
    {
        if (ProximityManager.Exists)
            ProximityManager.Instance.UnregisterProximityListener<ProximityToggleableBase>(ProximityManager.Rider, Toggle);
        foreach (var one in m_near)
            if (one) one.Toggle(false);
    }
}
