namespace HorseMotion;

/// <summary>Makes a relaxed horse lick and chew from time to time; at work the mouth doesn't move.</summary>
sealed class HorseMouth : IMotion
{
    static readonly BoneId s_jaw = Skeleton.Path[(int)Bone.Jaw];
    static readonly NameId s_speed = "Speed";

    public IEnumerable<string> Names => ["Speed"];
    public MotionPlayer New(Animator on) => new Player(on);

    sealed class Player(Animator animator) : MotionPlayer
    {
        const float Widest = 0.11f, Rate = 1.6f;
        readonly Random m_chance = new(animator.Id + 2);
        float m_next = 4 + animator.Id % 11, m_left, m_time, m_open;

        public override void Write(PoseWriter into, float phase, float seconds)
        {
            bool rests = animator.Get(s_speed) < 0.3f;
            m_next -= seconds;
            m_left -= seconds;
            if (m_next < 0) (m_left, m_next) = (1.5f + 2.5f * m_chance.NextSingle(), 9 + 16 * m_chance.NextSingle());
            m_time += seconds * Rate;
            m_time -= MathF.Floor(m_time);
            m_open += ((rests && m_left > 0 ? 1 : 0) - m_open) * MathF.Min(1, seconds * 4);
            float chew = 0.5f - 0.5f * MathF.Cos(m_time * MathF.Tau);
            into.Turn(s_jaw, Quaternion.CreateFromYawPitchRoll(0.3f * Widest * m_open * MathF.Sin(m_time * MathF.Tau),
                Widest * m_open * chew, 0));
        }
    }
}
