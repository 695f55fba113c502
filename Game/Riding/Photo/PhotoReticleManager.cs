using Quorvik.Core.Logging;

/// <summary>Shows a frame around each visible target that a task asks for.</summary>
sealed class PhotoReticleManager : Component
{
    readonly Dictionary<IPhotoTargetProximityObject, ReticleEntry> m_activeTargetReticles = [];
    readonly HashSet<IPhotoTargetProximityObject> m_currentFrameSubjects = [];
    readonly List<IPhotoTargetProximityObject> m_subjectsToRemove = [];
    RectTransform? m_canvasRect;

    /// <summary>The share of the picture that a target must fill to get a frame.</summary>
    public float InvalidTargetScreenPercent { get; init; } = 0.004f;
    public Func<Box>? ReticleFrameTemplate { get; init; }
    /// <summary>The parent of the frames; covers the whole picture.</summary>
    public RectTransform? Canvas { get; init; }

    public IReadOnlyDictionary<IPhotoTargetProximityObject, ReticleEntry> Reticles => m_activeTargetReticles;

    public readonly record struct ReticleEntry(AFFrameUI FrameUI, bool IsSatisfied);

    public void UpdateReticles(IReadOnlyList<PhotoTargetResult> targetResults)
    {
        m_currentFrameSubjects.Clear();
        for (int i = 0; i < targetResults.Count; i++)
            if (Qualifies(targetResults[i])) m_currentFrameSubjects.Add(targetResults[i].Subject);
        RemoveOthers();
        for (int i = 0; i < targetResults.Count; i++)
            if (Qualifies(targetResults[i])) UpdateReticle(targetResults[i], targetResults);
    }

    public void ClearAllReticles()
    {
        foreach (var (_, entry) in m_activeTargetReticles)
            if (entry.FrameUI) entry.FrameUI.Owner.Destroy();
        m_activeTargetReticles.Clear();
    }

    public ReticleEntry SpawnReticle(bool satisfied)
    {
        var box = ReticleFrameTemplate!();
        m_canvasRect!.Owner.Add(box);
        var frame = box.Get<AFFrameUI>()!;
        frame.SetPhotoSatisfiedState(satisfied);
        return new(frame, satisfied);
    }

    /// <param name="screenRect">The target's area in pixels, from the lower left.</param>
    public void PositionReticle(RectTransform reticleRect, Rect screenRect)
    {
        var room = m_canvasRect!.Rect;
        var scale = room.Size / PhotoTargetDetectionSystem.PictureSize;
        reticleRect.AnchoredPosition = (screenRect.Centre * scale) - room.Size / 2;
        reticleRect.SizeDelta = screenRect.Size * scale;
    }

    /// <summary>Returns the smallest rectangle that contains both.</summary>
    public static Rect UnionRect(Rect a, Rect b) => Rect.Between(Vector2.Min(a.Min, b.Min), Vector2.Max(a.Max, b.Max));

    protected override void OnCreate()
    {
        if (Canvas == null || ReticleFrameTemplate == null)
            Log.Error(LogID.PHOTO_MODE, "Error: Photo Reticle Manager has {0} Canvas, {1} Reticle. All are required!", Canvas != null,
                ReticleFrameTemplate != null);
        m_canvasRect = Canvas;
    }

    bool Qualifies(in PhotoTargetResult result) =>
        result.Objectives.Count > 0 && result.ScreenCoverage >= InvalidTargetScreenPercent;

    void RemoveOthers()
    {
        m_subjectsToRemove.Clear();
        foreach (var (subject, _) in m_activeTargetReticles)
            if (!m_currentFrameSubjects.Contains(subject)) m_subjectsToRemove.Add(subject);
        foreach (var subject in m_subjectsToRemove)
        {
            m_activeTargetReticles[subject].FrameUI.Owner.Destroy();
            m_activeTargetReticles.Remove(subject);
        }
    }

    void UpdateReticle(in PhotoTargetResult result, IReadOnlyList<PhotoTargetResult> all)
    {
        if (m_activeTargetReticles.TryGetValue(result.Subject, out var entry))
        {
            bool satisfied = result.Objectives[0].DoesSatisfyPhotoObjective(all);
            if (satisfied != entry.IsSatisfied)
            {
                entry.FrameUI.SetPhotoSatisfiedState(satisfied);
                m_activeTargetReticles[result.Subject] = entry = entry with { IsSatisfied = satisfied };
            }
        }
        else
        {
            entry = SpawnReticle(false);
            entry.FrameUI.EnableMissionIcons(result.Objectives);
            m_activeTargetReticles[result.Subject] = entry;
        }
        PositionReticle(entry.FrameUI.Rect, result.ScreenRect);
    }
}
