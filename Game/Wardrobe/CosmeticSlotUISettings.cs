/// <summary>The camera view for a slot of the player or horse in the wardrobe.</summary>
/// <param name="turn">Degrees that the figure is turned; at 0 it faces the camera.</param>
sealed class CosmeticSlotUISettings(SceneObject camera, SubjectFraming framing, float turn)
{
    public SceneObject Camera => camera;
    public SubjectFraming Framing => framing;
    public float Turn => turn;
    /// <summary>The initial rotation of the camera.</summary>
    public Quaternion DefaultRotation { get; private set; } = Quaternion.Identity;

    public void Init() => DefaultRotation = camera.Transform.Rotation;
}
