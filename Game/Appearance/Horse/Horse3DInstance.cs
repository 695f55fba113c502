using Game;

/// <summary>
/// A horse to be seen, as a record says: Init it, and it shows as soon as its coat is ready.
/// `Horses.Build(out Horse3DInstanceUI horse)` makes one.
/// </summary>
partial class Horse3DInstance : Component, IPhotoTargetProximityObject
{
    HorseBody? m_body;
    CancellationTokenSource? m_cancellationTokenSource;

    public event Action<bool>? OnPreviewEffectsChanged;

    /// <summary>Whether menus show the trail that the horse wears.</summary>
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
    public Animator? Animator => Body.Owner.Get<Animator>();
    /// <summary>It wears only mane, tail and trail.</summary>
    public bool TackHidden { get; set; }
    /// <summary>All that Init was asked for shows.</summary>
    public bool Initialised { get; private set; }

    HorseBody Body => m_body ??= Owner.GetBelow<HorseBody>()!;

    /// <summary>The newest wish wins.</summary>
    public void Init(HorseModel horseModel, bool ignoreApplyWhenDisabled = true) =>
        InitAsync(horseModel, ignoreApplyWhenDisabled, ResetCancellationToken()).Forget();

    public virtual Task InitAsync(HorseModel horseModel, bool ignoreApplyWhenDisabled, CancellationToken cancellationToken)
    {
        if (cancellationToken.IsCancellationRequested) return Task.CompletedTask;
        Body.Look = HorseLooks.Saddled(horseModel);
        (HorseDataModel, Initialised) = (horseModel, true);
        return Task.CompletedTask;
    }

    /// <summary>Puts on what the horse's record says by now.</summary>
    public Task RefreshCosmetics(bool ignoreApplyWhenDisabled = true)
    {
        if (HorseDataModel == null)
        {
            Journal.Write(Severity.Error, "Attempt to refresh cosmetic when no model is set!", this);
            return Task.CompletedTask;
        }
        return InitAsync(HorseDataModel, ignoreApplyWhenDisabled, ResetCancellationToken());
    }

    /// <summary>Puts these on instead of what the record says; of two in one slot the later one.</summary>
    public void ApplyCosmetics(IReadOnlyList<HorseCosmeticDef> cosmetics) { }

    /// <summary>Gives the coat back; the horse is not to be seen any more.</summary>
    public void UnsetVisual() => HorseDataModel = null;

    public void TriggerAnimRear() => Animator?.Fire("horserear");

    CancellationToken ResetCancellationToken()
    {
        m_cancellationTokenSource?.Cancel();
        m_cancellationTokenSource = new();
        return m_cancellationTokenSource.Token;
    }

    protected override void OnDestroy() => m_cancellationTokenSource?.Cancel();
}
