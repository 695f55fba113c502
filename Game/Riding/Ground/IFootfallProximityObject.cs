using HorseMotion;

/// <summary>Somebody whose steps are heard and seen while the player is near.</summary>
interface IFootfallProximityObject : ITransformProximityObject
{
    /// <summary>Called when a hoof comes down at a place; null while nobody listens.</summary>
    Action<IFootfallProximityObject, Hoof, Vector3>? HoofStruck { set; }

    void OnFootfallTriggered(int footIndex, GroundType groundType, Vector3 hitPoint);
}
