using Quorvik.TreeFlowManager;

/// <summary>Asks the player for confirmation. Each kind of question has a panel of its own; see the Launch methods below.</summary>
sealed class ConfirmationPopup : HxWindow<ConfirmationPopup.ContextData>
{
    readonly Box m_panel = new("Panel");
    bool m_isAnswered;

    /// <summary>The panel that shows the question.</summary>
    public enum ConfirmationType { None, Generic, CosmeticsUnpurchasedItems, ConfirmScout, SpendPC, SpendRealMoney, RemoveFromStableHand }

    /// <summary>The question, and the action to perform if the player confirms.</summary>
    public abstract class ContextData
    {
        public Action? OnConfirmAction { get; init; }
        public bool PlayNegativeSFX { get; init; }
        /// <summary>Confirming loses something, so the cancel button is the main button and has the focus.</summary>
        public bool YesLosesSomething { get; init; }
        /// <summary>If false, the action must close the popup itself.</summary>
        public virtual bool ClosePopupBeforeConfirmAction => false;
        /// <summary>The parts of the menu frame that are visible above the question.</summary>
        public virtual MenuFrameElements FrameElements => MenuFrameElements.None;

        public abstract ConfirmationType GetConfirmType();

        /// <summary>Called when the player cancels.</summary>
        public virtual void OnCancel() { }
    }

    [Scene("ConfirmationPopup")]
    static void Build(Scene scene)
    {
        var popup = new ConfirmationPopup();
        scene.AddPopup(popup, popup.m_panel);
    }

    [Tour("ConfirmationPopup")]
    static ContextData Question() => new ConfirmationUISpendPC.ContextData { PCCost = 50 };

    public static bool Launch(ContextData context) => FlowManager.Instance.TriggerWithContext("ConfirmationPopup", context);

    public static bool LaunchGenericConfirmationPopupStringKeys(Action confirmAction, bool closePopupBeforeConfirmAction,
        string titleKey, string descKey, string confirmKey, string cancelKey, bool playNegativeSFX = false, ConfirmCost cost = default,
        bool yesLosesSomething = false) =>
        Launch(new ConfirmationUIGeneric.StringKeyContextData
        {
            OnConfirmAction = confirmAction, ShouldClosePopupBeforeConfirmAction = closePopupBeforeConfirmAction,
            PlayNegativeSFX = playNegativeSFX, Cost = cost, YesLosesSomething = yesLosesSomething,
            TitleKey = titleKey, DescKey = descKey, ConfirmButtonKey = confirmKey, CancelButtonKey = cancelKey,
        });

    public static bool LaunchGenericConfirmationPopupTranslatedStrings(Action confirmAction, bool closePopupBeforeConfirmAction,
        Func<string> title, Func<string> desc, Func<string> confirm, Func<string> cancel, ConfirmCost cost = default,
        bool yesLosesSomething = false) =>
        Launch(new ConfirmationUIGeneric.TranslatedContextData
        {
            OnConfirmAction = confirmAction, ShouldClosePopupBeforeConfirmAction = closePopupBeforeConfirmAction, Cost = cost,
            YesLosesSomething = yesLosesSomething, Title = title, Desc = desc, ConfirmButtonString = confirm, CancelButtonString = cancel,
        });

    /// <summary>An empty text shows a general question.</summary>
    public static bool LaunchConfirmSpendPCPopup(Action confirmAction, int pcCost, string translatedStringOverride = "") =>
        Launch(new ConfirmationUISpendPC.ContextData
        {
            OnConfirmAction = confirmAction, PCCost = pcCost, TranslatedStringOverride = translatedStringOverride,
        });

    /// <summary>Returns false if the popup can't be opened at the moment.</summary>
    public static bool LaunchConfirmSpendRealMoneyPopup(Action confirmAction, HxStoreProduct product) =>
        Launch(new ConfirmationUISpendRealMoney.ContextData { OnConfirmAction = confirmAction, Product = product });

    /// <summary>
    /// For items that the player has tried on but not bought. Confirming opens the cart; the action must close the popup itself.
    /// </summary>
    public static bool LaunchCosmeticsCartUnpurchasedItemsPopup(
        Action confirmAction,
        Action? continueAction,
        CosmeticsCartUnpurchasedItemsUI.Mode popupMode,
        IReadOnlyList<ACosmeticEquipSession> equipSessions) =>
        Launch(new CosmeticsCartUnpurchasedItemsUI.ContextData
        {
            OnConfirmAction = confirmAction, OnContinueAction = continueAction, UIMode = popupMode, EquipSessions = equipSessions,
        });

    /// <summary>The action must close the popup itself.</summary>
    public static bool LaunchConfirmScoutPopup(Action confirmAction) =>
        Launch(new ConfirmationUIConfirmScout.ContextData { OnConfirmAction = confirmAction });

    public static bool LaunchStablesFullPopup() => LaunchGenericConfirmationPopupStringKeys(
        static () => FlowManager.Instance.ReliableTrigger("StablesScreen"), true,
        "rehab.stalls_full_popup.title", "rehab.stalls_full_popup.body", "rehab.stalls_full_popup.button", "BUTTON_BACK");

    public void ConfirmOnClick()
    {
        var context = Context;
        Answer(() =>
        {
            if (context.OnConfirmAction == null || context.ClosePopupBeforeConfirmAction) Close();
            context.OnConfirmAction?.Invoke();
        });
    }

    /// <summary>
    /// Performs the action for the player's answer. Further presses have no effect, unless the player returns to the popup from another
    /// screen.
    /// </summary>
    public void Answer(Action action)
    {
        if (m_isAnswered) return;
        m_isAnswered = true;
        action();
    }

    public override void HandleCancelButton()
    {
        Context.OnCancel();
        Close();
    }

    protected override bool IsQuestion => true;

    /// <summary>Resets the state, as one question can directly follow another.</summary>
    protected override Task Fill(ContextData context)
    {
        m_isAnswered = false;
        OnLanguageChanged();
        UiSounds.Play(context.PlayNegativeSFX ? UiSounds.PopupNegative : UiSounds.PopupPositive);
        return Task.CompletedTask;
    }

    protected override void OnLanguageChanged()
    {
        m_panel.DestroyChildren();
        m_panel.Add(Context.GetConfirmType() switch
        {
            ConfirmationType.Generic => ConfirmationUIGeneric.Init(this, Context),
            ConfirmationType.CosmeticsUnpurchasedItems => CosmeticsCartUnpurchasedItemsUI.Init(this, Context),
            ConfirmationType.ConfirmScout => ConfirmationUIConfirmScout.Init(this),
            ConfirmationType.SpendPC => ConfirmationUISpendPC.Init(this, Context),
            ConfirmationType.SpendRealMoney => ConfirmationUISpendRealMoney.Init(this, Context),
            var type => throw new InvalidOperationException(
                $"Unhandled ConfirmationPopup.ConfirmationType passed to ConfirmationPopup: {type}"),
        });
        if (Focused == this) Focus.Select(FirstSelected);
    }

    protected override Task OnGainFocus(FlowContext context)
    {
        m_isAnswered = false;
        MenuFrameState = Context.FrameElements;
        return base.OnGainFocus(context);
    }
}
