using RiderMotion;

namespace Game;

/// <summary>Holds a person in one frame of a clip, for pictures.</summary>
sealed class AvatarSitter
{
    const float SecondsToHang = 2.5f;

    readonly AvatarBody m_body;
    readonly List<Springs> m_hair = [];
    Clip? m_clip;
    int m_frame;

    public AvatarSitter(string studio)
    {
        Person = Avatars.Build(Avatars.Rider, isPortrait: true);
        Studio.Enter(Person, studio);
        m_body = Person.Get<AvatarBody>()!;
        Person.GetAllBelow(m_hair);
    }

    public SceneObject Person { get; }

    public Task InitAsync(IAvatarVisuals visuals, CancellationToken stop)
    {
        m_body.Look = AvatarPieces.Dress(visuals);
        return Task.CompletedTask;
    }

    public void Hold(Clip clip, int frame)
    {
        (m_clip, m_frame) = (clip, frame);
        Hold(frame);
    }

    /// <summary>Lets her hair hang as the pose has it; she has to be in a scene that is on.</summary>
    public void Settle()
    {
        if (m_clip == null) return;
        Hold(0);
        foreach (var hair in m_hair) hair.ComeToRest(0);
        Hold(m_frame);
        foreach (var hair in m_hair) hair.ComeToRest(SecondsToHang);
    }

    /// <summary>Tells a view what of her has to be in it.</summary>
    public void Fill(SubjectFraming view, AvatarView part)
    {
        foreach (var (bone, place, radius) in part.Marks)
            view.Add(Vector3.Transform(place - Skeleton.Joint[(int)bone], m_body.Bones[(int)bone].ToWorld), radius);
    }

    void Hold(int frame) => m_clip!.Sample(m_body.Bones[0].Parent!, frame / m_clip.FrameRate);
}
