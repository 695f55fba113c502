using Quorvik.Core.Logging;
using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>Lists the traits of a horse.</summary>
sealed class HorseTraitsUI : Component, IInformationView<HorseModel>
{
    const int Most = 2;

    readonly HorseTraitComposite[] m_traits = new HorseTraitComposite[Most];

    /// <param name="showsButtons">Whether the details contain the buttons for improving traits.</param>
    public static Box Build(bool showsButtons = true, bool isInStore = false)
    {
        var view = new HorseTraitsUI();
        var list = new Box("Traits") { new Column { Alignment = Align.TopLeft, Expands = Axis.Width }, view };
        for (int i = 0; i < Most; i++)
        {
            var row = HorseTraitUI.Build(out view.m_traits[i], showsButtons, isInStore);
            row.Add(new TutorialTarget($"HorseTraits.Trait{i + 1}"));
            list.Add(row);
        }
        return list;
    }

    public void Show(HorseModel horse)
    {
        if (horse.Traits.Count > Most) Log.Error(LogID.UI, "Not enough HorseTraitComposites to show horse traits");
        for (int i = 0; i < Most; i++)
        {
            m_traits[i].Owner.Active = i < horse.Traits.Count;
            if (i < horse.Traits.Count) m_traits[i].Show(horse.Traits[i]);
        }
    }
}
