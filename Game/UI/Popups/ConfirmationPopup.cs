using Quorvik.TreeFlowManager;

/// <summary>Asks whether to do something. Each kind of question is a context that builds its own panel; see the openers below.</summary>
sealed class ConfirmationPopup : HxWindow<ConfirmationPopup.ContextData>
{
    readonly Box m_panel = new("Panel");
    bool m_isConfirmed;

    /// <summary>One question, and what follows a yes.</summary>
    public abstract class ContextData
    {
        public Action? OnConfirmAction { get; init; }
        public bool PlayNegativeSFX { get; init; }
        /// <summary>Otherwise the action closes the popup itself.</summary>
        public bool ClosePopupBeforeConfirmAction { get; init; }

        /// <summary>The player has thought better of it.</summary>
        public virtual void OnCancel() { }

        /// <summary>What there is to read and to press; see Ui.Popup.</summary>
        public abstract Box Card(ConfirmationPopup popup);
    }

    [Scene("ConfirmationPopup")]
    static void Build(Scene scene)
    {
        var popup = new ConfirmationPopup();
        scene.AddPopup(popup, popup.m_panel);
    }

    [Tour("ConfirmationPopup")]
    static ConfirmationUIGeneric Question() => new()
    {
        Title = () => Words.Of("confirm_spend_pc_title"), Desc = () => Words.Of("confirm_spend_pc_desc", "50"),
        Cost = new(50, CurrencyType.Premium), Confirm = () => Words.Of("BUTTON_OK"), Cancel = () => Words.Of("core.cancel"),
    };

    public static bool Launch(ContextData context) => FlowManager.Instance.TriggerWithContext("ConfirmationPopup", context);

    public static bool LaunchGenericConfirmationPopupStringKeys(Action confirmAction, bool closePopupBeforeConfirmAction,
        string titleKey, string descKey, string confirmKey, string cancelKey, bool playNegativeSFX = false, ConfirmCost cost = default) =>
        Launch(new ConfirmationUIGeneric
        {
            OnConfirmAction = confirmAction, ClosePopupBeforeConfirmAction = closePopupBeforeConfirmAction,
            PlayNegativeSFX = playNegativeSFX, Cost = cost,
            Title = () => Words.Of(titleKey), Desc = () => Words.Of(descKey), Confirm = () => Words.Of(confirmKey),
            Cancel = () => Words.Of(cancelKey),
        });

    public static bool LaunchGenericConfirmationPopupTranslatedStrings(Action confirmAction, bool closePopupBeforeConfirmAction,
        Func<string> title, Func<string> desc, Func<string> confirm, Func<string> cancel, ConfirmCost cost = default) =>
        Launch(new ConfirmationUIGeneric
        {
            OnConfirmAction = confirmAction, ClosePopupBeforeConfirmAction = closePopupBeforeConfirmAction, Cost = cost,
            Title = title, Desc = desc, Confirm = confirm, Cancel = cancel,
        });

    /// <summary>An empty text asks in general words.</summary>
    public static bool LaunchConfirmSpendPCPopup(Action confirmAction, int pcCost, string translatedStringOverride = "") =>
        Launch(new ConfirmationUISpendPC
        {
            OnConfirmAction = confirmAction, ClosePopupBeforeConfirmAction = true,
            PCCost = pcCost, TranslatedStringOverride = translatedStringOverride,
        });

    /// <summary>False when it can't be asked now.</summary>
    public static bool LaunchConfirmSpendRealMoneyPopup(Action confirmAction, HxStoreProduct product) =>
        Launch(new ConfirmationUISpendRealMoney
        {
            OnConfirmAction = confirmAction, ClosePopupBeforeConfirmAction = true, Product = product,
        });

    /// <summary>For things that were tried on and aren't paid: a yes leads to the cart.</summary>
    public static bool LaunchCosmeticsCartUnpurchasedItemsPopup(
        Action confirmAction,
        Action? continueAction,
        CosmeticsCartUnpurchasedItemsUI.Mode popupMode,
        IReadOnlyList<ACosmeticEquipSession> equipSessions) =>
        Launch(new CosmeticsCartUnpurchasedItemsUI
        {
            OnConfirmAction = confirmAction, ClosePopupBeforeConfirmAction = true,
            OnContinueAction = continueAction, UIMode = popupMode, EquipSessions = equipSessions,
        });

    /// <summary>The action closes the popup itself.</summary>
    public static bool LaunchConfirmScoutPopup(Action confirmAction) =>
        Launch(new ConfirmationUIConfirmScout { OnConfirmAction = confirmAction });

    public static bool LaunchStablesFullPopup() => LaunchGenericConfirmationPopupStringKeys(
        static () => FlowManager.Instance.ReliableTrigger("StablesScreen"), true,
        "rehab.stalls_full_popup.title", "rehab.stalls_full_popup.body", "rehab.stalls_full_popup.button", "BUTTON_BACK");

    /// <summary>Does what was asked for; a second click changes nothing, unless the player was elsewhere meanwhile.</summary>
    public void ConfirmOnClick()
    {
        if (m_isConfirmed) return;
        m_isConfirmed = true;
        var context = Context;
        if (context.OnConfirmAction == null || context.ClosePopupBeforeConfirmAction) Close();
        context.OnConfirmAction?.Invoke();
    }

    public override void HandleCancelButton()
    {
        Context.OnCancel();
        Close();
    }

    /// <summary>A yes may lead straight to the next question.</summary>
    protected override Task Fill(ContextData context)
    {
        m_isConfirmed = false;
        OnLanguageChanged();
        UiSounds.Play(context.PlayNegativeSFX ? UiSounds.PopupNegative : UiSounds.PopupPositive);
        return Task.CompletedTask;
    }

    protected override void OnLanguageChanged()
    {
        m_panel.DestroyChildren();
        m_panel.Add(Context.Card(this));
        if (Focused == this) Focus.Select(FirstSelected);
    }

    protected override Task OnGainFocus(FlowContext context)
    {
        m_isConfirmed = false;
        return base.OnGainFocus(context);
    }
}
