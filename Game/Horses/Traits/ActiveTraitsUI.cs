using Quorvik.UI;
using static HorseTraitsManager;

/// <summary>Shows the traits of a horse that are useful for an activity; hidden when there are none.</summary>
sealed class ActiveTraitsUI : Component, IInformationView<HorseModel>
{
    const int Most = 2;

    readonly HorseTraitComposite[] m_traits = new HorseTraitComposite[Most];

    public TraitActiveContext TraitActiveContext { get; set; }

    /// <summary>Builds a row of small icons, for cards.</summary>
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

    /// <summary>Builds a list with names, for pages about an activity.</summary>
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
