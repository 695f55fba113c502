using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>
/// Common parts of the cards for both types of levels: a picture below a leather band, and the progress to the next level.
/// </summary>
static class LevelCard
{
    public const MenuFrameElements AroundLists = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton
        | MenuFrameElements.PlayerLevel | MenuFrameElements.ClosetLevel | MenuFrameElements.DisableVelqorID;
    public const MenuFrameElements AroundRewards = MenuFrameElements.PlayerLevel | MenuFrameElements.GameModeEnergy
        | MenuFrameElements.ScoutTokens | MenuFrameElements.SoftCurrency | MenuFrameElements.PremiumCurrency;
    public const float Width = 380, Spacing = 36;

    public const float Height = 660;
    /// <summary>The height of cards without a text.</summary>
    public const float ShortHeight = 636;

    /// <summary>The width of the two XP bars in the menu frame, with their margins.</summary>
    const float BesideBars = 456;
    const float Rises = 90, PictureSize = 320, ButtonSize = 56;

    /// <summary>The list of cards, with a button for the explanation and one that closes the list.</summary>
    public static Box List(Box grid, string infoPopup, out Box buttons, out Box cross) => new("Levels")
    {
        new Box("Cards", Pin.Fill(new(0, Gap.Base, 0, Ui.FrameHeight))) { grid },
        new Box("Buttons", PlaceOfButtons(hasBars: true))
        {
            new Row { Spacing = Gap.Wide, Alignment = Align.Right }, new SizeFitter { Fits = Axis.Width },
            Corner(Ui.IconButton("info", () => FlowManager.Instance.Trigger(infoPopup), infoPopup, ButtonLook.Plate)),
            Corner(Ui.IconButton("close", static () => HxWindow.Focused?.CrossOnClick(), "Close", ButtonLook.Plate))
                .Taught("LevelList.Close").As(out cross),
        }.As(out buttons),
    };

    /// <summary>In the corner, or beside the two XP bars of the menu frame.</summary>
    public static Pin PlaceOfButtons(bool hasBars) =>
        Pin.At(Align.TopRight, 0, ButtonSize, hasBars ? -BesideBars : -Gap.Margin, -Gap.Roomy);

    static Box Corner(Box button) => new("Place") { new LayoutElement { Preferred = new(ButtonSize) }, button };

    /// <summary>Builds a list cell with its card; the card can move up within the cell.</summary>
    public static Box Build(ScrollGridObject cell, LevelConnector connector, Box title, IEnumerable<SceneObject> contents, Action clicked,
        out Box card, float height = Height) => new("Level", Pin.At(Align.Centre, Width, height + Rises + LevelConnector.Height))
        {
            cell,
            connector.Box,
            new Box("Place", Pin.At(Align.Bottom, Width, height, 0, LevelConnector.Height)) { Card(title, contents, clicked).As(out card) },
        };

