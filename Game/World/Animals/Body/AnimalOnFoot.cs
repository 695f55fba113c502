/// <summary>Animates an animal on the ground: walking or one of its idle activities.</summary>
sealed class AnimalOnFoot(AnimalFrame frame, Animator on, Random luck)
{
    enum Act { Stand, Feed, Preen, Alert, Greet }

    /// <summary>Speed in metres per second below which the animal stands.</summary>
    const float Still = 0.025f;
    /// <summary>Seconds for which it reacts to a greeting.</summary>
    const float Greeting = 3;

    static readonly NameId s_reaction = "Reaction", s_aware = "Aware";

    readonly AnimalPose m_going = new(), m_before = new();
    float m_stride = luck.NextSingle(), m_goes, m_swap = 1, m_acted = 1, m_bored, m_greets;
    Vector2 m_gaze;
    AnimalGait? m_gait, m_lastGait;
    Act m_act, m_lastAct, m_pastime;

    public void Write(AnimalPose pose, float speed, float time, float seconds)
    {
        Choose(seconds);
        PoseAct(m_lastAct, pose, time);
        if (m_acted > 0)
        {
            PoseAct(m_act, m_going, time);
            pose.Mix(m_going, AnimalGait.Ramp(0, 1, m_acted));
        }
        Gaze(pose, seconds);
        m_goes = AnimalMotionPlayer.Toward(m_goes, speed > Still ? 1 : 0, seconds * 5);
        if (m_goes > 0)
        {
            Advance(speed, seconds);
            pose.Mix(m_going, AnimalGait.Ramp(0, 1, m_goes));
        }
        if (frame.Habits.Floats) AnimalMoves.Float(pose, frame, time);
    }

    void Choose(float seconds)
    {
        if (on.Get(s_reaction) > 0)
        {
            on.ResetTrigger(s_reaction);
            m_greets = Greeting;
        }
        m_greets -= seconds;
        m_bored -= seconds;
        if (m_bored < 0)
        {
            float draw = luck.NextSingle();
            m_pastime = draw < frame.Habits.Feeds ? Act.Feed : draw < frame.Habits.Feeds + frame.Habits.Preens ? Act.Preen : Act.Stand;
            m_bored = 2.5f + luck.NextSingle() * 6;
        }
        var act = m_greets > 0 ? Act.Greet : on.Get(s_aware) > 0 ? Act.Alert : m_pastime;
        m_acted = MathF.Min(1, m_acted + seconds * 2.6f);
        if (act != m_act && m_acted == 1) (m_lastAct, m_act, m_acted) = (m_act, act, 0);
    }

    void PoseAct(Act act, AnimalPose pose, float time)
    {
        switch (act)
        {
            case Act.Feed: AnimalMoves.Feed(pose, frame, time); break;
            case Act.Preen: AnimalMoves.Preen(pose, frame, time); break;
            case Act.Alert: AnimalMoves.Alert(pose, frame, time); break;
            case Act.Greet: AnimalMoves.Greet(pose, frame, time); break;
            default: AnimalMoves.Stand(pose, frame, time); break;
        }
    }

    /// <summary>Turns the head towards the player if the animal has noticed them, as far as the neck allows.</summary>
    void Gaze(AnimalPose pose, float seconds)
    {
        const float widest = 95;
        var wish = Vector2.Zero;
        if (m_act is Act.Alert or Act.Greet)
        {
            var way = Vector3.Transform(AnimalMotion.Rider, on.Transform.ToLocal) - frame.Joint[(int)AnimalBone.Head];
            float down = -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) * (180 / MathF.PI);
            wish = new(Math.Clamp(Angles.Heading(way), -widest, widest), Math.Clamp(down, -35, 30));
        }
        m_gaze = Vector2.Lerp(m_gaze, wish, 1 - MathF.Exp(-seconds * 5));
        pose.Look(m_gaze.Y, m_gaze.X);
    }

    void Advance(float speed, float seconds)
    {
        var gaits = frame.Habits.Gaits;
        var gait = gaits[0];
        foreach (var faster in gaits)
            if (speed > faster.Speed * 0.55f) gait = faster;
        if (gait != m_gait) (m_lastGait, m_gait, m_swap) = (m_gait, gait, 0);
        m_swap = MathF.Min(1, m_swap + seconds * 6);
        var rhythm = gait.At(speed);
        m_stride += speed * seconds / rhythm.Metres;
        gait.Write(m_going, frame, m_stride, rhythm);
        if (m_swap == 1 || m_lastGait == null) return;
        m_lastGait.Write(m_before, frame, m_stride, m_lastGait.At(speed));
        m_going.Mix(m_before, 1 - m_swap);
    }
}
