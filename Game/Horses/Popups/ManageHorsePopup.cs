/*
 * Shows one horse with a column of choices: rename it, label it, move it between the plain stalls
 * and those for members, or find it a new home. LaunchManageHorsePopup opens it with a horse,
 * which the methods read as Context. Fill and OnGainFocus lead to Refresh, which reads membership,
 * care and stall again and switches the rows to match, so a change made in another popup shows on
 * return. Renaming, labelling and the upsell open other popups, while moving and rehoming are
 * carried out from here and then close this one.
 */
using Quorvik.Localisation;
using Quorvik.TreeFlowManager;
using Quorvik.UI;
using static HorseStallsModel;

/// <summary>Settings for a horse: name, label, stall and rehoming.</summary>
sealed class ManageHorsePopup : HxWindow<PlayerHorseModel>
{
    const float PictureSize = 360;

    readonly HorseModelComposite m_horseComposite = new();
    readonly Box m_titleText = Ui.PopupTitle(Words.Of("stables.manage_horse.title", ""));
    readonly Box m_renameGroup, m_labelGroup, m_rehomeGroup;
    readonly Box m_subscriberUpsellGroup, m_moveToSubscriberStallGroup, m_moveToStandardStallGroup;
    readonly Box m_subscriberUpsellText = Count(), m_subscriberStallText = Count(), m_standardStallText = Count();
    readonly Box m_bondBadge = HorseLabelCustomizationPopup.New();

    /// <summary>
    /// The rows are made here because their click handlers are methods of this instance, which a
    /// field initialiser can't refer to. The badge and count texts exist by now, as field
    /// initialisers run before this body.
    /// </summary>
    ManageHorsePopup()
    {
        m_renameGroup = Choice("edit", "stables.manage_horse.rename", RenameHorseOnClick, "Rename");
        m_labelGroup = Choice("flower", "stables.manage_horse.label", CustomizeBondLabel, "Label");
        m_labelGroup.Add(m_bondBadge);
        m_subscriberUpsellGroup = Choice("membership", "stables.manage_horse.move_to_members", SubscriberUpsellOnClick, "Members",
            m_subscriberUpsellText);
        m_moveToSubscriberStallGroup = Choice("stall-wide", "stables.manage_horse.move_to_members", MoveToSubscriberStallOnClick,
            "To members", m_subscriberStallText);
        m_moveToStandardStallGroup = Choice("stall", "stables.manage_horse.move_to_plain", MoveToStandardStallOnClick, "To plain",
            m_standardStallText);
        m_rehomeGroup = Choice("home", "stables.manage_horse.rehome.button", RehomeOnClick, "New home");
    }

