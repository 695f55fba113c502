using Quorvik.Core.Time;
using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows the horse that brought the entry, without its tack.</summary>
sealed class CollectibleHorsePortraitComponent : Component, IInformationView<ICollectible>
{
    string m_currentPosterId = "";
    long m_currentHorseId = HorseModel.NoHorse;

    public required SceneObject Container { get; init; }
    /// <summary>A text with a placeholder for the horse's name.</summary>
    public required LocaliseSmartText Label { get; init; }
    /// <summary>A text with a placeholder for the date.</summary>
    public required LocaliseSmartText HorseRescuedDateText { get; init; }
    public required PosterUI HorsePoster { get; init; }

    public void Show(ICollectible collectible)
    {
        var horse = CollectionManager.Instance.TryGetHorseReference(collectible.CollectibleId, out long id)
            ? PlayerHorseManager.HorseCollection.GetHorse(id) : null;
        Container.Active = horse != null;
        string posterId = CollectionPolaroidConfigDatabase.GetPosterID(collectible);
        // Grey horses are born in another colour, so the text on their photo is different.
        if (horse != null)
            Label.SetText(collectible.CollectibleType == CollectibleType.Coat ? "collection.born_so" : "collection.brought_by",
                horse.HorseName);
        if (horse != null && posterId.Length > 0 && (posterId != m_currentPosterId || horse.ID != m_currentHorseId)) Picture(horse,
            posterId);
        if (horse != null)
        {
            HorseRescuedDateText.Owner.Active = horse.RescuedDateTime != 0;
            var met = horse.RescuedDateTime.ToDateTime().ToLocalTime();
            HorseRescuedDateText.UpdateParameters(DateFormatter.ToFormatedDate(met, DateTimeFormatStyle.Date, abbreviated: true));
        }
        (m_currentPosterId, m_currentHorseId) = (posterId, horse?.ID ?? HorseModel.NoHorse);
    }

    protected override void OnDisable() => (m_currentPosterId, m_currentHorseId) = ("", HorseModel.NoHorse);

    void Picture(PlayerHorseModel horse, string posterId)
    {
        if (!PosterGenerator.Exists) return;
        var bare = PlayerHorseManager.Instance.CreateNewHorse(horse, copyID: true, isTransient: true);
        foreach (var worn in horse.EquippedCosmetics) bare.EquipCosmetic(worn.Key, worn.Value, notify: false);
        bare.Visuals.RemoveAllTack();
        HorsePoster.Show(new PosterData(posterId, PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(posterId),
            default(AvatarModel), bare));
    }
}
