using Quorvik.Assets;
using Quorvik.UI;

/// <summary>Shows the frame that the player has chosen for a horse around the parent object.</summary>
sealed class HorseBondBorderUI : Component, IInformationView<HorseModel>
{
    string? m_currentTreatment;
    Box? m_borderTreatment;
    SpriteResourceField? m_held;
    CancellationTokenSource? m_showCts;

    public bool Preview { get; init; }

    /// <summary>Builds the frame. Add it to the box that it should surround; it is ignored by that box's layout.</summary>
    public static Box Build(bool preview) =>
        new("Frame of bond") { new LayoutElement { LeaveOut = true }, new HorseBondBorderUI { Preview = preview } };

    public void Show(HorseModel horse)
    {
        m_showCts?.Cancel();
        m_showCts = new();
        if (horse is PlayerHorseModel { BorderTreatment: { Length: > 0 } border }) ShowTreatment(border, m_showCts.Token).Forget();
        else Clear();
    }

    protected override void OnDestroy()
    {
        m_showCts?.Cancel();
        m_held?.Unload();
    }

    /// <summary>Loads and shows a frame. If another frame was asked for in the meantime, this call does nothing.</summary>
    async Task ShowTreatment(string id, CancellationToken stop)
    {
        if (id == m_currentTreatment && m_borderTreatment) return;
        Clear();
        m_currentTreatment = id;
        if (BondingManager.Instance.VisualDatabase.GetTreatment(id) is not { } treatment) return;
        await treatment.Load();
        if (stop.IsCancellationRequested || !this)
        {
            treatment.Unload();
            return;
        }
        m_held = treatment;
        Owner.Add(m_borderTreatment = BondBorderUI.Build(id));
        m_borderTreatment.Get<BondBorderUI>()!.Show(Preview);
    }

    void Clear()
    {
        if (m_borderTreatment) m_borderTreatment.Destroy();
        m_held?.Unload();
        (m_borderTreatment, m_held, m_currentTreatment) = (null, null, null);
    }
}
