/// <summary>Something beside a barrel that wants to be ridden through.</summary>
abstract class ABarrelRaceIndicator : Component, IBarrelRaceCollider
{
    public virtual void SetVisible(bool isVisible) => Owner.Active = isVisible;
}
