namespace Game;

/// <summary>Holds a horse or a person in a frozen pose, for pictures.</summary>
abstract class Sitter
{
    const float SecondsToHang = 2.5f;

    readonly List<Springs> m_hair = [];
    AnimationPoseLayer[] m_pose = [];

    protected Sitter(SceneObject subject) => Subject = subject;

    public SceneObject Subject { get; }

    protected abstract Animator Animator { get; }

    /// <summary>The first layer is the whole pose, the others are laid over it.</summary>
    public void Hold(params AnimationPoseLayer[] pose) => Pose(m_pose = pose);

    /// <summary>Lets hair hang as the pose has it; the sitter has to be in a scene that is on.</summary>
    public virtual void Settle()
    {
        if (m_pose.Length == 0) return;
        m_hair.Clear();
        Subject.GetAllBelow(m_hair);
        // Hair is weighed on somebody who stands, or it would be stiff in every other pose.
        Pose([m_pose[0] with { KeyFrame = 0 }]);
        foreach (var hair in m_hair) hair.ComeToRest(0);
        Pose(m_pose);
        foreach (var hair in m_hair) hair.ComeToRest(SecondsToHang);
    }

    protected virtual void Pose(AnimationPoseLayer[] pose) => Animator.Hold(pose);
}
