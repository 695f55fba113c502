/// <summary>A slot for a charm on the scouting panel: empty, used or locked. The second slot is for members.</summary>
sealed class GachaModifierSlotUI : Component
{
    const float Width = 214, Height = 176, Picture = 92;

    readonly GachaModifierComposite m_gachaModifierComposite = new();
    readonly Box m_emptyUI, m_equippedUI, m_lockedUI, m_lockedSubUI;
    readonly LocaliseSmartText m_lockedText, m_lockedSubText;
    readonly ScoutSessionUI m_scoutSessionUI;
    readonly int m_slotIndex;
    readonly bool m_useSubTreatment;

    GachaModifierSlotUI(ScoutSessionUI panel, int slotIndex)
    {
        (m_scoutSessionUI, m_slotIndex, m_useSubTreatment) = (panel, slotIndex, slotIndex == ScoutingManager.SubscriberSlot);
        var (locked, forMembers) = (Small("scouting.charms_locked", "1"), Small("scouting.charms_locked_members", "1"));
        (m_lockedText, m_lockedSubText) = (locked.Get<LocaliseSmartText>()!, forMembers.Get<LocaliseSmartText>()!);
        m_emptyUI = SlotState("Empty", m_useSubTreatment ? "membership" : "plus", Small("scouting.charm_slot_empty"));
        m_lockedUI = SlotState("Locked", "lock", locked);
        m_lockedSubUI = SlotState("Locked for members", "membership", forMembers);
        var name = Small("");
        m_equippedUI = new("Taken")
        {
            m_gachaModifierComposite, new GachaModifierNameUI(name.Get<LocaliseSmartText>()!), Below(),
                GachaModifierItemIconUI.Build(Picture), name,
        };
    }

    public static Box Build(ScoutSessionUI panel, int slotIndex, out GachaModifierSlotUI slot)
    {
        slot = new(panel, slotIndex);
        return new(slotIndex == ScoutingManager.StandardSlot ? "Charm" : "Second charm")
        {
            new LayoutElement { Min = new(Width, Height), Preferred = new(Width, Height) },
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = slot.ModifierSlotOnClick },
            new CharmSlotBadgeController { IsSubscriberCharmSlot = slot.m_useSubTreatment },
            slot, slot.m_emptyUI, slot.m_equippedUI, slot.m_lockedUI, slot.m_lockedSubUI,
        };
    }

    public void RefreshUI()
    {
        int level = BalancingSettings.Instance.Scouting.CharmsUnlockLevel;
        bool isOpen = PlayerXPManager.Instance.GetPlayerLevel() >= level;
        var modifier = ScoutingManager.Instance.GetSelectedGachaModifier(m_slotIndex);
        m_emptyUI.Active = isOpen && modifier == null;
        m_equippedUI.Active = isOpen && modifier != null;
        m_lockedUI.Active = !isOpen && !m_useSubTreatment;
        m_lockedSubUI.Active = !isOpen && m_useSubTreatment;
        Owner.Get<HxButton>()!.Interactable = isOpen;
        if (!isOpen)
            foreach (var text in (LocaliseSmartText[])[m_lockedText, m_lockedSubText]) text.SetText(text.Key, Utils.GetNumberString(level));
        if (modifier != null) m_gachaModifierComposite.Show(modifier);
    }

    public void ModifierSlotOnClick()
    {
        if (m_useSubTreatment && !SubscriptionsManager.Instance.IsSubscribed)
            NotASubscriberPopup.Launch(SubscriptionBenefit.CharmSlot, showButtonPanel: true);
        else SelectGachaModifierPopup.Launch(m_slotIndex, m_scoutSessionUI);
    }

    static Box SlotState(string name, string icon, Box text) => new(name)
    {
        Below(), new Box("Sign", Pin.At(Align.Centre, Picture, Picture))
        {
            new Box("Icon", Pin.Fill(Gap.Base)) { Skin.Picture(Skin.Icon(icon), Colour.White with { A = 0.75f }) },
        }, text,
    };

    static Column Below() => new() { Padding = new(Gap.Tight, Gap.Tight), Spacing = Gap.Hair, Alignment = Align.Centre,
        Expands = Axis.Width };
    static Box Small(string key, params object[] values) => Ui.Text(Words.Of(key, values), TextSize.Small);
}
