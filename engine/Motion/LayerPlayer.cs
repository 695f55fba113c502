namespace Engine;

/// <summary>The state of one layer on one animator: the current state, and the one it is fading from.</summary>
sealed class LayerPlayer
{
    readonly MotionLayer m_layer;
    readonly MotionValues m_values;
    readonly Skeleton m_skeleton;
    readonly StatePlayer[] m_states;
    readonly MotionChangeTest[] m_fromAny;
    PoseMix m_pose, m_frozen;
    bool[]? m_mask;
    int m_bound;
    StatePlayer m_now;
    /// <summary>The state that is fading out; null if the fade began from a frozen pose.</summary>
    StatePlayer? m_old;
    MotionInfo m_oldInfo;
    float m_fade, m_faded;

    public LayerPlayer(MotionLayer layer, Animator on, Skeleton skeleton, List<string> markers)
    {
        (m_layer, m_values, m_skeleton, Weight) = (layer, on.Values, skeleton, layer.Weight);
        (m_pose, m_frozen) = (New(), New());
        m_states = new StatePlayer[layer.States.Count];
        for (int i = 0; i < m_states.Length; i++) m_states[i] = new(layer.States[i], layer.States[i].Motion.New(on), m_values);
        for (int i = 0; i < m_states.Length; i++) m_states[i].Changes = Find(layer.States[i].Changes);
        m_fromAny = Find(layer.FromAny);
        m_now = m_states[0];
        m_now.Start(0);

        PoseMix New() => new(skeleton, m_values, markers) { Adds = layer.Adds };
    }

    public string Name => m_layer.Name;
    public float Weight { get; set; }
    public MotionInfo Now => !IsFading ? m_now.Info : m_old?.Info ?? m_oldInfo;
    public MotionInfo? Next => IsFading ? m_now.Info : null;
    bool IsFading => m_faded < m_fade;

    public bool Play(string state, float fade, float from)
    {
        if (Find(state) is not { } to) return false;
        Go(to, fade, from);
        return true;
    }

    public void Advance(double seconds)
    {
        if (IsFading)
        {
            m_old?.Advance(seconds);
            m_faded += (float)seconds;
        }
        m_now.Advance(seconds);
        if (!TakeOne(m_fromAny)) TakeOne(m_now.Changes);
    }

    /// <summary>Applies its pose on top of the layers below.</summary>
    public void Write()
    {
        if (m_bound != m_skeleton.Version) Bind();
        m_pose.Clear();
        if (Weight <= 0) return;
        float share = IsFading ? Ease(m_faded / m_fade) : 1;
        if (IsFading && m_old == null) m_pose.Add(m_frozen, 1 - share);
        else if (IsFading) m_old!.Write(m_pose, 1 - share);
        if (share > 0) m_now.Write(m_pose, share);
        m_skeleton.Lay(m_pose, Weight, m_mask);
        m_values.Mix(Weight);
    }

    bool TakeOne(MotionChangeTest[] changes)
    {
        foreach (var change in changes)
        {
            if (change.To == m_now && !change.Restarts || !change.Holds(m_now, m_values)) continue;
            Go(change.To, change.Fade, 0);
            return true;
        }
        return false;
    }

    /// <summary>
    /// If a change interrupts another fade, the current mixture is frozen and faded out, so that the pose doesn't jump.
    /// </summary>
    void Go(StatePlayer to, float fade, float from)
    {
        m_oldInfo = m_now.Info;
        if (fade > 0 && (IsFading || to == m_now))
        {
            (m_pose, m_frozen) = (m_frozen, m_pose);
            m_old = null;
        }
        else m_old = m_now;
        (m_now, m_fade, m_faded) = (to, fade, 0);
        to.Start(from);
    }

    /// <summary>The bones have changed. A frozen pose belongs to the old ones, so such a fade ends at once.</summary>
    void Bind()
    {
        m_bound = m_skeleton.Version;
        m_mask = m_layer.Mask?.For(m_skeleton);
        if (m_old == null) m_faded = m_fade;
    }

    MotionChangeTest[] Find(List<MotionChange> changes)
    {
        var found = new List<MotionChangeTest>(changes.Count);
        foreach (var change in changes)
            if (Find(change.To) is { } to) found.Add(new(change, to, m_values));
            else Journal.Write(Severity.Warning, $"Motion layer \"{Name}\" has no state \"{change.To}\".");
        return [.. found];
    }

    StatePlayer? Find(string name)
    {
        foreach (var state in m_states)
            if (state.Name == name) return state;
        return null;
    }

    static float Ease(float share) => share * share * (3 - 2 * share);
}
