using Quorvik.UI;

/// <summary>Shows the temperament of a horse as name, text and icon; each of them is optional.</summary>
sealed class HorsePrimaryAttributeUI : Component, IInformationView<HorseModel>
{
    HorseModel? m_horse;

    public LocaliseTextBase? AttributeNameText { get; init; }
    public LocaliseTextBase? AttributeDescText { get; init; }
    /// <summary>One object for each temperament; only the matching one is active.</summary>
    public IReadOnlyDictionary<string, SceneObject> AttributeObjects { get; init; } = new Dictionary<string, SceneObject>();

    public void Show(HorseModel horse)
    {
        m_horse = horse;
        string temper = horse.PrimaryAttribute;
        AttributeNameText?.Key = temper.Length > 0 ? $"horse.{temper}" : "";
        AttributeDescText?.Key = temper.Length > 0 ? $"horse.{temper}.desc" : "";
        foreach (var (of, thing) in AttributeObjects) thing.Active = of == temper;
    }

    /// <summary>Opens an explanation of the temperament.</summary>
    public void ButtonOnClick()
    {
        if (m_horse != null) HorseAttributePopup.Launch(m_horse);
    }
}
