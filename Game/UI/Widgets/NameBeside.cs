using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The name of a control that otherwise only shows an icon or a number. Visible while the control is new to the player.</summary>
sealed class NameBeside(SceneObject name) : Component
{
    /// <summary>The control must have a row, which makes room for the name.</summary>
    public static void AddTo(Box control, LocalisedValue text)
    {
        var name = Ui.Label(text, TextSize.Small, colour: Palette.Cream);
        name.Active = false;
        control.Get<Row>()!.Spacing = Gap.Tight;
        control.Add(name);
        control.Add(new NameBeside(name));
    }

    public void Show(bool isNew) => name.Active = isNew;
}
