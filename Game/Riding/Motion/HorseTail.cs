namespace HorseMotion;

/// <summary>Moves the tail from time to time in waves from its root to its end; more often while the horse stands.</summary>
sealed class HorseTail : IMotion
{
    static readonly BoneId[] s_bones = [.. Enumerable.Range((int)Bone.Tail1, 3).Select(bone => new BoneId(Skeleton.Path[bone]))];
    static readonly NameId s_speed = "Speed";

    public IEnumerable<string> Names => ["Speed"];
    public MotionPlayer New(Animator on) => new Player(on);

    sealed class Player(Animator animator) : MotionPlayer
    {
        const float SecondsOfSwish = 1.1f, DelayPerBone = 0.07f;
        readonly Random m_chance = new(animator.Id + 1);
        float m_next = animator.Id % 7, m_time = 9, m_side;

        public override void Write(PoseWriter into, float phase, float seconds)
        {
            m_time += seconds;
            m_next -= seconds;
            if (m_next < 0) Begin(animator.Get(s_speed));
            for (int i = 0; i < s_bones.Length; i++)
            {
                float at = Math.Clamp((m_time - i * DelayPerBone) / SecondsOfSwish, 0, 1), swell = MathF.Sin(at * MathF.PI);
                // The root of the tail is raised so that it doesn't touch the hindquarters.
                into.Turn(s_bones[i], Quaternion.CreateFromYawPitchRoll(0, i == 0 ? 0.25f * swell * swell : 0,
                    m_side * MathF.Sin(at * MathF.Tau) * swell));
            }
        }

        void Begin(float speed)
        {
            m_time = 0;
            m_side = (m_chance.Next(2) * 2 - 1) * (0.3f + 0.35f * m_chance.NextSingle());
            m_next = SecondsOfSwish + (speed > 1 ? 12 : 4) * (0.5f + 1.5f * m_chance.NextSingle());
        }
    }
}
