using Quorvik.UI;

/// <summary>Shows the submitted outfit on the card of an entry.</summary>
sealed class DressUpCompCardSubmittedPosterUI(PosterUI posterUI) : Component, IInformationView<DressUpCompsModel.SubmittedDressUpComp>
{
    public string SubscriberEnvironmentOverride { get; init; } = ShowPosters.Members;

    public void Show(DressUpCompsModel.SubmittedDressUpComp entry)
    {
        string id = DressUpCompManager.Instance.GetCardPosterID(entry.CompID);
        if (id.Length > 0) posterUI.Show(Picture(entry, id, SubscriberEnvironmentOverride));
    }

    /// <summary>Shows rider and horse with the submitted cosmetics.</summary>
    /// <param name="posterID">Determines poses and scene.</param>
    public static PosterData Picture(DressUpCompsModel.SubmittedDressUpComp entry, string posterID, string memberSurroundings)
    {
        var comps = DressUpCompManager.Instance;
        var horse = entry.CompType == DressUpCompType.AvatarOnly ? null : comps.GetHorseModelFromSubmittedComp(entry);
        var avatar = entry.CompType == DressUpCompType.HorseOnly ? null : comps.GetAvatarModelFromSubmittedComp(entry);
        var preset = PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(posterID);
        return new(entry.CompID, preset, avatar, horse, overrideEnvironmentSet: entry.IsSubscriberEvent ? memberSurroundings : "");
    }
}
