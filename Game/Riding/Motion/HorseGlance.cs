namespace HorseMotion;

/// <summary>Turns the head slightly from time to time.</summary>
sealed class HorseGlance : IMotion
{
    static readonly BoneId s_neck = Skeleton.Path[(int)Bone.Neck3], s_head = Skeleton.Path[(int)Bone.Head];

    public MotionPlayer New(Animator on) => new Player(on);

    sealed class Player(Animator animator) : MotionPlayer
    {
        const float Widest = 0.16f, Highest = 0.06f;
        readonly Random m_chance = new(animator.Id + 3);
        float m_next = 2, m_aside, m_up;
        Vector2 m_goal;

        public override void Write(PoseWriter into, float phase, float seconds)
        {
            m_next -= seconds;
            if (m_next < 0)
            {
                m_next = 1.6f + 3.5f * m_chance.NextSingle();
                m_goal = new((m_chance.NextSingle() * 2 - 1) * Widest, (m_chance.NextSingle() * 2 - 1) * Highest);
            }
            m_aside += (m_goal.X - m_aside) * MathF.Min(1, seconds * 2.2f);
            m_up += (m_goal.Y - m_up) * MathF.Min(1, seconds * 2.2f);
            into.Turn(s_neck, Quaternion.CreateFromYawPitchRoll(m_aside * 0.6f, 0, 0));
            into.Turn(s_head, Quaternion.CreateFromYawPitchRoll(m_aside * 0.4f, m_up, 0));
        }
    }
}
