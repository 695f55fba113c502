using Quorvik.UI;
using static HorseModel;

/// <summary>
/// Builds the panel with information about a horse, which is the same on all screens. Pass the horse to the composite above it.
/// </summary>
static class HorseCard
{
    const float Star = 56;
    /// <summary>The width of the icons in front of the text, so that all texts are aligned.</summary>
    public const float Sign = 60;
    /// <summary>The sources of the tags on the card. Temper and traits have lines of their own there, and tack isn't shown.</summary>
    public const HorseTagSources Looks = ~(HorseTagSources.Attribute | HorseTagSources.Traits | HorseTagSources.Cosmetics);
    public static readonly string[] Tempers = ["agreeable", "confident", "curious", "energetic", "social"];

    /// <summary>Centres a small icon in the space in front of the text.</summary>
    public static Box IconColumn(Box sign) => new("Sign")
    {
        new LayoutElement { Min = new(Sign, -1), Flexible = Vector2.Zero }, new Row { Alignment = Align.Centre }, sign,
    };

    /// <summary>Builds the card; buttons for the horse can be added below it.</summary>
    /// <param name="isShort">Shows only what matters for selecting a horse.</param>
    public static Box Build(out HorseDetailsUI details, bool isShort = false)
    {
        var name = Ui.Place(Ui.Heading("", TextSize.Title), Align.Left);
        var label = name.Get<ASmartText>()!;
        label.ResizeTextForBestFit = true;
        var favourite = Favourite(out var favouriteButton, out var view);
        var card = details = new HorseDetailsUI { FavouriteUI = view };
        favouriteButton.Clicked = card.FavouriteOnClick;
        return new("Horse card")
        {
            new Column { Padding = Gap.Base, Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width },
            card,
            new HorseNameUI(label),
            new Box("Name")
            {
                new Row { Spacing = Gap.Tight, Alignment = Align.Left }, Wide(name), isShort ? null : Rename(card), favourite,
            },
            HorseBondLabelUI.Build(),
            Kind(),
            HorseTagsUI.Build(Looks),
            new Box("Character")
            {
                new Column { Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width },
                TemperOf(), HorseBondUI.Build(), HorseTraitsUI.Build(),
            },
            isShort ? null : RescueDate(),
        };
    }

    /// <summary>A button for name, label, stall and rehoming, to be placed below the card.</summary>
    public static Box Manage(HorseDetailsUI details)
    {
        var badge = new HorseBondBadgeToggler { Labels = true, Borders = true };
        var button = Ui.Button(Words.Of("stables.manage"), () =>
        {
            badge.Dismiss();
            details.ManageOnClick();
        }, "Manage");
        var news = HorseLabelCustomizationPopup.New();
        news.Add(badge);
        button.Add(news);
        return button;
    }

    /// <summary>A pencil beside the name of horses that the player may rename.</summary>
    static Box Rename(HorseDetailsUI details) => new Box("Pencil")
    {
        new LayoutElement { Min = new(Star), Flexible = Vector2.Zero },
        new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Quiet, Clicked = details.RenameOnClick },
        new Box("Icon", Pin.Fill(Gap.Tight)) { Skin.Picture(Skin.Icon("edit")) },
        new HorseRenameToggler(),
    }.Captioned("stables.manage_horse.rename");

    /// <summary>A star that can be pressed; filled for favourite horses.</summary>
    static Box Favourite(out HxButton button, out HorseFavouriteUI view)
    {
        var full = new Box("Full", Pin.Fill(Gap.Hair)) { Skin.Picture(Skin.Icon("star")) };
        var hollow = new Box("Hollow", Pin.Fill(Gap.Hair)) { Skin.Picture(Skin.LineIcon("star"), Palette.InkSoft) };
        var group = new Box("Favourite")
        {
            new LayoutElement { Min = new(Star), Flexible = Vector2.Zero },
            (button = new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Quiet }),
            full, hollow,
        };
        group.Add(view = new() { FavouriteGroup = group, IsFavouriteUI = [full], IsNotFavouriteUI = [hollow] });
        return group;
    }

    /// <summary>Gender, height and coat.</summary>
    static Box Kind()
    {
        var sign = Ui.Icon("mare", 36);
        var gender = Ui.Text(Words.Of(""), place: Align.Left);
        var height = Ui.Text(Words.Of(""), place: Align.Left);
        var coat = Ui.Text("", place: Align.Left);
        return new("Kind")
        {
            new Row { Padding = new(Gap.Hair, 0), Spacing = Gap.Tight, Alignment = Align.Left },
            new HorseGenderIconUI(sign.Get<Image>()!), new HorseGenderTextUI(gender.Get<LocaliseSmartText>()!),
            new HorseHeightTextUI(height.Get<LocaliseSmartText>()!), new HorseCoatTextUI(coat.Get<ASmartText>()!),
            IconColumn(sign),
            new Box("Words")
            {
                new Column { Alignment = Align.TopLeft },
                new Box("Figure") { new Row { Spacing = Gap.Base, Alignment = Align.Left }, gender, height },
                coat,
            },
        };
    }

    static Box TemperOf()
    {
        var name = Ui.Label(Words.Of(""), place: Align.Left);
        var about = Ui.Text(Words.Of(""), TextSize.Small, Align.Left, Palette.InkSoft);
        var emblems = new Dictionary<string, SceneObject>();
        var picture = new Box("Emblem") { new LayoutElement { Min = new(Sign), Flexible = Vector2.Zero } };
        foreach (string temper in Tempers)
        {
            var emblem = new Box(temper) { Skin.Picture(Skin.Icon($"temper-{temper}")) };
            emblems[temper] = emblem;
            picture.Add(emblem);
        }
        var view = new HorsePrimaryAttributeUI
        {
            AttributeNameText = name.Get<LocaliseSmartText>()!, AttributeDescText = about.Get<LocaliseSmartText>()!,
            AttributeObjects = emblems,
        };
        return new("Temper")
        {
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Row, Clicked = view.ButtonOnClick },
            new Row { Padding = new(Gap.Hair, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Left },
            view,
            picture,
            new Box("Words")
            {
                new Column { Alignment = Align.TopLeft, Expands = Axis.Width }, new LayoutElement { Flexible = new(1, -1) }, name, about,
            },
        };
    }

    static Box RescueDate()
    {
        var text = Ui.Text(Words.Of("horse.since", ""), TextSize.Small, Align.Left, Palette.InkSoft);
        text.Add(new HorseRescuedDateUI { LocalisedText = text.Get<LocaliseSmartText>()! });
        return text;
    }

    static Box Wide(Box text)
    {
        text.Add(new LayoutElement { Flexible = new(1, -1) });
        return text;
    }
}
