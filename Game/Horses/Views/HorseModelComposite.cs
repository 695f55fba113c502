using Quorvik.UI;

/// <summary>Passes a horse to all views below it.</summary>
sealed class HorseModelComposite : AInformationComposite<HorseModel>
{
    const float PictureSize = 420;

    /// <summary>A portrait of the horse with its name below, for popups about it.</summary>
    public Box Picture()
    {
        var name = Ui.Heading("", TextSize.Title);
        return new("Horse")
        {
            this, new HorseNameUI(name.Get<ASmartText>()!), new Column { Spacing = Gap.Tight, Alignment = Align.Centre },
            HorsePicture.Portrait(PictureSize),
            name,
        };
    }
}
