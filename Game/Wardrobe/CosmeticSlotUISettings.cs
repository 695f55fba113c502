/// <summary>How one place on a rider or a horse is looked at while it is dressed.</summary>
/// <param name="turn">Degrees that the figure turns towards the eye: 0 looks at it.</param>
sealed class CosmeticSlotUISettings(SceneObject camera, SubjectFraming framing, float turn)
{
    public SceneObject Camera => camera;
    public SubjectFraming Framing => framing;
    public float Turn => turn;
    /// <summary>Of the camera.</summary>
    public Quaternion DefaultRotation { get; private set; } = Quaternion.Identity;

    public void Init() => DefaultRotation = camera.Transform.Rotation;
}
