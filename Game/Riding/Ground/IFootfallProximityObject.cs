/// <summary>An entity whose steps are heard and seen while the player is near.</summary>
interface IFootfallProximityObject : ITransformProximityObject
{
    Animator? Animator { get; }
    /// <summary>One entry for each hoof.</summary>
    FootfallSetup[] FootfallSetups { get; }

    void OnFootfallTriggered(int footIndex, GroundType groundType, Vector3 hitPoint);
}
