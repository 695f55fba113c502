/// <summary>Will move the large map.</summary>
abstract class ScoutMapController : Component
{
    public abstract bool Zooming { get; }
    public abstract void MoveToLocation(Vector3 location, bool instant);
}
