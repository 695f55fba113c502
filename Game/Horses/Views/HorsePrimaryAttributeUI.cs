using Quorvik.UI;

/// <summary>The temper of a horse, by name, in a sentence and as a picture; any of them may be left out.</summary>
sealed class HorsePrimaryAttributeUI : Component, IInformationView<HorseModel>
{
    HorseModel? m_horse;

    public LocaliseTextBase? AttributeNameText { get; init; }
    public LocaliseTextBase? AttributeDescText { get; init; }
    /// <summary>Only that of the temper is there.</summary>
    public IReadOnlyDictionary<string, SceneObject> AttributeObjects { get; init; } = new Dictionary<string, SceneObject>();

    public void Show(HorseModel horse)
    {
        m_horse = horse;
        string temper = horse.PrimaryAttribute;
        AttributeNameText?.Key = temper.Length > 0 ? $"horse.{temper}" : "";
        AttributeDescText?.Key = temper.Length > 0 ? $"horse.{temper}.desc" : "";
        foreach (var (of, thing) in AttributeObjects) thing.Active = of == temper;
    }

    /// <summary>Tells more about it.</summary>
    public void ButtonOnClick()
    {
        if (m_horse != null) HorseAttributePopup.Launch(m_horse);
    }
}
