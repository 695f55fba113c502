using Quorvik.UI;

/// <summary>A toggle that selects a quality level.</summary>
sealed class CheatGraphicsQualityLevelToggle(SuperToggle toggle) : Component
{
    public SuperToggle Toggle => toggle;

    public static CheatGraphicsQualityLevelToggle Build(SuperToggleGroup group)
    {
        var box = Ui.Toggle("", false, static _ => { }, group);
        var level = new CheatGraphicsQualityLevelToggle(box.Get<SuperToggle>()!);
        box.Add(level);
        return level;
    }

    public void Initialise(string name, int index, Action<int> onSelected)
    {
        Owner.Name = name;
        toggle.SetContent(new SuperButtonText($"{name} ({index})"));
        toggle.OnValueChanged = isOn =>
        {
            if (isOn) onSelected(index);
        };
    }
}
