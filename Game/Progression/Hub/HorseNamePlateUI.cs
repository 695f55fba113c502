using Quorvik.UI;

/// <summary>Shows the name of the horse in the yard.</summary>
sealed class HorseNamePlateUI(ASmartText name, LocaliseSmartText about) : Component, IInformationView<HorseModel>
{
    public static Box Build(Pin pin, out HorseModelComposite plate)
    {
        var picture = Ui.Portrait("horse-head", 60);
        picture.Add(new Box("News", Pin.At(Align.TopRight, ReadyBadge.Size, ReadyBadge.Size, 14, 14))
        {
            HorseTraitsLevelUpReadyBadgeUI.Build(),
        });
        var box = new Box("Horse", pin)
        {
            new HxButton
            {
                Config = ButtonLook.Config, Type = ButtonLook.Plate,
                Clicked = static () => StablesScreen.Launch(PlayerHorseManager.HorseCollection.CurrentRidingHorseID, loadingScreen: false),
            },
            new SizeFitter { Fits = Axis.Width },
            new Row { Padding = new(Gap.Roomy, 0), Spacing = Gap.Base, Alignment = Align.Left },
            picture,
            new Box("Words")
            {
                new Column { Alignment = Align.Left },
                Ui.Heading("", TextSize.Title, Palette.Cream).As(out var name),
                Ui.Text(Words.Of(""), colour: Palette.CreamSoft).As(out var about),
            },
        };
        box.Add(plate = new());
        box.Add(new HorseNamePlateUI(name.Get<ASmartText>()!, about.Get<LocaliseSmartText>()!));
        return box;
    }

    public void Show(HorseModel horse)
    {
        Owner.Active = true;
        name.Text = SmartTextParser.Escape(horse.HorseName);
        about.SetText($"hub.horse.{horse.Gender}", horse.GetFormattedHorseHeight());
    }
}