    static Box Card(Box title, IEnumerable<SceneObject> contents, Action clicked) => new("Card")
    {
        new Column { Padding = new(Gap.Roomy, Gap.Base, Gap.Roomy, Gap.Wide), Spacing = Gap.Tight, Alignment = Align.Top },
        new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = clicked },
        new Box("Band", Pin.Along(Side.Top, 54) with { Position = new(0, 22) })
        {
            new LayoutElement { LeaveOut = true }, new Row { Alignment = Align.Centre }, Ui.Ribbon(title),
        },
        contents,
    };

    /// <summary>The picture of a level with its name and text.</summary>
    public static Box Day(PlayerLevelComposite level)
    {
        var picture = Picture<PlayerLevelDef>(out var portrait);
        Box number = Ui.Heading("", TextSize.Display), name = Ui.Heading(Words.Of(""), TextSize.Heading), story = Ui.Text(Words.Of(""));
        return new("Day")
        {
            new LayoutElement { Preferred = new(Width, -1) },
            new Column { Spacing = Gap.Tight, Alignment = Align.Top },
            level,
            new PlayerLevelHorsePortraitUI(portrait),
            new PlayerLevelLevelUI(number.Get<ASmartText>()!),
            new PlayerLevelLevelTitleUI(name.Get<LocaliseSmartText>()!),
            new PlayerLevelLevelDescUI(story.Get<LocaliseSmartText>()!),
            HorsePicture.Framed(picture), number, name, story,
        };
    }

    /// <summary>Cards with looks of wild horses.</summary>
    public static Box Coats(RewardItemListComposite list, out RewardItemScrollGridUI cards, int columns = 5, int rowsInView = 2)
    {
        var grid = RewardItemScrollGridUI.Build(out cards, columns, rowsInView);
        return new("Coats") { new Column { Alignment = Align.Top }, list, grid };
    }

    /// <summary>Turns the cards over one after the other.</summary>
    public static void Deal(RewardItemScrollGridUI cards, RewardItemList list) =>
        cards.AnimateRewardItemsIn(GenericRewardsPopup.CalculateCardDelayTimings(list, 0)).Forget();

    /// <summary>Small cards for the rewards of a level.</summary>
    /// <param name="hasWords">Whether to show names, which are unreadable on very small cards.</param>
    public static Box Rewards(out RewardItemUI[] cards, bool hasWords = true, float scale = 0.56f, int most = 3)
    {
        float height = hasWords ? RewardItemUI.Height : RewardItemUI.HeightWithoutWords;
        cards = new RewardItemUI[most];
        var row = new Box("Rewards") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre } };
        for (int i = 0; i < most; i++)
        {
            var card = RewardItemUI.Build();
            card.Transform.LocalScale = new(scale, scale, 1);
            card.Transform.SizeDelta = new(RewardItemUI.Width, height);
            cards[i] = card.Get<RewardItemUI>()!;
            (cards[i].HasWords, cards[i].HasUnits) = (hasWords, false);
            row.Add(new Box("Reward")
            {
                new LayoutElement { Preferred = new(RewardItemUI.Width * scale, height * scale) }, card,
            });
        }
        return row;
    }

    /// <summary>Three explanations, each with a picture.</summary>
    /// <param name="standing">Shows the player's progress below them.</param>
    public static Box Info(string keys, Func<ASmartText, Component> standing, params IReadOnlyList<string> icons)
    {
        var figures = Ui.Text("", TextSize.Small, colour: Palette.InkSoft);
        figures.Add(standing(figures.Get<ASmartText>()!));
        return Ui.Popup($"{keys}.info.title",
            [.. icons.Select((icon, i) => Fact(icon, Ui.Text(Words.Of($"{keys}.info.{i + 1}"), place: Align.Left))), figures],
            []);
    }

    static Box Fact(string icon, Box text)
    {
        text.Add(new LayoutElement { Flexible = new(1, -1) });
        return new(icon) { new Row { Spacing = Gap.Base, Alignment = Align.Left }, Ui.Portrait(icon, 84, "linen"), text };
    }

    /// <summary>The picture of a level.</summary>
    public static Box Picture<TDef>(out HorsePortraitUI portrait) where TDef : ILevelDef
    {
        var place = new RawImage { TakesPointers = false };
        return new("Picture")
        {
            new LayoutElement { Preferred = new(PictureSize, PictureSize) },
            new Box("Place") { place, new LevelPlaceUI<TDef>(place) },
            new Box("Portrait") { (portrait = new() { ProfileSize = PortraitSizes.Large, TakesPointers = false }) },
        };
    }

    /// <summary>A silhouette that is shown instead of the horses until the level is reached.</summary>
    public static Box UnknownHorse() => new("Stranger")
    {
        new HorsePortraitUI { ProfileSize = PortraitSizes.Large, ShowTack = false, TakesPointers = false }.As(out var shape),
        new UIReplaceColour { ReplaceColour = Palette.Walnut },
        new PlayerLevelStrangerUI(shape),
    };

    /// <summary>A flexible space that moves the following elements to the lower edge.</summary>
    public static Box Rest() => new("Rest") { new LayoutElement { Flexible = new(-1, 1) } };
}
