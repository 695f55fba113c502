using Quorvik.UI;

/// <summary>Layout of the panel and of its list.</summary>
partial class ScoutSessionUI
{
    readonly GachaModifierSlotUI[] m_gachaModifierSlots = new GachaModifierSlotUI[2];
    ScrollGrid m_horses = null!;
    Box m_instantCorralButton = null!, m_scoutCostButton = null!, m_noHorsesUI = null!;
    LocaliseSmartText m_greeting = null!, m_stallsText = null!, m_freeText = null!;

    /// <summary>Builds the panel without the list of horses.</summary>
    public Box Build()
    {
        Box stalls = Ui.Text(Words.Of("scouting.rescue_stalls_button", "0", "0"), TextSize.Small, colour: Palette.InkSoft),
            free = Ui.Text(Words.Of("scouting.free_left", "0"), TextSize.Small, colour: Palette.InkSoft);
        var greeting = Ui.Text(Words.Of("scouting.calyra"));
        m_greeting = greeting.Get<LocaliseSmartText>()!;
        (m_stallsText, m_freeText) = (stalls.Get<LocaliseSmartText>()!, free.Get<LocaliseSmartText>()!);
        m_scoutCostButton = Ui.MainButton(Words.Of("scouting.look"), ScoutOnClick, "Look", "search").Taught("Map.Scout");
        m_scoutCostButton.Add(new FreeScoutBadgeController());
        m_instantCorralButton = Ui.Button(Words.Of("scouting.call_all"), InstantCorralOnClick, "Call all horses", "membership",
            ButtonLook.Quiet);
        var slots = new Box("Charms") { new Row { Spacing = Gap.Base, Alignment = Align.Centre } };
        for (int i = 0; i < m_gachaModifierSlots.Length; i++) slots.Add(GachaModifierSlotUI.Build(this, i, out m_gachaModifierSlots[i]));
        var odds = Ui.Button(Words.Of("scouting.odds"), OddsOnClick, "Chances", "info", ButtonLook.Quiet);
        return new("Panel", Pin.Along(Side.Top, 0))
        {
            Ui.Paper(), new SizeFitter { Fits = Axis.Height },
            new Column { Padding = new(Gap.Base, Gap.Roomy), Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width },
            // Leaves space for the button in the corner.
            new Box("Greeting") { new Column { Padding = new(Gap.Wide, 0), Expands = Axis.Width }, greeting },
            slots, odds, m_scoutCostButton, free, m_instantCorralButton, stalls,
            new Box("Corner", Pin.At(Align.TopRight, 64, 64, Gap.Hair, Gap.Hair))
            {
                new LayoutElement { LeaveOut = true },
                Ui.IconButton("close", () => m_scoutScreen?.HandleCancelButton(), "Close panel", ButtonLook.Quiet),
            },
        };
    }

    /// <summary>Builds the horizontal list of horses.</summary>
    public Box BuildList()
    {
        m_horses = new ScrollGrid
        {
            IsHorizontal = true, CellSpacing = new(Gap.Tight), Padding = new(Gap.Tight, Gap.Tight),
            Provider = new ScrollGridItems<ScoutingSessionModel.ScoutedHorse>(m_horseList, ScoutedHorseListEntry.Build, (cell, horse) =>
                ((ScoutedHorseListEntry)cell).Init(this, horse, ScoutingManager.Instance.IsHorseTracked(horse.ID))),
        };
        m_noHorsesUI = new("Nobody")
        {
            new Row { Alignment = Align.Centre }, Ui.Text(Words.Of("scouting.no_horses"), colour: Palette.Cream),
        };
        return new("Horses") { Skin.Surface("plate"), ScrollLists.Of(m_horses), m_noHorsesUI };
    }
}
