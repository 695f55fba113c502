/// <summary>Guides the player to an object in the valley.</summary>
sealed class WayfindableComponent : Component, IWayfindable
{
    bool m_enabled;

    /// <summary>The target; when null, its own object.</summary>
    public Transform? Target { get; init; }
    public bool ShowOnlyOffScreen { get; init; }
    public bool ShowArrow { get; init; }
    public Sprite? WayfinderSprite { get; init; }

    public Vector3 GetWayfindablePosition() => (Target ?? Transform).Position;
    public bool ShowWayfindableOnlyOffScreen() => ShowOnlyOffScreen;
    public bool ShowArrowWhenOnScreen() => ShowArrow;
    public Sprite? GetWayfinderSprite() => WayfinderSprite;

    public void EnableWayfindable(bool enable)
    {
        if (enable == m_enabled) return;
        m_enabled = enable;
        if (enable) WayfindingUI.RegisterWayfindable(this);
        else WayfindingUI.UnregisterWayfindable(this);
    }

    protected override void OnDestroy() => EnableWayfindable(false);
}
