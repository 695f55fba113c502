using Quorvik.UI;
using static HorseStallsModel;

/// <summary>The card of a stall, with the head and name of its horse.</summary>
sealed class HorseStallScrollGridItemUI : ScrollGridObject
{
    const float Width = 150, Height = 176, Picture = 126, Mark = 34, EmptyPicture = 84;

    public static readonly Pin Cell = Pin.At(Align.Centre, Width, Height);

    readonly Box m_emptyStallUI, m_occupiedStallUI, m_selectedStallUI, m_stableHandUI, m_unavailableUI, m_members;
    readonly HorseModelComposite m_horseComposite = new();
    readonly HxButton m_stallButton;
    readonly UIDesaturate m_grey = new() { Desaturate = 0 };
    HorseStallScrollGrid? m_owningScrollGrid;
    HorseStall? m_stall;

    HorseStallScrollGridItemUI()
    {
        HorizontalAnchor = Anchor.ExpandSize;
        m_stallButton = new() { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = StallOnClick };
        m_selectedStallUI = new("Chosen") { Skin.Ring("card", "chosen") };
        m_stableHandUI = MarkAt(Align.TopLeft, "stable-hand");
        m_unavailableUI = MarkAt(Align.TopLeft, "unavailable");
        m_members = MarkAt(Align.TopLeft, "membership");
        m_emptyStallUI = new("Empty")
        {
            new Box("Picture", Pin.At(Align.Top, EmptyPicture, EmptyPicture, y: -(Picture - EmptyPicture)))
            {
                Skin.Picture(Skin.Icon("stall-empty"), Faint),
            },
            Caption(Ui.Label(Words.Of("stables.empty_stall"), TextSize.Small, colour: Palette.InkSoft)),
        };
        m_occupiedStallUI = Occupied();
    }

    static Colour Faint => Colour.White with { A = 0.5f };

    public static SceneObject Build()
    {
        var card = new HorseStallScrollGridItemUI();
        return new Box("Stall", Cell)
        {
            card, card.m_stallButton, card.m_emptyStallUI, card.m_occupiedStallUI, card.m_selectedStallUI, card.m_members,
            card.m_stableHandUI, card.m_unavailableUI,
        };
    }

    /// <summary>The cell waits in the pool for the next stables, so it must not keep the closed ones in memory.</summary>
    public override void OnDespawn() => m_owningScrollGrid = null;

    public void Init(HorseStallScrollGrid grid, HorseStall stall, bool selected, bool checkGameplayAvailability,
        bool checkDressUpAvailability)
    {
        (m_owningScrollGrid, m_stall) = (grid, stall);
        var horse = stall.IsEmpty ? null : PlayerHorseManager.Instance.GetOwnedHorse(stall.HorseID);
        Owner.Name = horse?.HorseName ?? "Stall";
        m_emptyStallUI.Active = horse == null;
        m_occupiedStallUI.Active = horse != null;
        m_selectedStallUI.Active = selected;
        m_stallButton.Interactable = horse != null;
        if (horse != null) m_horseComposite.Show(horse);
        bool isAvailable = horse == null
            || ((!checkGameplayAvailability || PlayerHorseManager.Instance.CanHorseBeUsedForGameplay(horse))
                && (!checkDressUpAvailability || DressUpCompManager.Instance.CanHorseBeSubmittedToCurrentComp(horse)));
        bool isAway = horse != null && StableHandManager.Instance.IsHorseInStableHand(horse.ID);
        m_stableHandUI.Active = isAway;
        m_unavailableUI.Active = !isAvailable && !isAway;
        m_members.Active = stall.IsSubscriberStall && isAvailable && !isAway;
        m_grey.Desaturate = isAvailable ? 0 : 0.8f;
    }

    public bool IsOf(HorseStall? stall) => m_stall?.ID == stall?.ID;

    public void StallOnClick()
    {
        if (m_stall is { IsEmpty: false } stall) m_owningScrollGrid?.StallOnClick(stall);
    }

    Box Occupied()
    {
        var name = Ui.Label("", TextSize.Small);
        var label = name.Get<ASmartText>()!;
        label.ResizeTextForBestFit = true;
        var star = MarkAt(Align.TopRight, "star");
        var story = MarkAt(Align.BottomRight, "story-horse");
        story.Add(new CustomHorseUI());
        var waiting = HorsePicture.Waiting(Picture * 0.5f);
        return new("Occupied")
        {
            m_horseComposite,
            new HorseNameUI(label),
            new HorseFavouriteUI { IsFavouriteUI = [star] },
            new Box("Picture", Pin.Along(Side.Top, Picture) with { Position = new(0, -Gap.Hair) })
            {
                new Box("Horse", Pin.At(Align.Centre, Picture, Picture))
                {
                    new HorsePortraitUI { PortraitType = HorsePortraitType.Head, ShowTack = false, Placeholder = waiting }, m_grey,
                    HorsePicture.Bust(), waiting,
                },
            },
            Caption(name),
            star,
            new Box("Ready", Pin.At(Align.BottomLeft, ReadyBadge.Size, ReadyBadge.Size, Gap.Hair, Height - Picture))
            {
                HorseAnyLevelUpReadyBadgeUI.Build(),
            },
            new Box("Away", Pin.Along(Side.Bottom, 30) with { Position = new(0, Height - Picture), Size = new(-Gap.Base, 30) })
            {
                HorseStableHandTimerUI.Build(),
            },
            HorseBondBorderUI.Build(preview: true),
            new Box("Story", Pin.Along(Side.Top, Picture))
            {
                story,
                CurrentMissionHorseUI.Build(RescueHorseWithTagsObjective.RequiredAction.AddToStables, Pin.At(Align.BottomLeft, Mark, Mark),
                    isHorseSelectScreen: true),
            },
        };
    }

    static Box Caption(Box text) => new("Caption", Pin.Along(Side.Bottom, Height - Picture - Gap.Hair))
    {
        new Row { Padding = new(Gap.Tight, 0, Gap.Tight, Gap.Hair), Alignment = Align.Centre }, text,
    };

    /// <summary>Builds a small icon just inside a corner of the card.</summary>
    static Box MarkAt(Align corner, string icon)
    {
        float right = corner == Align.TopLeft ? Gap.Hair : -Gap.Hair, up = corner == Align.BottomRight ? Gap.Hair : -Gap.Hair;
        return new(icon, Pin.At(corner, Mark, Mark, right, up)) { Skin.Picture(Skin.Icon(icon)) };
    }
}