    [Scene("ManageHorsePopup")]
    static void Build(Scene scene)
    {
        var popup = new ManageHorsePopup();
        scene.AddPopup(popup, Ui.Popup(popup.m_titleText,
            [
                new Box("Horse")
                {
                    popup.m_horseComposite, new Row { Spacing = Gap.Roomy, Alignment = Align.Centre },
                    HorsePicture.Portrait(PictureSize),
                    new Box("Choices")
                    {
                        new Column { Spacing = Gap.Tight, Expands = Axis.Width },
                        new LayoutElement { Flexible = new(1, -1) },
                        popup.m_renameGroup,
                        popup.m_labelGroup,
                        popup.m_moveToSubscriberStallGroup, popup.m_moveToStandardStallGroup, popup.m_subscriberUpsellGroup,
                        popup.m_rehomeGroup,
                    },
                },
            ],
            [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close, "Back")], 1040));
    }

    [Tour("ManageHorsePopup", From = "StablesScreen")]
    static object Horse() => PlayerHorseManager.Instance.GetCurrentRidingHorse()!;

    public static void LaunchManageHorsePopup(PlayerHorseModel horse) =>
        FlowManager.Instance.TriggerWithContext("ManageHorsePopup", horse);

    public void RehomeOnClick()
    {
        // Kept in a local because the answer comes later: the lambda rehomes the horse that the
        // question named, even if Context has changed by then.
        var horse = Context;
        if (!PlayerHorseManager.Instance.CanRehomeHorse(horse))
        {
            ConfirmationPopup.LaunchGenericConfirmationPopupStringKeys(static () => { }, true,
                "stables.cant_rehome_last_horse_popup.title", "stables.cant_rehome_last_horse_popup.desc", "BUTTON_OK", "");
            return;
        }
        string about = IsInCare(horse) ? "stables.manage_horse.rehome_from_rehab_confirm.desc" : "stables.manage_horse.rehome_confirm.desc";
        // The horse stays until the player says yes; then it is rehomed first and the closing of
        // this popup is queued. The name goes through Escape because the sentence around it is
        // parsed as smart text.
        ConfirmationPopup.LaunchGenericConfirmationPopupTranslatedStrings(() =>
            {
                PlayerHorseManager.Instance.RehomeHorse(horse);
                FlowManager.Instance.EnqueueTrigger("Close");
            }, true,
            static () => Words.Of("core.confirmation.header"), () => Words.Of(about, SmartTextParser.Escape(horse.HorseName)),
            static () => Words.Of("stables.manage_horse.rehome.button"), static () => Words.Of("core.cancel"),
            yesLosesSomething: true);
    }

    public void RenameHorseOnClick() => RenameHorsePopup.Launch(Context);
    public void CustomizeBondLabel() => HorseLabelCustomizationPopup.Launch(Context);
    public void SubscriberUpsellOnClick() => NotASubscriberPopup.Launch(SubscriptionBenefit.BonusStables, showButtonPanel: true);

    public void MoveToSubscriberStallOnClick()
    {
        // Membership is asked again at the click, as it may have ended since the row was drawn. In
        // that case nothing moves, and Refresh swaps this row for the upsell.
        if (SubscriptionsManager.Instance.IsSubscribed) Move();
        else Refresh();
    }

    public void MoveToStandardStallOnClick() => Move();

    protected override Task Fill(PlayerHorseModel horse)
    {
        m_rehomeGroup.Active = !horse.IsCustomHorseFromObjective;
        Refresh();
        return Task.CompletedTask;
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        // Relies on the order of HorseState: a horse at Rehomed or beyond isn't redrawn if focus
        // comes back before the popup has closed.
        if (Context.State < PlayerHorseModel.HorseState.Rehomed) Refresh();
    }

    /// <summary>Horses in the stalls for members can only be renamed by members.</summary>
    public static bool CanRename(PlayerHorseModel horse) => IsInCare(horse) || horse.IsCustomHorseFromObjective
        || SubscriptionsManager.Instance.IsSubscribed || !HorseStallManager.Instance.IsHorseInSubscriberStall(horse.ID);

    /// <summary>
    /// Depends on the order of HorseState: each value before Owned_Rehabilitated counts as still in
    /// care, so a new state must be placed with this in mind.
    /// </summary>
    static bool IsInCare(PlayerHorseModel horse) => horse.State < PlayerHorseModel.HorseState.Owned_Rehabilitated;

    /// <summary>
    /// One call serves both directions, as the swap is given just the horse's ID. When it returns
    /// false nothing is saved and the popup stays open; otherwise the game is saved before closing.
    /// </summary>
    void Move()
    {
        if (!HorseStallManager.Instance.SwapHorseBetweenStandardAndSubscriberStalls(Context.ID)) return;
        GameSaveManager.Instance.Save();
        Close();
    }

    void Refresh()
    {
        var horse = Context;
        m_horseComposite.Show(horse);
        m_titleText.Get<LocaliseSmartText>()!.UpdateParameters(horse.HorseName);
        m_bondBadge.Active = BondingManager.ShowNewAnyBadge(horse);
        bool isMember = SubscriptionsManager.Instance.IsSubscribed;
        bool stays = IsInCare(horse) || horse.IsCustomHorseFromObjective;
        bool isWithMembers = HorseStallManager.Instance.IsHorseInSubscriberStall(horse.ID);
        m_renameGroup.Active = CanRename(horse);
        // At most one of these three rows shows. For a horse that may move, a plain stall gives
        // members the move and others the upsell; a members' stall gives both the way back, so a
        // lapsed member can still move it out.
        m_moveToStandardStallGroup.Active = !stays && isWithMembers;
        m_subscriberUpsellGroup.Active = !stays && !isWithMembers && !isMember;
        m_moveToSubscriberStallGroup.Active = !stays && !isWithMembers && isMember;
        ShowRoom(m_moveToStandardStallGroup, m_standardStallText, HorseStallType.Standard);
        ShowRoom(m_moveToSubscriberStallGroup, m_subscriberStallText, HorseStallType.StandardSubscriber);
        m_subscriberUpsellText.Get<LocaliseSmartText>()!.SetText("stables.manage_horse.upsell",
            Utils.GetNumberString(HorseStallManager.Instance.GetStallCount(HorseStallType.StandardSubscriber)));
    }

    /// <summary>
    /// With 8 stalls of a type and 3 free, the text gets 5 and 8 and the row can be clicked; with
    /// none free it gets 8 and 8 and the row can't be clicked.
    /// </summary>
    static void ShowRoom(Box group, Box text, HorseStallType type)
    {
        int count = HorseStallManager.Instance.GetStallCount(type),
            free = HorseStallManager.Instance.GetNumAvailableEmptyStandardStalls(type, false);
        group.Get<HxButton>()!.Interactable = free > 0;
        text.Get<LocaliseSmartText>()!.SetText("stables.manage_horse.stalls_taken", count - free, count);
    }

    static Box Count() => Ui.Text(Words.Of(""), TextSize.Small, Align.Left, Palette.InkSoft);

    static Box Choice(string icon, LocalisedValue text, Action clicked, string name, Box? more = null) => new(name)
    {
        new LayoutElement { Min = new(-1, 72) },
        new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = clicked },
        new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Left },
        Ui.Icon(icon, 44),
        new Box("Words") { new Column { Alignment = Align.TopLeft }, Ui.Label(text, place: Align.Left), more },
    };
}
