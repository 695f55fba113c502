using Quorvik.UI;
using static ScoutingSessionModel;

/// <summary>A card with the head of a wild horse; only its outline unless it is befriended.</summary>
sealed class ScoutCorralledHorsesScrollGridItemUI : ScrollGridObject
{
    const float Width = 168, Height = 200, Picture = 134, Mark = 38;

    readonly HorseModelComposite m_horseComposite = new();
    readonly UIReplaceColour m_shape = new() { ReplaceColour = Palette.Walnut with { A = 0 } };
    readonly Dictionary<SceneObject, bool> m_shown = [];
    readonly SceneObject[] m_corralledUI, m_uncorralledUI, m_transferredUI, m_highlightedUI, m_missionHorseUI;
    readonly Box m_picture, m_name;
    ScoutedHorse? m_horse;
    ScoutCorralledHorsesScreen? m_screen;

    ScoutCorralledHorsesScrollGridItemUI()
    {
        HorizontalAnchor = Anchor.ExpandSize;
        m_name = Ui.Label("", TextSize.Small);
        m_name.Get<ASmartText>()!.ResizeTextForBestFit = true;
        var waiting = HorsePicture.Waiting(Picture * 0.5f);
        m_picture = new("Picture", Pin.Along(Side.Top, Picture) with { Position = new(0, -Gap.Hair) })
        {
            new Box("Horse", Pin.At(Align.Centre, Picture, Picture))
            {
                new HorsePortraitUI { PortraitType = HorsePortraitType.Head, ShowTack = false, Placeholder = waiting }, m_shape,
                HorsePicture.Bust(), waiting,
            },
        };
        m_corralledUI = [MarkAt(Align.TopRight, "heart")];
        m_uncorralledUI = [MarkAt(Align.TopRight, "tracks")];
        m_transferredUI = [MarkAt(Align.TopLeft, "stall")];
        m_highlightedUI = [new Box("Chosen") { Skin.Ring("card", "chosen") }];
        m_missionHorseUI = [MarkAt(Align.TopLeft, "wanted")];
    }

    public static SceneObject Build()
    {
        var card = new ScoutCorralledHorsesScrollGridItemUI();
        var name = new HorseScoutedNameUI(card.m_name.Get<ASmartText>()!);
        return new Box("Horse", Pin.At(Align.Centre, Width, Height))
        {
            card, card.m_horseComposite, name, new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = card.OnClick },
            card.m_picture,
            new Box("Caption", Pin.Along(Side.Bottom, Height - Picture - Gap.Hair))
            {
                new Row { Padding = new(Gap.Tight, 0, Gap.Tight, Gap.Hair), Alignment = Align.Centre }, card.m_name,
            },
            card.m_highlightedUI, card.m_corralledUI, card.m_uncorralledUI, card.m_transferredUI, card.m_missionHorseUI,
        };
    }

    public void Init(ScoutedHorse horse, ScoutCorralledHorsesScreen screen, bool isHighlighted)
    {
        (m_horse, m_screen, Owner.Name) = (horse, screen, horse.Horse.HorseName);
        m_shown.Clear();
        MarkShown(m_corralledUI, horse.State == ScoutedHorseState.Befriended);
        MarkShown(m_uncorralledUI, horse.State < ScoutedHorseState.Befriended);
        MarkShown(m_transferredUI, horse.State == ScoutedHorseState.TransferredToRehab);
        MarkShown(m_missionHorseUI, MissionTasksManager.Instance.DoesHorseFulfilCurrentMission(horse.Horse,
            RescueHorseWithTagsObjective.RequiredAction.Befriend, includeCustomHorse: true, isHorseSelectScreen: false));
        MarkShown(m_highlightedUI, isHighlighted);
        foreach (var (part, isShown) in m_shown) part.Active = isShown;
        m_shape.ReplaceColour = m_shape.ReplaceColour with { A = horse.State < ScoutedHorseState.Befriended ? 1 : 0 };
        m_horseComposite.Show(horse.Horse);
    }

    /// <summary>Marks objects as visible or not. An object that is in several lists is visible if any of them wants it.</summary>
    void MarkShown(SceneObject[] parts, bool isShown)
    {
        foreach (var part in parts) m_shown[part] = isShown || m_shown.GetValueOrDefault(part);
    }

    void OnClick()
    {
        if (m_horse != null) m_screen?.HorseOnClick(m_horse);
    }

    static Box MarkAt(Align corner, string icon) => new(icon, Pin.At(corner, Mark, Mark)) { Skin.Picture(Skin.Icon(icon)) };
}
