using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// The minigame in which the player rubs dirt off the coat with a comb: the longer the way over a patch, the less is left.
/// </summary>
sealed class HorseCareMinigameCurrying() : ABrushMinigame("BrushSoft")
{
    /// <summary>
    /// Distance in metres from a patch's centre within which the comb works: the comb's edge touches the dirt, also in large circles.
    /// </summary>
    const float PatchReach = 0.32f;
    /// <summary>
    /// In pixels. Longer movements are divided into steps of this length, so that a fast pointer cleans everything on its way.
    /// </summary>
    const float LongestStep = 14;
    /// <summary>How far before the coat the dust rises, in metres; nearer, the horse's skin would cut the puffs.</summary>
    const float BeforeCoat = 0.15f;

    readonly List<CurryingDirtPatchGroup> m_activePatchGroups = [];
    /// <summary>The time at which the comb stops making dust; 0 if it makes none.</summary>
    double m_dustStop;
    double m_cleansUntil;
    CurryingDirtPatchGroup? m_lastTouchedDirtPatchGroup;
    CoatDirt m_coat;
    RubbedCoat? m_rubbed;
    bool m_isSoiled;

    public required CurryingDirtPatchGroup[] DirtPatchGroups { get; init; }
    public required CareTool CurryBrushDragImage { get; init; }
    public required ParticleEffect DustParticles { get; init; }
    public int NumPatchesForGame { get; init; } = 3;
    /// <summary>The share of the dirt that a metre of rubbing removes.</summary>
    public float DragDirtRemoveFactor { get; init; } = 0.32f;
    public float DustParticlesLengthSeconds { get; init; } = 1;

    public override BondingActivity Activity => BondingActivity.Cleaning;
    public IReadOnlyList<CurryingDirtPatchGroup> ActivePatches => m_activePatchGroups;
    /// <summary>True while the player rubs one of the patches, and for a moment afterwards.</summary>
    public bool IsCleaning => Clock.Now < m_cleansUntil;

    protected override CareTool Tool => CurryBrushDragImage;

    /// <summary>Shows the mud and dust that the horse also has elsewhere.</summary>
    public void ShowCoat()
    {
        if (m_isSoiled || Manager.HorseUI.HorseDataModel is not PlayerHorseModel horse) return;
        m_coat = DirtyCoat.Of(horse);
        (m_rubbed ??= new(Manager.Place.Touch)).Clear();
        ShowOnCoat(1);
    }

    /// <summary>Makes the horse dirty, even before the minigame begins.</summary>
    public void Soil()
    {
        if (m_isSoiled) return;
        ShowCoat();
        m_isSoiled = true;
        m_activePatchGroups.Clear();
        var kinds = KindsOfDirt();
        foreach (var patch in DirtPatchGroups)
            if (kinds.Contains(patch.Kind)) m_activePatchGroups.Add(patch);
        while (m_activePatchGroups.Count > NumPatchesForGame)
            m_activePatchGroups.RemoveAt(Chance.Random.Next(m_activePatchGroups.Count));
        foreach (var patch in DirtPatchGroups)
        {
            patch.Owner.Active = m_activePatchGroups.Contains(patch);
            if (patch.Owner.Active) patch.Init();
        }
    }

    public void Clean()
    {
        m_isSoiled = false;
        foreach (var patch in DirtPatchGroups) patch.Owner.Active = false;
        ShowOnCoat(0);
    }

    /// <summary>Shows the share of the dirt that is left while the player brushes or pats the horse, which also removes it.</summary>
    public void ShowLeft(float left)
    {
        if (!m_isSoiled) return;
        foreach (var patch in m_activePatchGroups)
        {
            patch.Owner.Active = true;
            if (left == 1) patch.Init();
            else patch.AddProgress(1 - left - patch.CleaningProgress);
        }
        ShowOnCoat(left);
    }

    public override void SetupMinigame()
    {
        m_lastTouchedDirtPatchGroup = null;
        Soil();
        OnDragEnd();
        UpdateTotalProgress();
        StopDust();
        DustParticles.Clear();
    }

    public override void Cleanup()
    {
        bool isOver = Progress >= 1;
        Clean();
        // If the player leaves earlier, the horse is as dirty as before.
        if (!isOver) ShowCoat();
        OnDragEnd();
        StopDust();
        // Dust in front of the glow would look like dirt that is left.
        DustParticles.Clear();
        HideInstructions(showAfterDelay: false);
    }

    public override void ShowInstructions() => Manager.ShowInstructions("rehab.minigame_instructions.currying");

