/// <summary>Holds a horse or a person in a still pose for a picture.</summary>
abstract class Sitter
{
    const float SecondsToHang = 2.5f;

    readonly List<Springs> m_hair = [];
    AnimationPoseLayer[] m_pose = [];

    protected Sitter(SceneObject subject) => Subject = subject;

    public SceneObject Subject { get; }

    protected abstract Animator Animator { get; }

    /// <summary>The first layer poses the whole body, the others are added to it.</summary>
    public void Hold(params AnimationPoseLayer[] pose) => Pose(m_pose = pose);

    /// <summary>Lets the hair hang down according to the pose. The figure must be in an active scene.</summary>
    public virtual void Settle()
    {
        if (m_pose.Length == 0) return;
        m_hair.Clear();
        Subject.GetAllBelow(m_hair);
        Pose(m_pose);
        foreach (var hair in m_hair) hair.ComeToRest(SecondsToHang);
    }

    protected virtual void Pose(AnimationPoseLayer[] pose) => Animator.Hold(pose);
}
