using Quorvik.UI;

/// <summary>The root of all that shows one horse.</summary>
sealed class HorseModelComposite : AInformationComposite<HorseModel>
{
    const float PictureSize = 420;

    /// <summary>The horse on the ranch, with her name below, for popups that are about her.</summary>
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
