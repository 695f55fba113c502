/// <summary>
/// Binds people and horses, who are built anew whenever they change, to the tracks of a timeline: `BindModularCharacter("AIHorse",
/// horse.ModularCharacter)`.
/// </summary>
sealed class HxTimelineBinding : Component
{
    readonly Dictionary<AModularCharacter, string> m_trackedBindings = [];

    /// <summary>Without it nothing happens.</summary>
    public Director? Director { get; init; }
    /// <summary>Who is there from the start.</summary>
    public Dictionary<AModularCharacter, string> Mappings { get; init; } = [];

    public void Play() => Director?.Play();

    /// <summary>All is left as at the end.</summary>
    public void Stop()
    {
        if (Director is { Timeline: { } timeline } director) director.Time = timeline.Length;
    }

    public bool IsPlaying() => Director is { IsPlaying: true };

    /// <summary>The first binding of a character counts.</summary>
    public void BindModularCharacter(string trackName, AModularCharacter? character)
    {
        if (Director?.Timeline is not { } timeline || character == null || m_trackedBindings.ContainsKey(character)
            || !timeline.Has(trackName)) return;
        m_trackedBindings[character] = trackName;
        character.OnVisualUpdated += OnVisualUpdated;
        OnVisualUpdated(character);
    }

    /// <summary>All tracks of that name; there has to be one.</summary>
    public void BindCamera() => BindActivation("Camera",
        CameraManager.Exists ? CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)?.Owner : null);

    public void BindActivation(string trackName, SceneObject? thing)
    {
        if (Director is { Timeline: not null } director && trackName.Length > 0 && thing) director[trackName] = thing;
    }

    public void UnbindModularCharacter(AModularCharacter character)
    {
        if (!m_trackedBindings.Remove(character, out string? track)) return;
        character.OnVisualUpdated -= OnVisualUpdated;
        Director![track] = null;
    }

    public void ClearAllBindings()
    {
        foreach (var character in m_trackedBindings.Keys.ToArray()) UnbindModularCharacter(character);
    }

    protected override void OnCreate()
    {
        foreach (var (character, track) in Mappings) BindModularCharacter(track, character);
    }

    protected override void OnDestroy() => ClearAllBindings();

    void OnVisualUpdated(AModularCharacter character)
    {
        if (m_trackedBindings.TryGetValue(character, out string? track)) Director![track] = character.GetBaseVisualAnimator();
    }
}
