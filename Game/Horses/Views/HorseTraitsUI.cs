using Quorvik.UI;

/// <summary>Will show what a horse is good at, and lead to more; until then it names her traits.</summary>
sealed class HorseTraitsUI : Component, IInformationView<HorseModel>
{
    const int Most = 2;

    readonly Box[] m_rows = new Box[Most];
    readonly LocaliseSmartText[] m_names = new LocaliseSmartText[Most];
    readonly MasterColourUIGraphic[] m_colours = new MasterColourUIGraphic[Most];

    public static Box Build()
    {
        var view = new HorseTraitsUI();
        var list = new Box("Traits") { new Column { Spacing = Gap.Hair, Alignment = Align.TopLeft, Expands = Axis.Width }, view };
        for (int i = 0; i < Most; i++)
        {
            var name = Ui.Label(Words.Of(""), TextSize.Small, Align.Left);
            view.m_names[i] = name.Get<LocaliseSmartText>()!;
            var stud = new Box("Stud", Pin.At(Align.Centre, 16, 16))
            {
                Skin.Picture(Skin.Shape("stud")), (view.m_colours[i] = new("RarityCommon")),
            };
            list.Add(view.m_rows[i] = new("Trait") { new Row { Spacing = Gap.Tight, Alignment = Align.Left }, stud, name });
        }
        return list;
    }

    public void Show(HorseModel horse)
    {
        for (int i = 0; i < Most; i++)
        {
            m_rows[i].Active = i < horse.Traits.Count;
            if (i >= horse.Traits.Count) continue;
            m_names[i].Key = $"horse.{horse.Traits[i].TraitID}";
            m_colours[i].SetColour($"Rarity{horse.Traits[i].TraitRarity}", 1);
        }
    }
}
