/// <summary>Applies the coat of a preset to a horse.</summary>
sealed class HorseVisualDataTestHandler(AModularCharacter horse) : Component
{
    HorseModel? m_activeHorseModel;
    HorseVisualData? m_coat;
    CancellationTokenSource? m_cancellationTokenSource;

    /// <summary>The index of the preset; setting it changes the coat.</summary>
    public int HorseVisualID
    {
        get;
        set
        {
            field = value;
            if (IsOn) RefreshVisuals();
        }
    }

    public void RefreshVisuals()
    {
        if (m_activeHorseModel?.ID == HorseVisualID) return;
        Unset();
        m_cancellationTokenSource = new();
        DoRefreshVisuals(m_cancellationTokenSource.Token).Forget();
    }

    async Task DoRefreshVisuals(CancellationToken cancellationToken)
    {
        var test = HorseVisualDataRuntimeTest.Instance;
        while (test.AssetBundleLoadPending)
        {
            await Loop.NextFrame();
            if (cancellationToken.IsCancellationRequested) return;
        }
        if (test.GetHorseModel(HorseVisualID) is not { } model) return;
        if (await test.VisualDataManager.GetVisualData(model, cancellationToken) is not { } coat) return;
        if (cancellationToken.IsCancellationRequested)
        {
            test.VisualDataManager.ReturnVisualData(coat);
            return;
        }
        (m_activeHorseModel, m_coat) = (model, coat);
        horse.SetMaterialPropertyOverrideData(coat);
        horse.ApplyChanges(ignoreWhenDisabled: false);
        horse.Owner.Active = true;
    }

    void Unset()
    {
        m_cancellationTokenSource?.Cancel();
        m_cancellationTokenSource?.Dispose();
        m_cancellationTokenSource = null;
        if (m_coat != null && HorseVisualDataRuntimeTest.Exists)
            HorseVisualDataRuntimeTest.Instance.VisualDataManager.ReturnVisualData(m_coat);
        horse.UnsetMaterialPropertyOverrideData(typeof(HorseVisualData));
        (m_activeHorseModel, m_coat) = (null, null);
    }

    protected override void OnCreate() => RefreshVisuals();
    protected override void OnDestroy() => Unset();
}
