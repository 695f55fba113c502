using Quorvik.TreeFlowManager;

/// <summary>Asks whether to do something. Each kind of question has a panel of its own; see the openers below.</summary>
sealed class ConfirmationPopup : HxWindow<ConfirmationPopup.ContextData>
{
    readonly Box m_panel = new("Panel");
    bool m_isAnswered;

    /// <summary>Which panel asks.</summary>
    public enum ConfirmationType { None, Generic, CosmeticsUnpurchasedItems, ConfirmScout, SpendPC, SpendRealMoney, RemoveFromStableHand }

    /// <summary>One question, and what follows a yes.</summary>
    public abstract class ContextData
    {
        public Action? OnConfirmAction { get; init; }
        public bool PlayNegativeSFX { get; init; }
        /// <summary>The way back is then the leather button, where the selection begins.</summary>
        public bool YesLosesSomething { get; init; }
        /// <summary>Otherwise the action closes the popup itself.</summary>
        public virtual bool ClosePopupBeforeConfirmAction => false;
        /// <summary>What the menu frame shows around the question.</summary>
        public virtual MenuFrameElements FrameElements => MenuFrameElements.None;

        public abstract ConfirmationType GetConfirmType();

        /// <summary>The player has thought better of it.</summary>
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

    /// <summary>An empty text asks in general words.</summary>
    public static bool LaunchConfirmSpendPCPopup(Action confirmAction, int pcCost, string translatedStringOverride = "") =>
        Launch(new ConfirmationUISpendPC.ContextData
        {
            OnConfirmAction = confirmAction, PCCost = pcCost, TranslatedStringOverride = translatedStringOverride,
        });

    /// <summary>False when it can't be asked now.</summary>
    public static bool LaunchConfirmSpendRealMoneyPopup(Action confirmAction, HxStoreProduct product) =>
        Launch(new ConfirmationUISpendRealMoney.ContextData { OnConfirmAction = confirmAction, Product = product });

    /// <summary>For things that were tried on and aren't paid: a yes leads to the cart, and the action closes the popup itself.</summary>
    public static bool LaunchCosmeticsCartUnpurchasedItemsPopup(
        Action confirmAction,
        Action? continueAction,
        CosmeticsCartUnpurchasedItemsUI.Mode popupMode,
        IReadOnlyList<ACosmeticEquipSession> equipSessions) =>
        Launch(new CosmeticsCartUnpurchasedItemsUI.ContextData
        {
            OnConfirmAction = confirmAction, OnContinueAction = continueAction, UIMode = popupMode, EquipSessions = equipSessions,
        });

    /// <summary>The action closes the popup itself.</summary>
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

    /// <summary>Does what was asked for; a second click changes nothing, unless the player was elsewhere meanwhile.</summary>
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

    /// <summary>A yes may lead straight to the next question.</summary>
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
