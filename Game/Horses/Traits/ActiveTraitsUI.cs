using Quorvik.UI;
using static HorseTraitsManager;

/// <summary>The traits of a horse that help in what the player is about to do; nothing where none does.</summary>
sealed class ActiveTraitsUI : Component, IInformationView<HorseModel>
{
    const int Most = 2;

    readonly HorseTraitComposite[] m_traits = new HorseTraitComposite[Most];

    public TraitActiveContext TraitActiveContext { get; set; }

    /// <summary>Pictures side by side, small enough for a card.</summary>
    public static Box Build(TraitActiveContext context, out ActiveTraitsUI view, float size = 44)
    {
        view = new() { TraitActiveContext = context };
        var row = new Box("Active traits") { new Row { Spacing = Gap.Hair, Alignment = Align.Left }, view };
        for (int i = 0; i < Most; i++)
        {
            var icon = HorseTraitIconUI.Build(size);
            icon.Add(view.m_traits[i] = new());
            row.Add(icon);
        }
        return row;
    }

    /// <summary>In rows that tell their names, for a page about what the player is about to do.</summary>
    public static Box BuildList(TraitActiveContext context)
    {
        var view = new ActiveTraitsUI { TraitActiveContext = context };
        var list = new Box("Active traits") { new Column { Alignment = Align.Top, Expands = Axis.Width }, view };
        for (int i = 0; i < Most; i++) list.Add(HorseTraitUI.Build(out view.m_traits[i]));
        list.Add(Ui.Text(Words.Of("horse_select.helps"), TextSize.Small, colour: Palette.InkSoft));
        return list;
    }

    public void Show(HorseModel horse)
    {
        var traits = HorseTraitsManager.Instance.GetActiveTraitsForContext(horse, TraitActiveContext);
        Owner.Active = traits.Count > 0;
        for (int i = 0; i < Most; i++)
        {
            m_traits[i].Owner.Active = i < traits.Count;
            if (i < traits.Count) m_traits[i].Show(traits[i]);
        }
    }
}
