using Quorvik.UI;

/// <summary>A line of the credits.</summary>
sealed class CreditsEntryScrollGridObject(ASmartText text) : ScrollGridObject
{
    public static SceneObject Build()
    {
        var entry = Ui.Text("", TextSize.Heading);
        entry.Transform.Pin = Pin.At(Align.Centre, 800, 40);
        entry.Add(new CreditsEntryScrollGridObject(entry.Get<ASmartText>()!) { HorizontalAnchor = Anchor.ExpandSize });
        return entry;
    }

    public void Populate(string entry) => text.Text = entry;
}