    public override void OnDrag(PointerEvent e)
    {
        if (e.Id != m_activeTouchID || Progress >= 1)
        {
            Log.Info(LogID.REHAB_MINIGAME, "OnDrag: Exiting early wrong pointer or progress is done {0}", Progress);
            return;
        }
        CurryBrushDragImage.MoveTo(e.Position);
        int steps = 1 + (int)(e.Delta.Length() / LongestStep);
        var step = e.Delta / steps;
        for (int i = steps - 1; i >= 0 && m_activeTouchID != NoTouch; i--) Rub(e.Position - step * i, step);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_dustStop != 0 && Clock.Now >= m_dustStop) StopDust();
    }

    /// <summary>
    /// Cleans the patch that was below the pointer before this movement. The mud and dust on the rest of the coat also comes off where the
    /// player rubs, but isn't needed to complete the game.
    /// </summary>
    void Rub(Vector2 position, Vector2 way)
    {
        var ray = Eye.Ray(position);
        var touched = PatchAt(ray);
        bool isOnHorse = Manager.Place.Touch.Find(ray, out var hit);
        if (isOnHorse && m_coat != default) m_rubbed!.Rub(hit, Travel(hit.Point, Eye.Ray(position - way), ray));
        if (touched == null && m_lastTouchedDirtPatchGroup == null) return;
        m_lastTouchedDirtPatchGroup ??= touched;
        if (m_lastTouchedDirtPatchGroup is not { CleaningProgress: < 1 } patch)
        {
            m_lastTouchedDirtPatchGroup = null;
            return;
        }
        PlayDust((isOnHorse ? hit.Point : patch.Transform.Position) - ray.Direction * BeforeCoat);
        HideInstructions(showAfterDelay: true);
        m_cleansUntil = m_dustStop;
        patch.AddProgress(Travel(patch.Transform.Position, Eye.Ray(position - way), ray) * DragDirtRemoveFactor / Manager.Place.Touch.Size);
        var place = patch.Transform.Position;
        bool isClean = patch.CleaningProgress >= 1;
        m_lastTouchedDirtPatchGroup = touched == patch && isClean ? null : touched;
        UpdateTotalProgress();
        if (!isClean) return;
        Manager.Place.AddEffect(Manager, CareEffects.Sparkles(place, Manager.HorseBody.Rotation));
        if (Progress < 1) Manager.PlayHappyReactionAnim();
        else Manager.Place.AddEffect(Manager, CareEffects.Hearts(place));
    }

    /// <summary>Horses from the wild bring leaves and burrs. In a stall, horses get no dirtier than straw and dust.</summary>
    string[] KindsOfDirt() =>
        Manager.HorseUI.HorseDataModel is not PlayerHorseModel horse || !BondingManager.WasOutside(horse) ? ["Straw", "Dust"]
        : Manager.Location == HorseCareMinigameManager.CareLocation.CareCentre ? ["Hedge", "Burrs", "Mud", "Dust"]
        : ["Mud", "Dust"];

    /// <summary>Finds the nearest dirty patch below the comb, even if its middle is beside the horse.</summary>
    CurryingDirtPatchGroup? PatchAt(Ray ray)
    {
        var (found, nearest) = ((CurryingDirtPatchGroup?)null, PatchReach * Manager.Place.Touch.Size);
        foreach (var patch in m_activePatchGroups)
            if (patch.CleaningProgress < 1 && patch.DistanceTo(ray) is var away && away < nearest) (found, nearest) = (patch, away);
        return found;
    }

    /// <summary>Returns how far the pointer moved, measured on a plane through the patch that faces the camera.</summary>
    float Travel(Vector3 patch, Ray before, Ray now)
    {
        var normal = -Eye.Transform.Forward;
        return Vector3.Distance(Meet(before), Meet(now));

        Vector3 Meet(Ray ray)
        {
            float against = Vector3.Dot(ray.Direction, normal);
            return MathF.Abs(against) < 1e-6f ? ray.From : ray.At(Vector3.Dot(patch - ray.From, normal) / against);
        }
    }

    void UpdateTotalProgress()
    {
        float sum = 0;
        foreach (var patch in m_activePatchGroups) sum += patch.CleaningProgress;
        SetProgress(MathF.Min(sum / NumPatchesForGame, 1));
        ShowOnCoat(1 - Progress);
        if (Progress < 1) return;
        RenderingEffectsManager.Instance.DoHorsePinkFlash();
        OnDragEnd();
        MinigameComplete();
    }

    /// <summary>The mud and dust between the patches, which the horse also has elsewhere, fades while the player rubs.</summary>
    void ShowOnCoat(float left) => Manager.HorseUI.Figure.Dirt = m_coat * left;

    void PlayDust(Vector3 at)
    {
        DustParticles.Transform.Position = at;
        DustParticles.Emitting = true;
        m_dustStop = Clock.Now + DustParticlesLengthSeconds;
    }

    void StopDust()
    {
        m_dustStop = 0;
        DustParticles.Emitting = false;
    }
}
