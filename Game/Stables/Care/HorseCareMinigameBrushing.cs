using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>The minigame in which the player brushes the horse, one stroke after the other, each from its start to its end.</summary>
sealed class HorseCareMinigameBrushing() : ABrushMinigame("BrushHard")
{
    readonly List<int> m_brushIndexOrder = [];
    BrushTargetGroup? m_currentBrushTarget;
    int m_currentBrushIndex = -1;
    bool m_brushActive, m_brushComplete;

    /// <summary>All available strokes, from the neck to the hindquarters.</summary>
    public required BrushTargetGroup[] BrushTargets { get; init; }
    public required CareTool BrushDragImage { get; init; }
    public required BrushStrokeUI StrokeUI { get; init; }
    /// <summary>How often each stroke must be repeated.</summary>
    public (int Min, int Max) BrushCountRequirement { get; init; } = (2, 3);
    public int MinimumAreas { get; init; } = 2;

    public override BondingActivity Activity => BondingActivity.Brushing;
    public BrushTargetGroup? CurrentBrushTarget => m_brushComplete ? null : m_currentBrushTarget;

    protected override CareTool Tool => BrushDragImage;

    public override void SetupMinigame()
    {
        foreach (var target in BrushTargets) target.Owner.Active = false;
        m_brushIndexOrder.Clear();
        int areas = Chance.Random.Next(MinimumAreas, BrushTargets.Length);
        List<int> left = [.. Enumerable.Range(0, BrushTargets.Length)];
        while (left.Count > areas) left.RemoveAt(Chance.Random.Next(left.Count));
        foreach (int target in left)
            for (int i = Chance.Random.Next(BrushCountRequirement.Min, BrushCountRequirement.Max + 1); i > 0; i--)
                m_brushIndexOrder.Add(target);
        StrokeUI.Begin([.. m_brushIndexOrder.CountBy(static place => place).Select(static strokes => strokes.Value)]);
        OnDragEnd();
        m_currentBrushIndex = -1;
        StartNextBrush();
    }

    public override void Cleanup()
    {
        // If the player leaves earlier, the horse is as dirty as before.
        if (Progress < 1) Manager.ShowDirtLeft(1);
        foreach (var target in BrushTargets) target.Owner.Active = false;
        StrokeUI.Show(null);
        m_brushComplete = false;
        OnDragEnd();
        HideInstructions(showAfterDelay: false);
    }

    public override void ShowInstructions() => Manager.ShowInstructions("rehab.minigame_instructions.brushing");

    public override void OnDrag(PointerEvent e)
    {
        if (!m_brushActive) return;
        if (e.Id != m_activeTouchID)
        {
            Log.Info(LogID.REHAB_MINIGAME, "OnDrag: Exiting early wrong pointer ");
            return;
        }
        BrushDragImage.MoveTo(e.Position);
        if (PassesEnd(e)) CompleteBrush();
        HideInstructions(showAfterDelay: true);
    }

    /// <summary>A stroke must begin at its start.</summary>
    protected override bool TryBegin(PointerEvent e)
    {
        m_brushActive = m_currentBrushTarget != null && BrushTargetGroup.IsHit(m_currentBrushTarget.BrushStartPoint, Eye.Ray(e.Position));
        Log.Info(LogID.REHAB_MINIGAME, m_brushActive ? "Start brush target hit. Starting brush." : "Start brush target missed");
        if (m_brushActive) HideInstructions(showAfterDelay: true);
        return m_brushActive;
    }

    /// <summary>
    /// True if the pointer has passed the end of the stroke. Also tests the way between two frames, as a fast pointer would skip the end.
    /// </summary>
    bool PassesEnd(PointerEvent e)
    {
        const float step = 12;
        int steps = 1 + (int)(e.Delta.Length() / step);
        for (int i = 1; i <= steps; i++)
            if (BrushTargetGroup.IsHit(m_currentBrushTarget!.BrushEndPoint, Eye.Ray(e.Position - e.Delta * (1 - i / (float)steps))))
                return true;
        return false;
    }

    void CompleteBrush()
    {
        Log.Info(LogID.REHAB_MINIGAME, "End brush target hit. Brush complete.");
        var target = m_currentBrushTarget!;
        m_brushActive = false;
        m_brushComplete = true;
        var place = target.BrushSparklePoint.Position;
        target.Owner.Active = false;
        StrokeUI.Complete();
        Manager.Place.AddEffect(Manager, CareEffects.Sparkles(place, Manager.HorseBody.Rotation));
        SetProgress((m_currentBrushIndex + 1f) / m_brushIndexOrder.Count);
        Manager.ShowDirtLeft(1 - Progress);
        if (Progress >= 1) Manager.Place.AddEffect(Manager, CareEffects.Hearts(place));
    }

    public override void OnDragEnd()
    {
        base.OnDragEnd();
        EndBrush();
    }

    /// <summary>Called when the pointer is released: only now the next stroke is shown, or the game is completed.</summary>
    void EndBrush()
    {
        m_brushActive = false;
        if (!m_brushComplete) return;
        StartNextBrush();
        if (Progress < 1) Manager.PlayHappyReactionAnim();
    }

    void StartNextBrush()
    {
        m_currentBrushIndex++;
        m_brushActive = m_brushComplete = false;
        if (m_currentBrushIndex < m_brushIndexOrder.Count)
        {
            m_currentBrushTarget = BrushTargets[m_brushIndexOrder[m_currentBrushIndex]];
            m_currentBrushTarget.Owner.Active = true;
            StrokeUI.Show(m_currentBrushTarget, m_currentBrushIndex);
            return;
        }
        StrokeUI.Show(null);
        m_currentBrushTarget = null;
        RenderingEffectsManager.Instance.DoHorsePinkFlash();
        SetProgress(1);
        MinigameComplete();
    }
}
