using Quorvik.UI;

/// <summary>Shows how many bonus tags were met.</summary>
sealed class DressUpCompResultsTagsUI(ASmartText bonusTagCountText) : Component, IInformationView<DressUpCompsModel.SubmittedDressUpComp>
{
    public void Show(DressUpCompsModel.SubmittedDressUpComp entry)
    {
        bonusTagCountText.Text = "";
        if (BalancingManager.Get<DressUpCompDefTable>().Get(entry.CompID) is not { } comp) return;
        DressUpCompManager.Instance.GetNumBonusTagsMet(comp, entry, out int met, out int available);
        bonusTagCountText.Text = Utils.GetCountString(met, available);
    }
}
