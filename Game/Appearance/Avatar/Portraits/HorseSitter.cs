using HorseMotion;

namespace Game;

/// <summary>Holds a horse in one frame of a clip, for pictures.</summary>
sealed class HorseSitter
{
    const float SecondsToHang = 2.5f;

    readonly List<Springs> m_hair = [];
    readonly Animator m_animator;
    readonly HorseSteps m_steps;
    readonly Transform m_trunk;
    Clip? m_clip;
    int m_frame;

    public HorseSitter(string studio)
    {
        Horse = Horses.Build(out Horse3DInstanceUI instance);
        Instance = instance;
        Studio.Enter(Horse, studio);
        (m_animator, m_steps) = (instance.Animator!, Horse.GetBelow<HorseSteps>()!);
        m_trunk = Bone(HorseMotion.Bone.Trunk);
        Horse.GetAllBelow(m_hair);
    }

    public SceneObject Horse { get; }
    public Horse3DInstanceUI Instance { get; }
    /// <summary>Against a riding horse.</summary>
    float Size => m_steps.Frame.Size;

    public void Hold(Clip clip, int frame)
    {
        (m_clip, m_frame) = (clip, frame);
        Hold(frame);
    }

    /// <summary>Lets mane, tail and reins hang as the pose has them; she has to be in a scene that is on.</summary>
    public void Settle()
    {
        if (m_clip == null) return;
        // Hair is weighed while she stands, or it would be stiff in every other pose.
        Hold(0);
        foreach (var hair in m_hair) hair.ComeToRest(0);
        Hold(m_frame);
        foreach (var hair in m_hair) hair.ComeToRest(SecondsToHang);
        Horse.GetBelow<HorseReins>()?.Hang();
    }

    /// <summary>Tells a view what of her has to be in it.</summary>
    public void Fill(SubjectFraming view, HorseView part)
    {
        foreach (var (bone, place, radius) in part.Marks)
        {
            var fromJoint = (place - Skeleton.Joint[(int)bone]) * Size;
            view.Add(Vector3.Transform(fromJoint, Bone(bone).ToWorld), radius * Size);
        }
    }

    Transform Bone(Bone bone) => m_animator.Transform.Find(Skeleton.Path[(int)bone])!;

    /// <summary>The clip was drawn for a riding horse; others stand as high as their legs are long.</summary>
    void Hold(int frame)
    {
        m_animator.Hold(new PoseLayer(m_clip!, frame));
        m_trunk.LocalPosition *= Size;
    }
}
