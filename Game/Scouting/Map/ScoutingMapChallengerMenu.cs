/// <summary>The card of a challenger: the task and the reward. To accept, the player has to ride there.</summary>
sealed class ScoutingMapChallengerMenu : AScoutingMapContextMenu
{
    const float StarSize = 48, RiderSize = 200;

    public required LocaliseSmartText ModeText { get; init; }
    public required AvatarPortraitUI Rider { get; init; }
    public required StarGroupUI Stars { get; init; }
    public required RewardItemListComposite Rewards { get; init; }

    public static Box Build(out ScoutingMapChallengerMenu menu)
    {
        var mode = Ui.Heading(Words.Of(""), TextSize.Title);
        var rider = new AvatarPortraitUI { ProfileSize = PortraitSizes.Large };
        var stars = StarGroupUI.Build(out var group, StarSize);
        var rewards = new RewardItemListComposite();
        menu = new() { ModeText = mode.Get<LocaliseSmartText>()!, Rider = rider, Stars = group, Rewards = rewards };
        return ScoutingMapCards.Card("Stranger", menu,
            mode,
            new Box("Who")
            {
                new Row { Alignment = Align.Centre },
                HorsePicture.Framed(new("Picture") { new LayoutElement { Preferred = new(RiderSize, RiderSize) }, rider }),
            },
            Ui.Text(Words.Of("scouting.stranger")),
            Ui.Text(Words.Of("challengers.goal"), TextSize.Small, colour: Palette.InkSoft), stars,
            Ui.Text(Words.Of("challengers.pays"), TextSize.Small, colour: Palette.InkSoft),
            new Box("Pay") { new Row { Alignment = Align.Centre }, rewards, RewardLineUI.Build(TextSize.Heading) });
    }

    public override void Refresh(ScoutScreen scoutScreen, MapIndicator indicator)
    {
        base.Refresh(scoutScreen, indicator);
        if (NPCChallengerMapIndicatorUI.DataOf(indicator.Target) is not { } stranger) return;
        ModeText.SetText(Words.Of(NPCChallengeOfferScreen.GetModeString(stranger.GameMode)));
        Rider.Show(stranger.AvatarModel);
        Stars.Show(0, animate: false, stranger.StarGoal);
        Rewards.Show(NPCChallengeOfferScreen.PromisedBy(stranger));
    }
}
