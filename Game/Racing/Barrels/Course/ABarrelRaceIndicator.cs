/// <summary>An indicator near a barrel that the horse must or can ride through.</summary>
abstract class ABarrelRaceIndicator : Component, IBarrelRaceCollider
{
    public virtual void SetVisible(bool isVisible) => Owner.Active = isVisible;
}
