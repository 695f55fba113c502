namespace Content;

using RiderMotion;

/// <summary>
/// A character who is photographed. The head has the same position and direction in every picture, so that the faces fit all poses.
/// </summary>
sealed class PortraitSitter
{
    const float PixelsPerMetre = 1120, Away = 5, AboveHead = 0.05f, Tallest = 1.83f;
    /// <summary>
    /// How much of their smaller height is visible for short people. If it were all of it, children would be hidden behind the text.
    /// </summary>
    const float Share = 0.42f;
    /// <summary>Pictures are rendered in this multiple of their final size.</summary>
    const int Finer = 2;

    readonly ValleyPerson m_person;
    readonly SceneObject m_set;
    readonly Camera m_camera;
    readonly AvatarSitter m_sitter = new(Studio.Riders);
    readonly AvatarBody m_body;
    /// <summary>Height of the picture's upper edge.</summary>
    readonly float m_top;
    readonly List<PortraitProp> m_held = [];

    public PortraitSitter(ValleyPerson person, SceneObject set, Camera camera)
    {
        (m_person, m_set, m_camera) = (person, set, camera);
        set.Add(m_sitter.Subject);
        m_body = m_sitter.Subject.Get<AvatarBody>()!;
        m_body.Grow(person.Height, person.Head);
        m_sitter.Subject.Get<AvatarGestures>()!.Enabled = false;
        m_top = person.Height + AboveHead + (Tallest - person.Height) * Share;
        foreach (var prop in PortraitProp.Of(person.Name))
            if (prop.IsHeld) m_held.Add(prop);
            else prop.GiveTo(m_body.Bones, Studio.Riders);
    }

    public Task Dress() => m_sitter.Instance.InitAsync(m_person, false, default);

    public Task PutOnHat() => m_sitter.Instance.InitAsync(m_person.AtBest, false, default);

    public void Feel(string expression, string eyes) => m_body.Mood = PortraitMoods.Of(expression, eyes, m_person.Lively);

    public void TakeInHand()
    {
        foreach (var prop in m_held) prop.GiveTo(m_body.Bones, Studio.Riders);
    }

    public void Leave() => m_sitter.Subject.Destroy();

    /// <summary>Renders an area of the picture, given in its pixels from the lower left corner.</summary>
    public Picture Shoot(RectInt area)
    {
        var middle = new Vector2(area.X + area.Width / 2f - PortraitFrame.Width / 2f, area.Y + area.Height / 2f - PortraitFrame.Height)
            / PixelsPerMetre;
        m_camera.Transform.LocalPosition = new(-middle.X, m_top + middle.Y, Away);
        m_camera.Size = area.Height / PixelsPerMetre / 2;
        var large = RenderTexture.Rent(area.Width * Finer, area.Height * Finer, depthBits: 24);
        m_camera.Target = large;
        m_camera.Render();
        m_camera.Target = null;
        var small = new RenderTexture(area.Width, area.Height);
        Painter.Into(small).Fill(new("Graphics/Portrait"), large);
        large.Return();
        using var pixels = small.Read(new(0, 0, area.Width, area.Height));
        small.Dispose();
        return Picture.Of(pixels);
    }

    /// <summary>The area that changes with the facial expression, slightly enlarged.</summary>
    public RectInt Face => Around(0.125f, -0.075f, 0.170f);
    /// <summary>A square with the head, hair and shoulders.</summary>
    public RectInt Head => Around(0.165f, -0.105f, 0.225f);

    /// <summary>
    /// Returns an area around the joint of the head. The distances are in metres for a person of average size: to both sides, down and up.
    /// </summary>
    RectInt Around(float wide, float low, float high)
    {
        var root = m_sitter.Subject.Transform;
        float size = root.LocalScale.Y * m_person.Head * PixelsPerMetre, x = PortraitFrame.Width / 2;
        float y = PortraitFrame.Height - (m_top - Skeleton.Joint[(int)Bone.Head].Y * root.LocalScale.Y) * PixelsPerMetre;
        return new((int)(x - wide * size), (int)(y + low * size), (int)(2 * wide * size), (int)((high - low) * size));
    }

    public void Hold(Pose pose)
    {
        var root = m_sitter.Subject.Transform;
        root.LocalRotation = Angles.Yaw(PortraitMoods.BodyTurn);
        pose.Turn[(int)Bone.Head] = Quaternion.Conjugate(pose.TurnOf(Bone.Neck))
            * Angles.Yaw(PortraitMoods.HeadTurn - PortraitMoods.BodyTurn);
        pose.Show(m_body.Bones);
        var head = m_body.Bones[(int)Bone.Head];
        root.LocalPosition = default;
        float tall = Skeleton.Joint[(int)Bone.Head].Y * root.LocalScale.Y;
        root.Position += m_set.Transform.Position + new Vector3(0, tall, 0) - head.Position;
        var hair = new List<Springs>();
        m_sitter.Subject.GetAllBelow(hair);
        foreach (var springs in hair)
        {
            springs.Settle();
            springs.ComeToRest(2.5f);
        }
    }
}
