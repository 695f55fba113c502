using Quorvik.UI;

/// <summary>Advertises the stalls for members.</summary>
sealed class StablesStallScrollGridItemVIPUpsellUI : ScrollGridObject
{
    public static SceneObject Build()
    {
        var card = new StablesStallScrollGridItemVIPUpsellUI { HorizontalAnchor = Anchor.ExpandSize };
        return new Box("Members", HorseStallScrollGridItemUI.Cell)
        {
            card,
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = card.ButtonOnClick },
            new Column { Padding = Gap.Tight, Spacing = Gap.Hair, Alignment = Align.Centre },
            Ui.Icon("membership", 72),
            Ui.Label(Words.Of("stables.members_only"), TextSize.Small),
        };
    }

    public void ButtonOnClick() => NotASubscriberPopup.Launch(SubscriptionBenefit.BonusStables, showButtonPanel: true);
}
