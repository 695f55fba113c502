using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Asks whether to leave a horse with the stable hand, or says that he has no free place.</summary>
sealed class StableHandSendConfirmationPopup : HxWindow<StableHandSendConfirmationPopup.ContextData>
{
    readonly Box m_headerText = Ui.PopupTitle(Words.Of("")), m_bodyText = Ui.Text(Words.Of("")), m_xpGainedText = Ui.Label(Words.Of("")),
        m_slotsRemainingText = Ui.Text(Words.Of("bonding.stable_hand.places", 0, 0), TextSize.Small, colour: Palette.InkSoft);
    readonly Box m_cancelButton, m_confirmButton;
    readonly NPCPortraitSetupComposite m_portraitSetupComposite = new();
    readonly NPCPortraitSetup m_slotAvailablePortrait = StableHandPortraits.Welcoming,
        m_slotsUnavailablePortrait = StableHandPortraits.Regretful;
    PlayerHorseModel m_horse = null!;

    public sealed record ContextData(PlayerHorseModel HorseModel);

    StableHandSendConfirmationPopup()
    {
        m_cancelButton = Ui.Button(Words.Of("core.cancel"), OnCancelPressed, "Cancel");
        m_confirmButton = Ui.MainButton(Words.Of("core.confirm"), OnConfirmPressed, "Confirm");
    }

    [Scene("StableHandSendConfirmationPopup")]
    static void Build(Scene scene)
    {
        var popup = new StableHandSendConfirmationPopup();
        scene.AddPopup(popup, Ui.Popup(popup.m_headerText,
        [
            new Box("Dorin")
            {
                popup.m_portraitSetupComposite, new Row { Spacing = Gap.Roomy, Alignment = Align.Centre }, NPCPortraitUI.Build(240),
                new Box("Words")
                {
                    new LayoutElement { Flexible = new(1, -1) },
                    new Column { Spacing = Gap.Base, Alignment = Align.Centre, Expands = Axis.Width },
                    popup.m_bodyText, popup.m_xpGainedText, popup.m_slotsRemainingText,
                },
            },
        ], [popup.m_cancelButton, popup.m_confirmButton], Ui.Narrow));
    }

    [Tour("StableHandSendConfirmationPopup", From = "StablesScreen")]
    static object Ridden() => new ContextData(PlayerHorseManager.Instance.GetCurrentRidingHorse()!);

    public static void Launch(PlayerHorseModel horseModel) =>
        FlowManager.Instance.TriggerWithContext("StableHandSendConfirmationPopup", new ContextData(horseModel));

    public void OnCancelPressed() => Close();

    public void OnConfirmPressed()
    {
        if (!StableHandManager.Instance.HasEmptyStableHandStall())
        {
            NotASubscriberPopup.Launch(SubscriptionBenefit.StableHandSlots, showButtonPanel: true);
            return;
        }
        StableHandManager.Instance.StartStableHand(m_horse.ID);
        Close();
    }

    protected override bool IsQuestion => true;

    protected override Task Fill(ContextData context)
    {
        m_horse = context.HorseModel;
        Refresh();
        return Task.CompletedTask;
    }

    /// <summary>Updates the popup, as the player may have become a member in another one.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        Refresh();
    }

    void Refresh()
    {
        var hand = StableHandManager.Instance;
        bool hasSpace = hand.HasEmptyStableHandStall(), isMember = SubscriptionsManager.Instance.IsSubscribed;
        string text = hasSpace ? "bonding.popup.stablehand_care_confirm" : "bonding.popup.stablehand_care_no_space";
        SetText(m_headerText, $"{text}.title");
        SetText(m_bodyText, $"{text}.body", m_horse.HorseName);
        m_xpGainedText.Active = hasSpace;
        if (hasSpace)
            SetText(m_xpGainedText, "bonding.stable_hand.xp_gained", m_horse.HorseName,
                Utils.GetNumberString(hand.GetBondXPForPlayerLevel(PlayerXPManager.Instance.GetPlayerLevel())));
        SetText(m_slotsRemainingText, "bonding.stable_hand.places", hand.GetEmptyStableHandStallCount(), hand.GetStableHandStallCount());
        Set(m_cancelButton, ButtonLook.Plain, hasSpace ? "core.cancel" : isMember ? "BUTTON_OK" : "BUTTON_CLOSE");
        m_confirmButton.Active = hasSpace || !isMember;
        Set(m_confirmButton, hasSpace ? ButtonLook.Main : ButtonLook.Member, hasSpace ? "core.confirm" : "trait.get_more_button");
        m_portraitSetupComposite.Show(hasSpace ? m_slotAvailablePortrait : m_slotsUnavailablePortrait);
    }

    static void SetText(Box text, string key, params object[] values) => text.Get<LocaliseSmartText>()!.SetText(key, values);

    static void Set(Box box, int type, string key)
    {
        var button = box.Get<HxButton>()!;
        button.Type = type;
        button.SetContent(new SuperButtonLocalisedText(Words.Of(key)));
    }
}
