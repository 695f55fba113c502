using Quorvik.UI;
using static ScoutingSessionModel;

/// <summary>A wild horse in the list. A press starts or stops tracking it.</summary>
sealed class ScoutedHorseListEntry : ScrollGridObject
{
    const float Width = 168, Height = 160, Picture = 100, Mark = 36;

    readonly HorseModelComposite m_horseComposite = new();
    readonly HxButton m_button;
    readonly Box m_trackedUI = new("Followed") { Skin.Ring("card", "chosen") }, m_corralledUI = MarkAt(Align.TopLeft, "heart");
    readonly Box m_missionHorseUI = CurrentMissionHorseUI.Build(RescueHorseWithTagsObjective.RequiredAction.Befriend,
        Pin.At(Align.TopRight, Mark, Mark));
    readonly UIReplaceColour m_horseSilhouette = new() { ReplaceColour = Palette.Walnut };
    LocaliseSmartText m_statusText = null!;
    ScoutedHorse m_horse = null!;
    ScoutSessionUI m_scoutingUI = null!;

    ScoutedHorseListEntry()
    {
        HorizontalAnchor = Anchor.AlignCenter;
        m_button = new() { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = HorseOnClick };
    }

    public static SceneObject Build()
    {
        var cell = new ScoutedHorseListEntry();
        var status = Ui.Label(Words.Of(""), TextSize.Small);
        cell.m_statusText = status.Get<LocaliseSmartText>()!;
        status.Get<ASmartText>()!.ResizeTextForBestFit = true;
        return new Box("Horse", Pin.At(Align.Centre, Width, Height))
        {
            cell, cell.m_button, cell.m_horseComposite,
            new Box("Picture", Pin.At(Align.Top, Picture, Picture, 0, -Gap.Hair))
            {
                new HorsePortraitUI { PortraitType = HorsePortraitType.Head, ShowTack = false }, cell.m_horseSilhouette,
                HorsePicture.Bust(),
            },
            new Box("State", Pin.Along(Side.Bottom, Height - Picture - Gap.Hair))
            {
                new Row { Padding = new(Gap.Tight, 0, Gap.Tight, Gap.Hair), Alignment = Align.Centre }, status,
            },
            cell.m_trackedUI, cell.m_missionHorseUI, cell.m_corralledUI,
        };
    }

    public void Init(ScoutSessionUI scoutingUI, ScoutedHorse horse, bool tracked)
    {
        (m_scoutingUI, m_horse) = (scoutingUI, horse);
        bool isFriend = horse.State >= ScoutedHorseState.Befriended;
        m_trackedUI.Active = tracked;
        m_corralledUI.Active = isFriend;
        m_horseSilhouette.Enabled = !isFriend;
        m_statusText.Key = tracked ? "scouting.status.tracking" : isFriend ? "scouting.status.corralled" : "scouting.status.scouted";
        m_button.Interactable = !isFriend;
        m_horseComposite.Show(horse.Horse);
    }

    public void HorseOnClick() => m_scoutingUI.HorseOnClick(m_horse);

    static Box MarkAt(Align corner, string icon) => new(icon, Pin.At(corner, Mark, Mark)) { Skin.Picture(Skin.Icon(icon)) };
}
