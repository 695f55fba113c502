/// <summary>
/// A horse to be seen, as a record says: Init it, and it shows as soon as its coat is ready.
/// `Horses.Build(out Horse3DInstanceUI horse)` makes one.
/// </summary>
partial class Horse3DInstance : Component, IPhotoTargetProximityObject, IModularCharacterInstance
{
    ModularCharacter m_modularCharacter = null!;
    CancellationTokenSource? m_cancellationTokenSource;
    HorseVisualData? m_coat;
    /// <summary>On its way into its coat; whatever it is dressed in meanwhile, it must come to be seen.</summary>
    HorseModel? m_expected;

    public event Action<bool>? OnPreviewEffectsChanged;

    public AModularCharacter ModularCharacter => m_modularCharacter;
    /// <summary>Its skeleton and reins.</summary>
    public HorseFigure Figure { get; private set; } = null!;

    /// <summary>Whether menus show the trail that the horse has on.</summary>
    public bool PreviewEffects
    {
        get;
        set
        {
            field = value;
            OnPreviewEffectsChanged?.Invoke(value);
        }
    }

    /// <summary>The horse that shows now.</summary>
    public HorseModel? HorseDataModel { get; private set; }
    /// <summary>What moves it; none in menus.</summary>
    public virtual GameHorseController? HorseController => null;
    public Animator? Animator => field ? field : field = m_modularCharacter.GetBaseVisualAnimator();
    /// <summary>It wears only mane, tail and trail.</summary>
    public bool TackHidden { get; set; }
    /// <summary>All that was asked for last shows.</summary>
    public bool Initialised { get; private set; }

    /// <summary>Takes over the body that it dresses.</summary>
    public void TakeBody(ModularCharacter character)
    {
        m_modularCharacter = character;
        Figure = character.Owner.GetBelow<HorseFigure>()!;
        character.Owner.Active = false;
        character.OnVisualUpdated += FitBones;
    }

    /// <summary>The newest wish wins.</summary>
    public void Init(HorseModel horseModel, bool ignoreApplyWhenDisabled = true) =>
        InitAsync(horseModel, ignoreApplyWhenDisabled, ResetCancellationToken()).Forget();

    public virtual Task InitAsync(HorseModel horseModel, bool ignoreApplyWhenDisabled, CancellationToken cancellationToken) =>
        Show(horseModel, horseModel.EquippedCosmetics, null, ignoreApplyWhenDisabled, cancellationToken);

    /// <summary>A horse with the same coat changes its tack without being hidden.</summary>
    async Task Show(HorseModel horseModel, IReadOnlyDictionary<HorseCosmeticSlot, string> cosmetics,
        AWearableVisualPrefab[]? extraCosmetics,
        bool ignoreApplyWhenDisabled, CancellationToken cancellationToken)
    {
        // Her turn may come after a restart has taken her away, and the tables, too.
        if (cancellationToken.IsCancellationRequested || !this) return;
        (Initialised, m_expected) = (false, horseModel);
        var dressing = ApplyCosmetics(cosmetics, cancellationToken, extraCosmetics);
        if (m_coat?.TakenAs.Genes != horseModel.Visuals.GetQemString())
        {
            ReturnCoat();
            HorseDataModel = null;
            m_modularCharacter.Owner.Active = false;
            var coats = HorseVisualSystem.Instance.VisualDataManager;
            var coat = await coats.GetVisualData(horseModel, cancellationToken);
            if (coat == null) return;
            if (cancellationToken.IsCancellationRequested || !this)
            {
                coats.ReturnVisualData(coat);
                return;
            }
            (m_coat, HorseDataModel) = (coat, horseModel);
            m_modularCharacter.SetMaterialPropertyOverrideData(coat);
        }
        await dressing;
        if (cancellationToken.IsCancellationRequested || !this) return;
        Figure.Proportions = HorseProportions.OfHeight(horseModel.HorseHeight);
        m_modularCharacter.SetShapeWeights(Figure.Proportions.Shape);
        await m_modularCharacter.Fit();
        if (cancellationToken.IsCancellationRequested || !this) return;
        HorseDataModel = horseModel;
        ApplyChanges(ignoreApplyWhenDisabled && m_modularCharacter.Owner.Active);
        m_modularCharacter.Owner.Active = true;
        (Initialised, m_expected) = (true, null);
    }

    /// <summary>Gives the coat back; the horse is not to be seen any more.</summary>
    public void UnsetVisual()
    {
        if (HorseDataModel == null) return;
        ReturnCoat();
        m_modularCharacter.ClearMaterialPropertyOverrideData();
        HorseDataModel = null;
    }

    public void TriggerAnimRear() => Animator?.Fire("horserear");

    void ReturnCoat()
    {
        if (m_coat == null) return;
        m_modularCharacter.UnsetMaterialPropertyOverrideData(typeof(HorseVisualData));
        if (HorseVisualSystem.Exists) HorseVisualSystem.Instance.VisualDataManager.ReturnVisualData(m_coat);
        m_coat = null;
    }

    /// <summary>What was built anew stands as the riding horse does; a pony's bones are elsewhere.</summary>
    void FitBones(AModularCharacter character)
    {
        m_renderers.Clear();
        var fitting = Figure.Proportions.BindPoses;
        foreach (var renderer in Renderers)
        {
            // A rider has other bones.
            if (renderer.Mesh is not { } mesh || mesh.BindPoses == fitting || renderer.Bones.Length == 0) continue;
            if (renderer.Bones[0] != Figure.Bones[0]) continue;
            mesh.BindPoses = fitting;
            mesh.Apply(VertexParts.Weights);
        }
    }

    CancellationToken ResetCancellationToken()
    {
        m_cancellationTokenSource?.Cancel();
        m_cancellationTokenSource?.Dispose();
        m_cancellationTokenSource = new();
        return m_cancellationTokenSource.Token;
    }

    protected override void OnDestroy()
    {
        m_cancellationTokenSource?.Cancel();
        ReturnCoat();
    }
}
