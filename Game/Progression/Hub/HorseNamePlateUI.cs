using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>The button to the stables, with the horse in the yard: its face, its name and its size.</summary>
sealed class HorseNamePlateUI(HorsePortraitUI face, ASmartText name, LocaliseSmartText about) : Component, IInformationView<HorseModel>
{
    const float PictureSize = 80;

    public static Box Build(Pin pin, out HorseModelComposite plate)
    {
        var face = new HorsePortraitUI { PortraitType = HorsePortraitType.Head, ProfileSize = PortraitSizes.Card, TakesPointers = false };
        var box = new Box("StablesScreen", pin)
        {
            new HxButton
            {
                Config = ButtonLook.Config, Type = ButtonLook.Plate, Clicked = static () => FlowManager.Instance.Trigger("StablesScreen"),
            },
            new StablesBadgeController(), new TutorialTarget("MainHub.StablesScreen"),
            new Row { Padding = new(Gap.Base, 0), Spacing = Gap.Base, Alignment = Align.Left },
            new Box("Picture")
            {
                new LayoutElement { Min = new(PictureSize), Preferred = new(PictureSize) }, Skin.Surface("disc", "linen"),
                new Box("Face", Pin.Fill(6)) { face },
                new Box("News", Pin.At(Align.TopRight, ReadyBadge.Size, ReadyBadge.Size, 8, 8)) { HorseTraitsLevelUpReadyBadgeUI.Build() },
            },
            new Box("Words")
            {
                new LayoutElement { Flexible = new(1, -1) }, new Column { Alignment = Align.Left, Expands = Axis.Width },
                Ui.Label(Words.Of("hub.stables"), TextSize.Small, Align.Left, Palette.LakeLight),
                Ui.Place(Ui.Heading("", TextSize.Title, Palette.Cream), Align.Left).As(out var name),
                Ui.Text(Words.Of(""), TextSize.Small, Align.Left, Palette.CreamSoft).As(out var about),
            },
        };
        box.Add(plate = new());
        box.Add(new HorseNamePlateUI(face, name.Get<ASmartText>()!, about.Get<LocaliseSmartText>()!));
        return box;
    }

    public void Show(HorseModel horse)
    {
        face.Show(horse);
        name.Text = SmartTextParser.Escape(horse.HorseName);
        about.SetText($"hub.horse.{horse.Gender}", horse.GetFormattedHorseHeight());
    }
}
