using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>
/// What the cards of both kinds of levels have in common: a picture under a leather band, and the way to the next level below.
/// </summary>
static class LevelCard
{
    public const MenuFrameElements AroundLists = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton
        | MenuFrameElements.PlayerLevel | MenuFrameElements.ClosetLevel | MenuFrameElements.DisableVelqorID;
    public const MenuFrameElements AroundRewards = MenuFrameElements.PlayerLevel | MenuFrameElements.GameModeEnergy
        | MenuFrameElements.ScoutTokens | MenuFrameElements.SoftCurrency | MenuFrameElements.PremiumCurrency;
    public const float Width = 380, Spacing = 36;

    /// <summary>Of a card with a story, and of one without.</summary>
    public const float Height = 660, ShortHeight = 636;

    /// <summary>What the frame's two bars take up, with their margins.</summary>
    const float BesideBars = 444;
    const float Rises = 90, PictureSize = 320;

    /// <summary>Cards over the yard; who wants to know more finds a page of explanations.</summary>
    public static Box List(Box grid, string infoPopup) => new("Levels")
    {
        new Box("Cards", Pin.Fill(new(0, Gap.Base, 0, Ui.FrameHeight))) { grid },
        new Box("About", Pin.At(Align.TopRight, 56, 56, -BesideBars, -Gap.Roomy))
        {
            Ui.IconButton("info", () => FlowManager.Instance.Trigger(infoPopup), infoPopup, ButtonLook.Plate),
        },
    };

    /// <summary>The cell, with the card that may rise in it.</summary>
    public static Box Build(ScrollGridObject cell, LevelWay way, Box title, IEnumerable<SceneObject> contents, Action clicked, out Box card,
        float height = Height) => new("Level", Pin.At(Align.Centre, Width, height + Rises + LevelWay.Height))
        {
            cell,
            way.Box,
            new Box("Place", Pin.At(Align.Bottom, Width, height, 0, LevelWay.Height)) { Card(title, contents, clicked).As(out card) },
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

    /// <summary>The picture of a level's day, with its name and its story.</summary>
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

    /// <summary>The looks of wild horses, each on a card.</summary>
    public static Box Coats(RewardItemListComposite list, out RewardItemScrollGridUI cards, int columns = 5, int rowsInView = 2)
    {
        var grid = RewardItemScrollGridUI.Build(out cards, columns, rowsInView);
        return new("Coats") { new Column { Alignment = Align.Top }, list, grid };
    }

    /// <summary>Turns them over one after the other.</summary>
    public static void Deal(RewardItemScrollGridUI cards, RewardItemList list) =>
        cards.AnimateRewardItemsIn(GenericRewardsPopup.CalculateCardDelayTimings(list, 0)).Forget();

    /// <summary>Small cards for what a level brings.</summary>
    /// <param name="hasWords">Figures can be read at half the size, names can't.</param>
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

    /// <summary>Three things worth knowing, each with a picture.</summary>
    /// <param name="standing">Writes below them how far the player is.</param>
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

    /// <summary>Where a level's picture stands.</summary>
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

    /// <summary>What can be seen on the picture before its level is reached.</summary>
    public static Box Stranger() => new("Stranger")
    {
        new HorsePortraitUI { ProfileSize = PortraitSizes.Large, ShowTack = false, TakesPointers = false }.As(out var shape),
        new UIReplaceColour { ReplaceColour = Palette.Walnut },
        new PlayerLevelStrangerUI(shape),
    };

    /// <summary>Takes the room that is left, so that what follows stands at the lower edge of its card.</summary>
    public static Box Rest() => new("Rest") { new LayoutElement { Flexible = new(-1, 1) } };
}
