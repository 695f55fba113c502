using Quorvik.UI;

/// <summary>The menu with all titles for a horse; the unlocked ones come first.</summary>
sealed class BondLabelMenuUI(HorseBondLabelScrollGrid scrollGrid) : Component, IInformationView<HorseModel>
{
    /// <param name="chosen">Called when another title was chosen for the horse.</param>
    public static Box Build(Action chosen)
    {
        var list = HorseBondLabelScrollGrid.Build(out var grid);
        grid.OnChosen += chosen;
        list.Add(new BondLabelMenuUI(grid));
        return list;
    }

    public void Show(HorseModel horse)
    {
        if (horse is PlayerHorseModel own) scrollGrid.Init(own);
    }
}

/// <summary>The menu with all frames for a horse.</summary>
sealed class BondBorderMenuUI(HorseBondBorderScrollGrid scrollGrid) : Component, IInformationView<HorseModel>
{
    /// <param name="chosen">Called when another frame was chosen for the horse.</param>
    public static Box Build(Action chosen)
    {
        var list = HorseBondBorderScrollGrid.Build(out var grid);
        grid.OnChosen += chosen;
        list.Add(new BondBorderMenuUI(grid));
        return list;
    }

    public void Show(HorseModel horse)
    {
        if (horse is PlayerHorseModel own) scrollGrid.Init(own);
    }
}
