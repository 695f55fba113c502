namespace HorseMotion;

/// <summary>
/// Moves the ears independently of each other. At high speed they are turned back slightly; in front of a fence both point forwards.
/// </summary>
sealed class HorseEars : IMotion
{
    static readonly BoneId s_right = Skeleton.Path[(int)Bone.EarR], s_left = Skeleton.Path[(int)Bone.EarL];
    static readonly NameId s_speed = "Speed";

    public IEnumerable<string> Names => ["Speed"];
    public MotionPlayer New(Animator on) => new Player(on, on.Owner.Get<HorseSteps>()?.Mover);

    sealed class Player(Animator animator, Mover? horse) : MotionPlayer
    {
        readonly Random m_chance = new(animator.Id);
        Ear m_right, m_left;
        float m_back;

        public override void Write(PoseWriter into, float phase, float seconds)
        {
            float speed = animator.Get(s_speed);
            bool minds = horse is { Meets: > 0 } or { Doing: "Jump" or "Look" or "Greet" or "HeadUp" or "Meet" };
            m_back += ((minds ? -0.3f : Math.Clamp((speed - 6) / 5, 0, 1)) - m_back) * MathF.Min(1, seconds * 5);
            if (minds)
            {
                m_right.Turn(0, m_chance);
                m_left.Turn(0, m_chance);
            }
            // Sometimes both ears turn in the same direction.
            if (m_right.Listen(m_chance, seconds) && m_chance.Next(3) == 0) m_left.Turn(m_right.Wish, m_chance);
            m_left.Listen(m_chance, seconds);
            into.Turn(s_right, m_right.Rotation(1, m_back));
            into.Turn(s_left, m_left.Rotation(-1, m_back));
        }
    }

    struct Ear
    {
        float m_turn, m_rest;
        public float Wish { get; private set; }

        /// <summary>Returns true when the ear turns in a new direction.</summary>
        public bool Listen(Random chance, float seconds)
        {
            m_turn += (Wish - m_turn) * MathF.Min(1, seconds * 16);
            m_rest -= seconds;
            if (m_rest > 0) return false;
            Turn(chance.Next(3) == 0 ? 0 : chance.NextSingle() * 1.9f - 0.3f, chance);
            return true;
        }

        public void Turn(float wish, Random chance) => (Wish, m_rest) = (wish, 0.4f + 3.5f * chance.NextSingle() * chance.NextSingle());

        /// <summary>Turns the ear outwards and back; while it moves it also tips slightly.</summary>
        public readonly Quaternion Rotation(float side, float back) =>
            Quaternion.CreateFromYawPitchRoll(side * (m_turn * 0.8f + back * 0.6f), -0.12f * m_turn - 0.35f * back,
                -side * 0.10f * (Wish - m_turn));
    }
}
