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
