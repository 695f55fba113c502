using Quorvik.UI;

/// <summary>Shows the photograph from the end of the film.</summary>
sealed class DressUpCompSubmitScreenPosterUI(PosterUI posterUI) : Component, IInformationView<DressUpCompsModel.SubmittedDressUpComp>
{
    /// <summary>Replaces the poster of the competition's card.</summary>
    public string PosterID { get; init; } = "";
    public string SubscriberEnvironmentOverride { get; init; } = ShowPosters.Members;

    public void Show(DressUpCompsModel.SubmittedDressUpComp entry)
    {
        string id = PosterID.Length > 0 ? PosterID : DressUpCompManager.Instance.GetCardPosterID(entry.CompID);
        posterUI.Show(DressUpCompCardSubmittedPosterUI.Picture(entry, id, SubscriberEnvironmentOverride));
    }
}
