using Quorvik.UI;

/// <summary>All titles that a horse can have, those that she has earned first.</summary>
sealed class BondLabelMenuUI(HorseBondLabelScrollGrid scrollGrid) : Component, IInformationView<HorseModel>
{
    /// <param name="chosen">The horse has another one.</param>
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

/// <summary>All frames that a horse can have.</summary>
sealed class BondBorderMenuUI(HorseBondBorderScrollGrid scrollGrid) : Component, IInformationView<HorseModel>
{
    /// <param name="chosen">The horse has another one.</param>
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
