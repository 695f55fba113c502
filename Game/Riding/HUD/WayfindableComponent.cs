/// <summary>Guides the player to an object in the valley.</summary>
class WayfindableComponent : Component, IWayfindable
{
    bool m_enabled;

    /// <summary>The target; when null, its own object.</summary>
    public Transform? Target { get; init; }
    public bool ShowOnlyOffScreen { get; init; }
    public bool ShowArrow { get; init; }
    public Sprite? WayfinderSprite { get; init; }

    public virtual Vector3 GetWayfindablePosition() => (Target ?? Transform).Position;
    public virtual bool ShowWayfindableOnlyOffScreen() => ShowOnlyOffScreen;
    public virtual bool ShowArrowWhenOnScreen() => ShowArrow;
    public Sprite? GetWayfinderSprite() => WayfinderSprite;

    /// <summary>Shows the sign for a target that has no object of its own. Destroy its object to remove it.</summary>
    public WayfindableComponent ShowAt(Vector3 place)
    {
        Scenes.Kept.Add(new SceneObject("Followed", place) { this });
        EnableWayfindable(true);
        return this;
    }

    public void EnableWayfindable(bool enable)
    {
        if (enable == m_enabled) return;
        m_enabled = enable;
        if (enable) WayfindingUI.RegisterWayfindable(this);
        else WayfindingUI.UnregisterWayfindable(this);
    }

    protected override void OnDestroy() => EnableWayfindable(false);
}
